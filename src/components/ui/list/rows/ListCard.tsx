import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import type { RowFrame } from '../listProps';
import { RowActions } from '../RowActions';
import { TickBox } from './TickBox';

/** Half the gap between cards that stand side by side. */
export const CARD_MARGIN = 6;

interface ListCardProps extends RowFrame {
  hasActionLabels?: boolean;
  children: ReactNode;
}

/** One record of a list on a phone: its content, which opens it, over its actions. */
export function ListCard(props: ListCardProps) {
  const { name, actions = [], hasActionLabels, isHighlighted, tick, onPress, onLongPress, children } = props;
  const { colors } = useTheme();
  const content = [styles.content, tick && styles.besideTick];
  return (
    <View
      style={[
        styles.card,
        { backgroundColor: colors.cardBg, borderColor: colors.border },
        tick?.isTicked && { backgroundColor: `${colors.primary}10`, borderColor: colors.primary },
        isHighlighted && [styles.highlighted, { borderColor: colors.primary }],
      ]}
    >
      {onPress || onLongPress ? (
        <Pressable role="button" onPress={onPress} onLongPress={onLongPress} style={content}>
          {children}
        </Pressable>
      ) : (
        <View style={content}>{children}</View>
      )}
      {tick && (
        <View style={styles.tick}>
          <TickBox label={`Select ${name}`} {...tick} />
        </View>
      )}
      {actions.length > 0 && (
        <View style={[styles.actions, { borderTopColor: colors.border }]}>
          <RowActions name={name} actions={actions} hasLabels={hasActionLabels} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // In a grid it grows to the height of its neighbours.
  card: { flexGrow: 1, marginHorizontal: CARD_MARGIN, marginBottom: 12, borderWidth: 1, borderRadius: 16 },
  highlighted: { borderWidth: 2 },
  content: { flexGrow: 1, padding: 16 },
  besideTick: { paddingLeft: 48 },
  tick: { position: 'absolute', top: 4, left: 12 },
  actions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    paddingHorizontal: 8,
    borderTopWidth: 1,
  },
});
