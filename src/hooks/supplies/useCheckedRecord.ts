import type { OrderRecord } from '@/domain/supplies/supply';
import { isSupplyReturn } from '@/domain/supplies/supplyRules';
import { useReadAnewInDoubt } from '@/hooks/data/useReadAnewInDoubt';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { PurchaseOrderService } from '@/services/supplies/purchaseOrder.service';

/** The supply or return that a sheet was opened with, read anew after a change that may have gone through. */
export function useCheckedRecord<Row extends OrderRecord>(record: Row, opensStale?: boolean) {
  const { tenantId, subLocationId } = useSignedIn();
  const { getReturnById, getSupplyById } = PurchaseOrderService;
  const readAnew = isSupplyReturn(record) ? getReturnById : getSupplyById;
  return useReadAnewInDoubt(
    record,
    () => readAnew(tenantId, record.id, subLocationId) as Promise<Row | null>,
    'Failed to fetch the record',
    opensStale,
  );
}
