import { useLoad } from '@/hooks/data/useLoad';
import { loadCustomer } from './useCustomers';

/**
 * A customer's phone number, where only the id is known. It tells customers of one name apart, and nothing
 * depends on it: until it is loaded, and if that fails, the line stays blank. Empty without a customer.
 */
export function usePhone(customerId: string): string {
  const { data } = useLoad(customerId || null, () => loadCustomer(customerId));
  if (!customerId) return '';
  return data ? data.phone || 'No phone' : '\u00a0';
}
