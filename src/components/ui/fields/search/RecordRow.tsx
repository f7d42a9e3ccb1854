import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useControlColors } from '@/hooks/ui/useControlColors';
import { useTheme } from '@/hooks/ui/useTheme';
import { RemoveButton } from '../../RemoveButton';
import { Text } from '../../Text';

/** What the results show of a record. */
export interface RecordTexts {
  title: string;
  note?: string;
  /** Shown at the right: a price or a stock. */
  value?: string;
  /** Further content below the note. */
  details?: ReactNode;
}

function Texts({ title, note, value, details }: RecordTexts) {
  return (
    <>
      <View style={styles.texts}>
        <Text>{title}</Text>
        {note ? (
          <Text preset="caption" color="medium">
            {note}
          </Text>
        ) : null}
        {details}
      </View>
      {value ? <Text preset="bodySmall">{value}</Text> : null}
    </>
  );
}

/** A result that is selected by a press, with a line above unless it is the first. */
export function RecordRow({
  isFirst,
  onPress,
  ...texts
}: RecordTexts & { isFirst: boolean; onPress: () => void }) {
  const { colors } = useTheme();
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        !isFirst && { borderTopWidth: 1, borderTopColor: colors.border },
        pressed && { backgroundColor: colors.light },
      ]}
    >
      <Texts {...texts} />
    </Pressable>
  );
}

/** The selected record. Without `onRemove` it can't be removed. */
export function ChosenCard({ onRemove, ...texts }: RecordTexts & { onRemove?: () => void }) {
  const { colors } = useTheme();
  const { primary } = useControlColors();
  return (
    <View style={[styles.row, styles.card, { borderColor: primary, backgroundColor: `${colors.primary}14` }]}>
      <Texts {...texts} />
      {onRemove && (
        <RemoveButton
          icon="close-circle"
          size={24}
          subject={texts.title}
          onPress={onRemove}
          style={styles.remove}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 52,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  card: { borderWidth: 1, borderRadius: 12 },
  texts: { flex: 1, gap: 2 },
  remove: { marginRight: -12 },
});
