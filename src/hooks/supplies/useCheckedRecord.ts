import { useState } from 'react';
import type { OrderRecord, Supply } from '@/domain/supplies/supply';
import { isSupplyReturn } from '@/domain/supplies/supplyRules';
import { useReloadWhenInDoubt } from '@/hooks/data/forms/useReloadWhenInDoubt';
import { useLoad } from '@/hooks/data/useLoad';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { PurchaseOrderService } from '@/services/supplies/purchaseOrder.service';

/**
 * The record that a sheet was opened with. After a change that may have gone through it is read anew, so that the
 * sheet itself shows whether it did.
 */
export function useCheckedRecord(record: Supply): Supply;
export function useCheckedRecord(record: OrderRecord): OrderRecord;
export function useCheckedRecord(record: OrderRecord): OrderRecord {
  const { tenantId, subLocationId } = useSignedIn();
  const [isInDoubt, setIsInDoubt] = useState(false);
  useReloadWhenInDoubt(() => setIsInDoubt(true));
  const { getReturnById, getSupplyById } = PurchaseOrderService;
  const readAnew = isSupplyReturn(record) ? getReturnById : getSupplyById;
  const { data } = useLoad<OrderRecord | null>(
    isInDoubt ? record.id : null,
    () => readAnew(tenantId, record.id, subLocationId),
    'Failed to fetch the record',
  );
  return data ?? record;
}
