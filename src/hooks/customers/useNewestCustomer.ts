import type { Customer } from '@/domain/customers/customer';
import { useReadAnew } from '@/hooks/data/forms/useReadAnew';
import { readCustomer } from './useCustomers';

/**
 * Brings the customer of a form that has waited up to date: one who has paid meanwhile would still be refused as over the
 * limit. See `useReadAnew`.
 */
export function useNewestCustomer(
  customer: Customer | null,
  renew: (change: (held: Customer | null) => Customer | null) => void,
  setbacks: number,
  isOpen: boolean,
) {
  async function read(id: string) {
    const newest = await readCustomer(id);
    renew((held) => (newest && held?.id === id ? newest : held));
  }
  useReadAnew(
    () =>
      customer &&
      read(customer.id).catch((failure) => console.warn("Error reading a form's customer:", failure)),
    setbacks,
    isOpen,
  );
}
