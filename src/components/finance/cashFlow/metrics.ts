import type { ChartMetric } from '@/domain/finance/cashFlow';
import type { Accent } from '@/theme/accents';

/** Each kind of income has the same colour on the whole screen. */
export const METRICS = {
  total: { label: 'Total', color: 'primary' },
  sales: { label: 'Sales', color: '#10b981' },
  services: { label: 'Services', color: '#8b5cf6' },
  assets: { label: 'Assets', color: '#f59e0b' },
} satisfies Record<ChartMetric, { label: string; color: Accent }>;
