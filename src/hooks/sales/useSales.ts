import type { Identifier } from '@/domain/identifier';
import type { Sale, SaleStatus } from '@/domain/sales/sale';
import type { ListOptions } from '@/hooks/data/lists/useList';
import { usePlaceList } from '@/hooks/data/lists/usePlaceList';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import type { CustomerSalesFilters, SalesFilters } from '@/services/sales/sales.service';
import { useSalesStore } from '@/stores/sales/useSalesStore';

/** The sales and returns of the signed-in user's main location or branch. It loads nothing by itself. */
export function useSales() {
  const { tenantId, subLocationId } = useSignedIn();
  const store = useSalesStore();
  const place = { tenantId, subLocationId };
  return {
    ...store,
    fetchSales: (filters?: SalesFilters, append?: boolean) =>
      store.fetchSales(tenantId, subLocationId, filters, append),
    fetchSalesReturns: (filters?: SalesFilters, append?: boolean) =>
      store.fetchSalesReturns(tenantId, subLocationId, filters, append),
    fetchSalesAnalysis: (startDate?: string, endDate?: string, filterBy?: string) =>
      store.fetchSalesAnalysis(tenantId, subLocationId, startDate, endDate, filterBy),
    fetchCustomerSales: (customerId: string, filters?: CustomerSalesFilters) =>
      store.fetchCustomerSales(tenantId, customerId, subLocationId, filters),
    getSaleById: (saleId: string) => store.getSaleById(tenantId, saleId, subLocationId),
    getReturnById: (returnId: string) => store.getReturnById(tenantId, returnId, subLocationId),
    updateSaleStatus: (
      saleId: string,
      sale: Sale,
      status: SaleStatus,
      userId: Identifier,
      notificationReason?: string,
    ) => store.updateSaleStatus({ ...place, saleId, sale, status, userId, notificationReason }),
    cancelSale: (saleId: string, cancelledBy: Identifier, reason: string) =>
      store.cancelSale({ ...place, saleId, cancelledBy, reason }),
    updateSaleComment: (saleId: string, comment: string, userId: Identifier) =>
      store.updateSaleComment(tenantId, saleId, comment, userId, subLocationId),
  };
}

/** The sales or the returns, for the one screen that lists them. */
export function useSalesList(which: 'salesList' | 'returnsList', options?: ListOptions<SalesFilters>) {
  const list = useSalesStore((state) => state[which]);
  return usePlaceList(list, options);
}
