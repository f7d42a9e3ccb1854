import { getRecordTime } from '@/domain/creditors/creditRecord';
import type { Sale } from '@/domain/sales/sale';
import { readAllPages } from '@/services/core/listPage';
import type { Place } from '@/services/core/place';
import { dayBefore } from '@/utils/values/dates';
import { sumMoney } from '@/utils/values/money';
import { SalesService } from './sales.service';

/** What returns of a sale have paid back so far. No request asks for one sale's: all returns since its day hold them. */
export async function readRefunded(sale: Sale, { tenantId, subLocationId }: Place): Promise<number> {
  const startDate = dayBefore(getRecordTime(sale));
  const returns = await readAllPages((paging) =>
    SalesService.getSalesReturns(tenantId, subLocationId, { startDate, ...paging }),
  );
  return sumMoney(returns, ({ salesId, totalAmount }) => (salesId === sale.id ? totalAmount : 0));
}
