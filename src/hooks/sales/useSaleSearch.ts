import { isRefundable } from '@/domain/sales/form/originalSale';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { CustomerService } from '@/services/customers/customer.service';
import { SalesService } from '@/services/sales/sales.service';

/** Finds the sale that goods come back from, and its customer. No screen's list hears of it. */
export function useSaleSearch() {
  const { tenantId, subLocationId } = useSignedIn();
  return {
    async searchOriginalSales(searchTerm: string) {
      const { data } = await SalesService.getSales(tenantId, subLocationId, {
        page: 1,
        limit: 20,
        searchTerm,
      });
      return data.filter(isRefundable);
    },
    loadCustomer: (customerId: string) =>
      CustomerService.getCustomerById(tenantId, customerId, subLocationId),
  };
}
