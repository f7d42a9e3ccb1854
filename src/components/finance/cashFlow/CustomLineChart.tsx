import { StyleSheet, View } from 'react-native';
import Svg, { Circle, G, Text as Label, Line, Polygon, Polyline } from 'react-native-svg';
import { Text } from '@/components/ui/Text';
import { useTheme } from '@/hooks/ui/useTheme';
import { boldWidth } from '@/theme/boldWidth';
import { textPresets } from '@/theme/textPresets';
import { type ChartPoint, lineGeometry } from './lineGeometry';

interface CustomLineChartProps {
  data: readonly ChartPoint[];
  color: string;
  width: number;
  height?: number;
  yAxisLabelPrefix?: string;
  formatYLabel?: (value: number) => string | number;
}

const TYPE_SIZE = 10;
/** Between the scale and the plot. */
const GAP = 8;

export function CustomLineChart(props: CustomLineChartProps) {
  const { data, color, width, height = 200, yAxisLabelPrefix = '', formatYLabel = Math.round } = props;
  const { colors } = useTheme();
  const { left, levels } = lineGeometry(data, width, height);
  const scale = levels.map(({ value }) => yAxisLabelPrefix + formatYLabel(value));
  // Long figures are wider than the plot's margin, so the view box starts further left.
  const longest = Math.max(...scale.map((text) => boldWidth(text, TYPE_SIZE)));
  const gutter = Math.max(0, longest + GAP - left);
  const { right, bottom, points } = lineGeometry(data, width - gutter, height);
  if (points.length === 0) {
    return (
      <View style={[styles.empty, { width, height }]}>
        <Text color="medium">{data.length === 0 ? 'No data available' : 'No valid data'}</Text>
      </View>
    );
  }
  const line = points.map(({ x, y }) => `${x},${y}`).join(' ');
  return (
    <Svg
      width={width}
      height={height}
      viewBox={`${-gutter} 0 ${width} ${height}`}
      role="img"
      accessibilityLabel="Line chart"
    >
      <G fontFamily={textPresets.body.fontFamily} fontSize={TYPE_SIZE} fill={colors.medium}>
        {levels.map(({ y }, index) => (
          <G key={y}>
            <Line x1={left} x2={right} y1={y} y2={y} stroke={colors.border} strokeDasharray="5 5" />
            <Label x={left - GAP} y={y + 3} textAnchor="end">
              {scale[index]}
            </Label>
          </G>
        ))}
        <Polygon
          points={`${line} ${points.at(-1)?.x},${bottom} ${points[0]?.x},${bottom}`}
          fill={color}
          fillOpacity={0.1}
        />
        <Polyline
          points={line}
          fill="none"
          stroke={color}
          strokeWidth={3}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
        <Line x1={left} x2={right} y1={bottom} y2={bottom} stroke={colors.border} />
        {points.map(({ label, x, y }) => (
          <G key={x}>
            <Circle cx={x} cy={y} r={5} fill={color} stroke={colors.white} strokeWidth={2} />
            <Label x={x} y={bottom + 15} textAnchor="middle">
              {label}
            </Label>
          </G>
        ))}
      </G>
    </Svg>
  );
}

const styles = StyleSheet.create({ empty: { alignItems: 'center', justifyContent: 'center' } });
