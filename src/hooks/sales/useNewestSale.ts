import type { Sale } from '@/domain/sales/sale';
import { getOutstandingAmount } from '@/domain/sales/saleFigures';
import { useNewestRecord } from '@/hooks/data/useNewestRecord';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { lookFirst } from '@/services/core/lookFirst';
import type { Place } from '@/services/core/place';
import { SalesService } from '@/services/sales/sales.service';
import { toCents } from '@/utils/values/money';

/** By which a change of a sale is told. */
export const saleFigures = (sale: Sale) => [
  sale.status,
  toCents(sale.totalAmount),
  toCents(getOutstandingAmount(sale)),
];

/** The sale or return that a sheet was opened with, as it stands now. */
export function useNewestSale(record: Sale, isSale: boolean, opensStale?: boolean) {
  const { tenantId, subLocationId } = useSignedIn();
  const readAnew = isSale ? SalesService.getSaleById : SalesService.getSalesReturnById;
  return useNewestRecord(record, {
    read: () => readAnew(tenantId, record.id, subLocationId),
    figures: saleFigures,
    fallback: 'Failed to fetch the record',
    opensStale,
  });
}

/** Fails when a sale has changed since it was shown; `renew` takes the newest over. */
export const lookAtSale = (shown: Sale, { tenantId, subLocationId }: Place, renew?: (newest: Sale) => void) =>
  lookFirst({
    shown,
    renew,
    read: () => SalesService.getSaleById(tenantId, shown.id, subLocationId),
    figures: saleFigures,
  });
