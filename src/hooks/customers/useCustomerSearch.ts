import { useSignedIn } from '@/hooks/session/useSignedIn';
import { CustomerService, FIRST_BY_NAME } from '@/services/customers/customer.service';

/** Finds the first twenty customers, by first name, that match a text. No screen's list hears of it. */
export function useCustomerSearch() {
  const { tenantId, subLocationId } = useSignedIn();
  return async (search: string) =>
    (await CustomerService.getCustomers(tenantId, subLocationId, { ...FIRST_BY_NAME, search })).data;
}
