import type { Sale } from '@/domain/sales/sale';
import { useLoad } from '@/hooks/data/useLoad';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { lookFirst } from '@/services/core/lookFirst';
import { readRefunded } from '@/services/sales/refunds';
import { toCents } from '@/utils/values/money';

/** What earlier returns of a sale have paid back; nothing while that isn't known. */
export function useRefunded(sale: Sale | null) {
  const place = useSignedIn();
  const read = async () => ({ amount: sale ? await readRefunded(sale, place) : 0 });
  const { data: shown = { amount: 0 } } = useLoad(sale?.id ?? null, read, 'Failed to fetch returned sales');
  return {
    refunded: shown.amount,
    /** Comes before a refund, and fails when somebody else has paid one since: see `lookFirst`. */
    lookAtRefunds: () => lookFirst({ shown, read, figures: ({ amount }) => [toCents(amount)] }),
  };
}
