import { isValidElement, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAccent } from '@/hooks/ui/useAccent';
import { useTheme } from '@/hooks/ui/useTheme';
import type { Accent } from '@/theme/accents';
import { FittingFigure } from '../cards/FittingFigure';
import { Text } from '../Text';

export interface DetailsRow {
  label: string;
  /** A text, or a piece such as a badge. A row without a value is left out. */
  value: ReactNode;
  color?: Accent;
  /** Stands out, as a total does. */
  isStrong?: boolean;
  /** An amount that is seen from afar, such as the total that a seller says aloud. */
  isLarge?: boolean;
}

interface DetailsRowsProps {
  /** What is false is passed over, so that a row can stand behind its condition. */
  rows: readonly (DetailsRow | false | undefined)[];
  /** Close together and without lines, as on a card. */
  isCompact?: boolean;
}

/** A label on the left and its value on the right, row after row. */
export function DetailsRows({ rows, isCompact }: DetailsRowsProps) {
  return (
    <View style={isCompact && styles.compact}>
      {rows.map((row, index) => row && hasValue(row) && <Row key={index} {...row} isLined={!isCompact} />)}
    </View>
  );
}

const hasValue = ({ value }: DetailsRow) => Boolean(value) || value === 0;

function Row({
  label,
  value,
  color = 'text',
  isStrong,
  isLarge,
  isLined,
}: DetailsRow & { isLined: boolean }) {
  const { colors } = useTheme();
  const { ink } = useAccent(color);
  const preset = isStrong ? 'button' : 'bodySmall';
  return (
    <View style={[styles.row, isLined && [styles.lined, { borderTopColor: colors.border }]]}>
      <Text preset={preset} color={isStrong ? 'text' : 'medium'} style={styles.side}>
        {label}
      </Text>
      {isValidElement(value) ? (
        <View style={styles.side}>{value}</View>
      ) : isLarge ? (
        <View style={styles.large}>
          <FittingFigure value={String(value)} size={28} usualRoom={240} color={ink} align="right" />
        </View>
      ) : (
        <Text preset={preset} style={[styles.side, { color: ink, fontWeight: isStrong ? '700' : '500' }]}>
          {value}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  compact: { gap: 8 },
  // A value that has no room beside its label begins below it: an amount must not break in two, and
  // a sentence is read from the left.
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 16,
    rowGap: 4,
  },
  lined: { paddingVertical: 12, borderTopWidth: 1 },
  // A browser would let a word that is too long stand out of the row.
  side: { flexShrink: 1, maxWidth: '100%' },
  large: { flex: 1 },
});
