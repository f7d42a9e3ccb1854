import type { Customer } from '@/domain/customers/customer';
import { useReadAnew } from '@/hooks/data/forms/useReadAnew';
import { loadCustomer } from './useCustomers';

/**
 * Updates the customer in a form that was open for a while: somebody who has paid in the meantime would
 * otherwise still exceed the limit. See `useReadAnew`.
 */
export function useRenewedCustomer(
  customer: Customer | null,
  renew: (change: (held: Customer | null) => Customer | null) => void,
  setbacks: number,
) {
  async function read(id: string) {
    const newest = await loadCustomer(id);
    renew((held) => (newest && held?.id === id ? newest : held));
  }
  useReadAnew(
    () =>
      customer &&
      read(customer.id).catch((failure) => console.warn("Error reading a form's customer:", failure)),
    setbacks,
  );
}
