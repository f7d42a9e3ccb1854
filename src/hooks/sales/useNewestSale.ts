import type { Sale } from '@/domain/sales/sale';
import { getOutstandingAmount } from '@/domain/sales/saleFigures';
import { useNewestRecord } from '@/hooks/data/useNewestRecord';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { lookFirst } from '@/services/core/lookFirst';
import type { Place } from '@/services/core/place';
import { SalesService } from '@/services/sales/sales.service';
import { toCents } from '@/utils/values/money';

/** The values to compare: if they differ, the sale has changed. */
export const saleFigures = (sale: Sale) => [
  sale.status,
  toCents(sale.totalAmount),
  toCents(getOutstandingAmount(sale)),
];

/** The newest version of the sale or return that a sheet was opened with. */
export function useNewestSale(record: Sale, isSale: boolean, opensStale?: boolean) {
  const { tenantId, subLocationId } = useSignedIn();
  const readAnew = isSale ? SalesService.getSaleById : SalesService.getSalesReturnById;
  return useNewestRecord(record, {
    read: () => readAnew(tenantId, record.id, subLocationId),
    figures: saleFigures,
    opensStale,
  });
}

/** Throws if a sale has changed since it was displayed; `renew` receives the newest version. */
export const lookAtSale = (shown: Sale, { tenantId, subLocationId }: Place, renew?: (newest: Sale) => void) =>
  lookFirst({
    shown,
    renew,
    read: () => SalesService.getSaleById(tenantId, shown.id, subLocationId),
    figures: saleFigures,
  });
