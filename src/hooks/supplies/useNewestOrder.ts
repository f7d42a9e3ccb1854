import type { OrderRecord } from '@/domain/supplies/supply';
import { isSupplyReturn, payableAmount } from '@/domain/supplies/supplyRules';
import { useNewestRecord } from '@/hooks/data/useNewestRecord';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { PurchaseOrderService } from '@/services/supplies/purchaseOrder.service';
import { toCents } from '@/utils/values/money';

/** Payments, deliveries and cancellations of a supply change these values; a return only has its status. */
function figuresOf(record: OrderRecord) {
  if (isSupplyReturn(record)) return [record.status];
  const { status, paymentType, deliveryHistory = [] } = record;
  return [status, paymentType, toCents(payableAmount(record)), deliveryHistory.length];
}

/** The newest version of the supply or return that a sheet was opened with. */
export function useNewestOrder<Row extends OrderRecord>(record: Row, opensStale?: boolean) {
  const { tenantId, subLocationId } = useSignedIn();
  const { getReturnById, getSupplyById } = PurchaseOrderService;
  const readAnew = isSupplyReturn(record) ? getReturnById : getSupplyById;
  return useNewestRecord(record, {
    read: () => readAnew(tenantId, record.id, subLocationId) as Promise<Row | null>,
    figures: figuresOf,
    opensStale,
  });
}
