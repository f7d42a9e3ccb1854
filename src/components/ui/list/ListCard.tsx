import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import type { Action } from '../sheets/ActionBar';
import { RowActions } from './RowActions';

interface ListCardProps {
  name: string;
  actions?: readonly Action[];
  isHighlighted: boolean;
  onPress: () => void;
  children: ReactNode;
}

/** One record of a list on a phone: its content, which opens it, over its actions. */
export function ListCard({ name, actions = [], isHighlighted, onPress, children }: ListCardProps) {
  const { colors } = useTheme();
  return (
    <View
      style={[
        styles.card,
        { backgroundColor: colors.cardBg, borderColor: colors.border },
        isHighlighted && [styles.highlighted, { borderColor: colors.primary }],
      ]}
    >
      <Pressable role="button" onPress={onPress} style={styles.content}>
        {children}
      </Pressable>
      {actions.length > 0 && (
        <View style={[styles.actions, { borderTopColor: colors.border }]}>
          <RowActions name={name} actions={actions} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginBottom: 12, borderWidth: 1, borderRadius: 16 },
  highlighted: { borderWidth: 2, margin: -1 },
  content: { padding: 16 },
  actions: { flexDirection: 'row', justifyContent: 'flex-end', paddingHorizontal: 8, borderTopWidth: 1 },
});
