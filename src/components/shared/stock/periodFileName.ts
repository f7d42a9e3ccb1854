import type { DateRange } from '@/utils/values/periods';

/** "damages_2026-03-01_to_2026-03-17". */
export function periodFileName(word: string, { startDate, endDate }: Partial<DateRange>): string {
  return `${word}_${startDate || 'all'}_to_${endDate || 'all'}`;
}
