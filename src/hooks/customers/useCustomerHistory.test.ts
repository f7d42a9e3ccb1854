import { renderHook, waitFor } from '@testing-library/react-native';
import { readCustomer } from '@/domain/customers/customer';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useCustomerRecords } from './useCustomerHistory';

const service = testing(API_CONFIG.BASE_URL);

test('a sale and a manual credit with one id are two rows, each with its own details', async () => {
  const { email, password } = userOf(await service.createBusiness({ products: 0 }), 'manager');
  await useAuthStore.getState().login(email, password);
  const data = [{ id: 12, createdAt: '2026-03-01', totalAmount: 250, newBalance: 40 }];
  for (const path of ['/sales/customer/', '/credits/adjustments'])
    await service.addFault({ email, path, kind: 'refuse', status: 200, body: { success: true, data } });

  const customer = readCustomer({ id: 'c1' });
  const { result } = renderHook(() => useCustomerRecords(customer));
  await waitFor(() => expect(result.current.records).toHaveLength(2));
  expect(new Set(result.current.list.rows.map(({ id }) => id)).size).toBe(2);
});
