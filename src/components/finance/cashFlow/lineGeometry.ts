export interface ChartPoint {
  value: number;
  label: string;
}

const MARGIN = { top: 20, right: 40, bottom: 30, left: 45 };
const LEAST_PLOT = 50;
const STEPS = 5;

/** The positions of a line chart's points and levels. The scale always includes 0. */
export function lineGeometry(data: readonly ChartPoint[], width: number, height: number) {
  const valid = data.filter(({ value, label }) => Number.isFinite(value) && label !== '');
  const values = valid.map(({ value }) => value);
  const lowest = Math.min(0, ...values);
  const span = Math.max(1, ...values) - lowest;
  const plotWidth = Math.max(width - MARGIN.left - MARGIN.right, LEAST_PLOT);
  const plotHeight = Math.max(height - MARGIN.top - MARGIN.bottom, LEAST_PLOT);
  const yOf = (share: number) => MARGIN.top + plotHeight * (1 - share);
  return {
    left: MARGIN.left,
    right: MARGIN.left + plotWidth,
    bottom: yOf(0),
    points: valid.map(({ value, label }, index) => ({
      label,
      x: MARGIN.left + plotWidth * (valid.length === 1 ? 0.5 : index / (valid.length - 1)),
      y: yOf((value - lowest) / span),
    })),
    levels: Array.from({ length: STEPS + 1 }, (_, step) => ({
      value: lowest + (span * step) / STEPS,
      y: yOf(step / STEPS),
    })),
  };
}
