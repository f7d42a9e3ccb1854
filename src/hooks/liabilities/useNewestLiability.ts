import { type Liability, rateOf } from '@/domain/liabilities/liability';
import { useNewestRecord } from '@/hooks/data/useNewestRecord';
import { toCents } from '@/utils/values/money';
import { loadLiability } from './useLiabilities';

/** The liability that a payment was opened with. */
export function useNewestLiability(opened: Liability) {
  return useNewestRecord(opened, {
    read: () => loadLiability(opened.id),
    figures: (row) => [toCents(row.remaining_amount), row.status, rateOf(row)],
  });
}
