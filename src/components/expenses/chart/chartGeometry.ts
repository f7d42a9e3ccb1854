import type { ExpenseChartData } from '@/domain/expenses/expense';
import type { Money } from '@/utils/values/money';
import { formatFixed, percentOf, sumOf } from '@/utils/values/numbers';
import { shorten } from '@/utils/values/texts';

const PALETTE = (
  '#FF6384 #36A2EB #FFCE56 #4BC0C0 #9966FF #FF9F40 #FF8C42 #6A4E9B #4CAF50 #F44336 ' +
  '#2196F3 #9C27B0 #FF9800 #009688 #E91E63 #3F51B5 #CDDC39 #FF5722 #607D8B #8BC34A'
).split(' ');

/** One type in the chart. */
export interface ChartItem {
  name: string;
  value: number;
  /** In per cent. */
  share: number;
  color: string;
}

/** Colours depend on the position among all types, so that a type has the same one in all charts. */
export function chartItems({ labels, datasets: [{ data }] }: ExpenseChartData): ChartItem[] {
  const total = sumOf(data, (value) => value);
  return labels.map((name, index) => {
    const value = data[index] ?? 0;
    return { name, value, share: percentOf(value, total), color: PALETTE[index % PALETTE.length] as string };
  });
}

export const highestOf = (items: readonly ChartItem[]) => Math.max(...items.map(({ value }) => value));

/** The SVG paths of a pie's slices, clockwise from 3 o'clock. All values must be positive. */
export function slicePaths(values: readonly number[], side: number): string[] {
  const centre = side / 2;
  const radius = centre - 20;
  const total = sumOf(values, (value) => value);
  const onRim = (turns: number) =>
    [Math.cos, Math.sin].map((part) => formatFixed(centre + radius * part(2 * Math.PI * turns), 3)).join(' ');
  const arcTo = (turns: number) => `A ${radius} ${radius} 0 0 1 ${onRim(turns)}`;
  let end = 0;
  return values.map((value) => {
    const start = end;
    end += value / total;
    // In two halves, since an arc that ends where it started isn't drawn.
    const rim = `${onRim(start)} ${arcTo((start + end) / 2)} ${arcTo(end)} Z`;
    return values.length === 1 ? `M ${rim}` : `M ${centre} ${centre} L ${rim}`;
  });
}

/** A short form of an amount, for a pie's centre. */
export function centreAmount(value: number, formatCurrency: Money): string {
  return value > 1000 ? `${formatFixed(value / 1000, 1)}K` : formatCurrency(value);
}

/** A bar for 0 is still visible. */
export const barHeight = (value: number, highest: number) =>
  Math.max((value / Math.max(highest, 1)) * 160, 4);

export const LINE = { slot: 70, margin: 20, baseline: 170, plotHeight: 150, namesAt: 225, height: 240 };

/** The positions of the line's points and the grid's lines, from the top left of the canvas. */
export function lineGeometry(items: readonly ChartItem[], slot = LINE.slot) {
  const { margin, baseline, plotHeight } = LINE;
  const bottom = Math.min(...items.map(({ value }) => value), 0);
  const range = Math.max(highestOf(items), 1) - bottom;
  const heightOf = (fraction: number) => baseline - fraction * plotHeight;
  const points = items.map((item, index) => ({
    ...item,
    x: margin + slot * (index + 0.5),
    y: heightOf((item.value - bottom) / range),
  }));
  const line = points.map(({ x, y }) => `${x},${y}`).join(' ');
  return {
    width: slot * items.length + 2 * margin,
    points,
    line,
    area: `${line} ${points.at(-1)?.x},${baseline} ${points[0]?.x},${baseline}`,
    grid: [0, 0.25, 0.5, 0.75, 1].map((fraction) => ({
      y: heightOf(fraction),
      value: bottom + range * fraction,
    })),
  };
}

export const shortName = (name: string) => shorten(name, 15, 12);
