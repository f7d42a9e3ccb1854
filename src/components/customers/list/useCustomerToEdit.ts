import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import type { Customer } from '@/domain/customers/customer';
import { may } from '@/domain/session/rights';
import { loadCustomer } from '@/hooks/customers/useCustomers';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { showToast } from '@/stores/ui/overlays';
import { failureText } from '@/utils/failures/failures';

/** Opens the form once for the customer in the route's `edit`, even if the list hasn't loaded them. */
export function useCustomerToEdit(loaded: readonly Customer[], openForm: (customer: Customer) => void) {
  const { edit } = useLocalSearchParams<{ edit?: string }>();
  const router = useRouter();
  const { role } = useSignedIn();
  const customerId = may(role, 'editCustomer') ? edit : undefined;

  const find = useEffectEvent(
    async (wanted: string) => loaded.find(({ id }) => id === wanted) ?? loadCustomer(wanted),
  );
  const finish = useEffectEvent((customer: Customer | null, failure?: unknown) => {
    router.setParams({ edit: undefined });
    if (customer) openForm(customer);
    else showToast(failureText(failure, 'Customer not found'), 'error');
  });

  useEffect(() => {
    if (!customerId) return;
    let isWanted = true;
    find(customerId).then(
      (customer) => isWanted && finish(customer),
      (failure) => isWanted && finish(null, failure),
    );
    return () => {
      isWanted = false;
    };
  }, [customerId]);
}
