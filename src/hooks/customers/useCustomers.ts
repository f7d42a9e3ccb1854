import type { CustomerInput } from '@/domain/customers/customer';
import type { Identifier } from '@/domain/identifier';
import { usePlaceList } from '@/hooks/data/lists/usePlaceList';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import type { Branch } from '@/services/core/place';
import { type CustomerFilters, CustomerService } from '@/services/customers/customer.service';
import { useCustomerStore } from '@/stores/customers/useCustomerStore';

/** The customers of the signed-in user's main location or branch. It loads nothing by itself. */
export function useCustomers() {
  const { tenantId, subLocationId } = useSignedIn();
  return { ...useCustomerStore(), ...operationsAt(tenantId, subLocationId) };
}

/** The registry, for the one screen that lists it. */
export function useCustomerList() {
  const list = useCustomerStore((state) => state.customerList);
  return usePlaceList(list, { search: { pause: 400 } });
}

function operationsAt(tenantId: Identifier, branch: Branch) {
  const store = useCustomerStore.getState();
  return {
    fetchCustomers: (filters?: CustomerFilters) => store.fetchCustomers(tenantId, branch, filters),
    searchCustomers: (search: string) => store.searchCustomers(search, tenantId, branch),
    fetchCustomerById: (customerId: string) => store.fetchCustomerById(tenantId, customerId, branch),
    /** Reads a customer anew, and leaves the list alone. */
    readCustomer: (customerId: string) => CustomerService.getCustomerById(tenantId, customerId, branch),
    createCustomer: (input: CustomerInput) => store.createCustomer(input, tenantId, branch),
    updateCustomer: (customerId: string, input: CustomerInput) =>
      store.updateCustomer(customerId, input, tenantId, branch),
    deleteCustomer: (customerId: string) => store.deleteCustomer(tenantId, customerId, branch),
    updateWalletBalance: (customerId: string, amount: number, operation: string) =>
      store.updateWalletBalance(tenantId, customerId, amount, operation, branch),
    getWalletBalance: (customerId: string) => store.getWalletBalance(tenantId, customerId, branch),
  };
}
