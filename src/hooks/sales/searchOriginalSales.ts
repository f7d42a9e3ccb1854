import type { Paging } from '@/services/core/listPage';
import { SalesService } from '@/services/sales/sales.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';

/** Finds a page of the sales that match a text. No screen's list hears of it. */
export const searchOriginalSales = atOwnPlace((tenantId, branch, searchTerm: string, paging: Paging) =>
  SalesService.getSales(tenantId, branch, { ...paging, searchTerm }),
);
