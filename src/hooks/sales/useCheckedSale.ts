import type { Sale } from '@/domain/sales/sale';
import { useReadAnewInDoubt } from '@/hooks/data/useReadAnewInDoubt';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { SalesService } from '@/services/sales/sales.service';

/** The sale or return that a sheet was opened with, read anew after a change that may have gone through. */
export function useCheckedSale(record: Sale, isSale: boolean, opensStale?: boolean) {
  const { tenantId, subLocationId } = useSignedIn();
  const readAnew = isSale ? SalesService.getSaleById : SalesService.getSalesReturnById;
  return useReadAnewInDoubt(
    record,
    () => readAnew(tenantId, record.id, subLocationId),
    'Failed to fetch the record',
    opensStale,
  );
}
