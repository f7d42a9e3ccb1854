import { getRecordTime, newestFirst } from '@/domain/creditors/creditRecord';
import type { OriginalSale } from '@/domain/sales/returnedGoods';
import type { Sale } from '@/domain/sales/sale';
import { readAllPages } from '@/services/core/listPage';
import type { Place } from '@/services/core/place';
import { dayBefore } from '@/utils/values/dates';
import { SalesService } from './sales.service';

/** A sale with its returns. The service can't filter returns by sale, so this loads all since its date. */
export async function withReturns(sale: Sale, { tenantId, subLocationId }: Place): Promise<OriginalSale> {
  const startDate = dayBefore(getRecordTime(sale));
  const returns = await readAllPages((paging) =>
    SalesService.getSalesReturns(tenantId, subLocationId, { startDate, ...paging }),
  );
  return { sale, returns: newestFirst(returns.filter(({ salesId }) => salesId === sale.id)).reverse() };
}
