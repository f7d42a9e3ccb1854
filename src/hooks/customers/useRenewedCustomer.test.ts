import { act, renderHook } from '@testing-library/react-native';
import { useState } from 'react';
import { type Customer, readCustomer } from '@/domain/customers/customer';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { CustomerService } from '@/services/customers/customer.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useRenewedCustomer } from './useRenewedCustomer';

const withLimit = (credit_limit: number) => readCustomer({ id: 'ann', credit_limit });

test('a raised limit arrives for a new reason, and an older answer no longer replaces it', async () => {
  const business = await testing(API_CONFIG.BASE_URL).createBusiness({ products: 0, branch: false });
  const { email, password } = userOf(business, 'attendant');
  await useAuthStore.getState().login(email, password);
  const answers: ((customer: Customer) => void)[] = [];
  jest
    .spyOn(CustomerService, 'getCustomerById')
    .mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  const { result, rerender } = renderHook(
    (reason: string) => {
      const [customer, renew] = useState<Customer | null>(withLimit(10));
      useRenewedCustomer(customer, renew, reason);
      return customer?.credit_limit;
    },
    { initialProps: 'cash' },
  );
  rerender('credit');
  const [before, after] = answers;
  await act(async () => after?.(withLimit(50)));
  await act(async () => before?.(withLimit(10)));
  expect(result.current).toBe(50);
});
