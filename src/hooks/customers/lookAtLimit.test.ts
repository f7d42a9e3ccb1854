import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { lookAtLimit } from './lookAtLimit';
import { loadCustomer } from './useCustomers';

const service = testing(API_CONFIG.BASE_URL);

test('a credit limit that a colleague has used meanwhile stops the next sale, but not what it still allows', async () => {
  const { email, password } = userOf(await service.createBusiness({ products: 0 }), 'attendant', 'branch');
  await useAuthStore.getState().login(email, password);
  const { id: customerId } = await service.addCustomer({ email, credit_limit: 30 });
  const customer = await loadCustomer(customerId);
  await service.addCredit({ email, customerId, amount: 20 });

  const renew = jest.fn();
  await lookAtLimit(customer, 10, renew);
  expect(renew).not.toHaveBeenCalled();
  await expect(lookAtLimit(customer, 10.01, renew)).rejects.toThrow('This was changed meanwhile.');
  expect(renew).toHaveBeenCalledWith(expect.objectContaining({ current_credit: 20 }));
});
