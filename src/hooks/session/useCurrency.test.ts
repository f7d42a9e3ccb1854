import { renderHook } from '@testing-library/react-native';
import type { Tenant } from '@/domain/session/session';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { useCurrency } from './useCurrency';

test.each([
  ['NGN', 'NGN 1,234.50'],
  ['₦', '₦ 1,234.50'],
  [undefined, '$1,234.50'],
  [null, '$1,234.50'],
])('a business whose currency is %p reads %p', (currency, text) => {
  useAuthStore.setState({ tenant: { currency } as Tenant });
  const { result } = renderHook(useCurrency);
  expect(result.current.formatCurrency(1234.5).replace(/\s/g, ' ')).toBe(text);
});
