import { isValidElement, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAccent } from '@/hooks/ui/useAccent';
import { useTheme } from '@/hooks/ui/useTheme';
import type { Accent } from '@/theme/accents';
import { FittingFigure } from '../cards/FittingFigure';
import { Text } from '../Text';

export interface DetailsRow {
  label: string;
  /** Text or a component such as a badge. Rows without a value are omitted. */
  value: ReactNode;
  color?: Accent;
  /** Emphasised, such as a total. */
  isStrong?: boolean;
  /** In large type, such as the total that a seller says aloud. */
  isLarge?: boolean;
}

interface DetailsRowsProps {
  /** False entries are skipped, so that rows can be conditional. */
  rows: readonly (DetailsRow | false | undefined)[];
  /** With less space and without lines, as on cards. */
  isCompact?: boolean;
}

/** Rows with a label on the left and its value on the right. */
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
  // A value that doesn't fit beside its label moves below it, so that amounts aren't broken.
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 16,
    rowGap: 4,
  },
  lined: { paddingVertical: 12, borderTopWidth: 1 },
  // Otherwise long words would overflow the row in browsers.
  side: { flexShrink: 1, maxWidth: '100%' },
  large: { flex: 1 },
});
