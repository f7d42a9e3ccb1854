import { StyleSheet, View, type ViewStyle } from 'react-native';
import { useAccent } from '@/hooks/ui/useAccent';
import { useTheme } from '@/hooks/ui/useTheme';
import type { Accent } from '@/theme/accents';
import { figureText } from '@/utils/values/texts';
import { Text } from '../Text';
import { Card } from './Card';

export interface StripFigure {
  label: string;
  value: string;
  /** A smaller line below the value, in its colour. An empty one keeps its place. */
  note?: string;
  color?: Accent;
}

/** Two or three figures side by side in a low card. Each is as wide as necessary, so that none is broken. */
export function FigureStrip({ figures, style }: { figures: readonly StripFigure[]; style?: ViewStyle }) {
  return (
    <Card style={[styles.strip, style]}>
      {figures.map((figure) => (
        <Cell key={figure.label} {...figure} />
      ))}
    </Card>
  );
}

function Cell({ label, value, note, color = 'text' }: StripFigure) {
  const { colors } = useTheme();
  const { ink } = useAccent(color);
  return (
    <View
      accessible
      accessibilityLabel={figureText({ label, value, note })}
      style={[styles.cell, { borderColor: colors.border }]}
    >
      <Text preset="caption" color="medium">
        {label}
      </Text>
      <Text preset="button" style={{ color: ink }}>
        {value}
      </Text>
      {note !== undefined && (
        <Text preset="caption" style={{ color: ink }}>
          {note || '\u00a0'}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    width: '100%',
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: 8,
    paddingVertical: 12,
    paddingHorizontal: 0,
    overflow: 'hidden',
  },
  // The line before the first cell of each row is outside the card, and thus invisible.
  cell: {
    flexGrow: 1,
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 4,
    marginLeft: -1,
    borderLeftWidth: 1,
  },
});
