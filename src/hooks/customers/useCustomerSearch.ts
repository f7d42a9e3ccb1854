import { readCustomer } from '@/domain/customers/customer';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { CustomerService } from '@/services/customers/customer.service';

/** Finds the first twenty customers, by first name, that match a text. No screen's list hears of it. */
export function useCustomerSearch() {
  const { tenantId, subLocationId } = useSignedIn();
  return async (search: string) => {
    const filters = { search, page: 1, limit: 20, sortBy: 'fName', sortOrder: 'asc' } as const;
    return (await CustomerService.getCustomers(tenantId, subLocationId, filters)).data.map(readCustomer);
  };
}
