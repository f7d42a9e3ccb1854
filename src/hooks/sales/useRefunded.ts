import type { Sale } from '@/domain/sales/sale';
import { useLoad } from '@/hooks/data/useLoad';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { readRefunded } from '@/services/sales/refunds';

/** What earlier returns of a sale have paid back; nothing while that isn't known. */
export function useRefunded(sale: Sale | null): number {
  const place = useSignedIn();
  const { data = 0 } = useLoad(
    sale?.id ?? null,
    async () => (sale ? readRefunded(sale, place) : 0),
    'Failed to fetch returned sales',
  );
  return data;
}
