import type { Identifier } from '@/domain/identifier';
import type { Sale, SaleStatus } from '@/domain/sales/sale';
import type { ListOptions } from '@/hooks/data/lists/useList';
import { usePlaceList } from '@/hooks/data/lists/usePlaceList';
import type { Paging } from '@/services/core/listPage';
import { type CustomerSalesFilters, type SalesFilters, SalesService } from '@/services/sales/sales.service';
import { useSalesStore } from '@/stores/sales/useSalesStore';
import { atOwnPlace, ownPlace, resultIfSignedIn } from '@/stores/session/signedInPlace';

const store = useSalesStore.getState();

const operations = {
  fetchSales: resultIfSignedIn(atOwnPlace(store.fetchSales)),
  fetchSalesReturns: resultIfSignedIn(atOwnPlace(store.fetchSalesReturns)),
  fetchSalesAnalysis: atOwnPlace(store.fetchSalesAnalysis),
  fetchCustomerSales: atOwnPlace((tenantId, branch, customerId: string, filters?: CustomerSalesFilters) =>
    store.fetchCustomerSales(tenantId, customerId, branch, filters),
  ),
  getSaleById: atOwnPlace((tenantId, branch, saleId: string) => store.getSaleById(tenantId, saleId, branch)),
  getReturnById: atOwnPlace((tenantId, branch, returnId: string) =>
    store.getReturnById(tenantId, returnId, branch),
  ),
  updateSaleStatus: resultIfSignedIn(
    (saleId: string, sale: Sale, status: SaleStatus, userId: Identifier, notificationReason?: string) =>
      store.updateSaleStatus({ ...ownPlace(), saleId, sale, status, userId, notificationReason }),
  ),
  cancelSale: resultIfSignedIn((saleId: string, cancelledBy: Identifier, reason: string) =>
    store.cancelSale({ ...ownPlace(), saleId, cancelledBy, reason }),
  ),
  updateSaleComment: atOwnPlace((tenantId, branch, saleId: string, comment: string, userId: Identifier) =>
    store.updateSaleComment(tenantId, saleId, comment, userId, branch),
  ),
};

/** Loads a page of matching sales, such as for a return, without changing the list. */
export const searchOriginalSales = atOwnPlace((tenantId, branch, searchTerm: string, paging: Paging) =>
  SalesService.getSales(tenantId, branch, { ...paging, searchTerm }),
);

/** The sales and returns at the signed-in user's place. Doesn't load anything itself. */
export function useSales() {
  return { ...useSalesStore(), ...operations };
}

/** The sales or the returns, only for the screen that lists them. */
export function useSalesList(which: 'salesList' | 'returnsList', options?: ListOptions<SalesFilters>) {
  const list = useSalesStore((state) => state[which]);
  return usePlaceList(list, options);
}
