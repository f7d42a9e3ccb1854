import { ScrollView, StyleSheet } from 'react-native';
import Svg, { Circle, G, Line, Polygon, Polyline, Text } from 'react-native-svg';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useTheme } from '@/hooks/ui/useTheme';
import { boldWidth } from '@/theme/boldWidth';
import { textPresets } from '@/theme/textPresets';
import { type ChartItem, highestOf, LINE, lineGeometry, shortName } from './chartGeometry';

const TYPE_SIZE = 10;

/** How far the rotated names extend below the canvas. */
const OVERHANG = 20;

/** A point for each type, on a canvas that scrolls horizontally. */
export function LineChart({ items }: { items: readonly ChartItem[] }) {
  const { colors } = useTheme();
  const { formatCurrency } = useCurrency();
  // The scale is wider than the canvas's margin, so the view box starts further left.
  const gutter = boldWidth(formatCurrency(highestOf(items)), TYPE_SIZE);
  // Long amounts move the points apart, or they would lie over each other.
  const { width, points, line, area, grid } = lineGeometry(items, Math.max(LINE.slot, gutter));
  const size = { width: width + gutter, height: LINE.height + OVERHANG };

  return (
    <ScrollView horizontal tabIndex={0} contentContainerStyle={styles.area}>
      <Svg
        {...size}
        viewBox={`${-gutter} 0 ${size.width} ${size.height}`}
        style={styles.canvas}
        role="img"
        accessibilityLabel="Line chart"
      >
        <G fontFamily={textPresets.body.fontFamily} fontSize={TYPE_SIZE} fill={colors.medium}>
          {grid.map(({ y, value }) => (
            <G key={y}>
              <Line
                x1={LINE.margin}
                x2={width - LINE.margin}
                y1={y}
                y2={y}
                stroke={colors.border}
                strokeWidth={0.5}
                strokeDasharray="4"
              />
              <Text x={LINE.margin - 5} y={y - 4} textAnchor="end">
                {formatCurrency(value)}
              </Text>
            </G>
          ))}
          <Polygon points={area} fill={colors.primary} fillOpacity={0.12} />
          <Polyline points={line} fill="none" stroke={colors.primary} strokeWidth={2} />
          {points.map(({ name, value, x, y }) => (
            <G key={name} textAnchor="middle">
              <Circle cx={x} cy={y} r={4} fill={colors.primary} stroke={colors.cardBg} strokeWidth={2} />
              {/* First an outline in the card's colour, so that the line doesn't cross the digits. */}
              {[colors.cardBg, 'none'].map((stroke) => (
                <Text
                  key={stroke}
                  x={x}
                  y={y - 8}
                  fontSize={9}
                  fontWeight="bold"
                  fill={colors.primary}
                  stroke={stroke}
                  strokeWidth={3}
                >
                  {formatCurrency(value)}
                </Text>
              ))}
              <Text x={x} y={LINE.namesAt} transform={`rotate(-45 ${x} ${LINE.namesAt})`}>
                {shortName(name)}
              </Text>
            </G>
          ))}
        </G>
      </Svg>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  area: { flexGrow: 1, justifyContent: 'center' },
  canvas: { flexShrink: 0 },
});
