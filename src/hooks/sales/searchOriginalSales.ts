import { returnableOf } from '@/domain/sales/form/originalSale';
import { SalesService } from '@/services/sales/sales.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';

/** Finds the sales that goods can come back from. No screen's list hears of it. */
export const searchOriginalSales = atOwnPlace(async (tenantId, branch, searchTerm: string) => {
  const { data } = await SalesService.getSales(tenantId, branch, { page: 1, limit: 20, searchTerm });
  return returnableOf(data);
});
