import type { Paging } from '@/services/core/listPage';
import { SalesService } from '@/services/sales/sales.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';

/** Loads a page of matching sales without changing any screen's list. */
export const searchOriginalSales = atOwnPlace((tenantId, branch, searchTerm: string, paging: Paging) =>
  SalesService.getSales(tenantId, branch, { ...paging, searchTerm }),
);
