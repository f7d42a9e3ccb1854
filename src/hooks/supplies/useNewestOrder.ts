import type { OrderRecord } from '@/domain/supplies/supply';
import { isSupplyReturn, payableAmount } from '@/domain/supplies/supplyRules';
import { useNewestRecord } from '@/hooks/data/useNewestRecord';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { PurchaseOrderService } from '@/services/supplies/purchaseOrder.service';
import { toCents } from '@/utils/values/money';

/** What is paid, delivered and cancelled on a supply shows in these; a return only has its status. */
function figuresOf(record: OrderRecord) {
  if (isSupplyReturn(record)) return [record.status];
  const { status, paymentType, deliveryHistory = [] } = record;
  return [status, paymentType, toCents(payableAmount(record)), deliveryHistory.length];
}

/** The supply or return that a sheet was opened with, as it stands now. */
export function useNewestOrder<Row extends OrderRecord>(record: Row, opensStale?: boolean) {
  const { tenantId, subLocationId } = useSignedIn();
  const { getReturnById, getSupplyById } = PurchaseOrderService;
  const readAnew = isSupplyReturn(record) ? getReturnById : getSupplyById;
  return useNewestRecord(record, {
    read: () => readAnew(tenantId, record.id, subLocationId) as Promise<Row | null>,
    figures: figuresOf,
    fallback: 'Failed to fetch the record',
    opensStale,
  });
}
