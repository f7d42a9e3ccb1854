import { useEffect, useEffectEvent } from 'react';
import { usePlaceList } from '@/hooks/data/lists/usePlaceList';
import type { Paging } from '@/services/core/listPage';
import { CustomerService, FIRST_BY_NAME } from '@/services/customers/customer.service';
import { useCustomerStore } from '@/stores/customers/useCustomerStore';
import { atOwnPlace } from '@/stores/session/signedInPlace';

const store = useCustomerStore.getState();

/** Loads a customer without changing the list. */
export const loadCustomer = atOwnPlace((tenantId, branch, customerId: string) =>
  CustomerService.getCustomerById(tenantId, customerId, branch),
);

/** Loads a page of matching customers, by first name, without changing the list. */
export const searchCustomers = atOwnPlace((tenantId, branch, search: string, paging: Paging) =>
  CustomerService.getCustomers(tenantId, branch, { ...FIRST_BY_NAME, ...paging, search }),
);

const operations = {
  fetchCustomers: atOwnPlace(store.fetchCustomers),
  fetchCustomerById: atOwnPlace((tenantId, branch, customerId: string) =>
    store.fetchCustomerById(tenantId, customerId, branch),
  ),
  loadCustomer,
  deleteCustomer: atOwnPlace((tenantId, branch, customerId: string) =>
    store.deleteCustomer(tenantId, customerId, branch),
  ),
  updateWalletBalance: atOwnPlace((tenantId, branch, customerId: string, amount: number, operation: string) =>
    store.updateWalletBalance(tenantId, customerId, amount, operation, branch),
  ),
  getWalletBalance: atOwnPlace((tenantId, branch, customerId: string) =>
    store.getWalletBalance(tenantId, customerId, branch),
  ),
};

/** The customers at the signed-in user's place. Doesn't load anything itself. */
export function useCustomers() {
  return { ...useCustomerStore(), ...operations };
}

/**
 * Only for the screen that lists the customers.
 *
 * @param isNarrowed the screen filters the rows itself, and so needs all of them
 * @param isChoosing the filters may still change: until they are chosen, the loaded rows have to do
 */
export function useCustomerList(isNarrowed: boolean, isChoosing: boolean) {
  const held = useCustomerStore((state) => state.customerList);
  const list = usePlaceList(held, { search: { pause: 400 } });
  const isPart = isNarrowed && list.isCurrent && !list.failure && list.page < list.totalPages;
  const openWhole = () => list.open({ page: list.totalPages, fromStart: true });
  const readOn = useEffectEvent(openWhole);
  // A reload in the meantime may have ended at the first page again.
  const isDue = isPart && !isChoosing && !list.isLoading;
  useEffect(() => {
    if (isDue) readOn();
  }, [isDue]);
  return {
    ...list,
    isCurrent: list.isCurrent && !isPart,
    openWhole,
    /** With few rows left, the end of the list is in sight at once. */
    loadMore() {
      if (!isPart) list.loadMore();
    },
  };
}
