import { useEffect } from 'react';
import type { Customer } from '@/domain/customers/customer';
import { useFailureToast } from '@/hooks/data/useFailureToast';
import { useLoad } from '@/hooks/data/useLoad';
import { isMissing } from '@/utils/failures/failures';
import { useCustomers } from './useCustomers';

/**
 * The customer whose details are open. If the store still has another one, it is ignored.
 *
 * @param prefill the caller's version of the customer, shown until the response arrives
 */
export function useShownCustomer(customerId: string, prefill?: Customer) {
  const { currentCustomer, fetchCustomerById, clearCurrentCustomer } = useCustomers();

  async function fetchCustomer() {
    const failure = await fetchCustomerById(customerId);
    if (failure && !isMissing(failure)) throw failure;
  }

  const { failure, isLoading, reload } = useLoad(customerId || null, fetchCustomer);
  const customer = currentCustomer?.id === customerId ? currentCustomer : prefill;
  useFailureToast(failure, customer !== undefined);
  useEffect(() => clearCurrentCustomer, [clearCurrentCustomer]);
  return { customer, failure, isLoading, reload };
}

export type ShownCustomer = ReturnType<typeof useShownCustomer>;
