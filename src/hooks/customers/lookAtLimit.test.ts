import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { CustomerService } from '@/services/customers/customer.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { lookAtLimit } from './lookAtLimit';
import { readCustomer } from './useCustomers';

const service = testing(API_CONFIG.BASE_URL);

test('a credit limit that a colleague has used meanwhile stops the next sale, but not what it still allows', async () => {
  const { email, password } = userOf(await service.createBusiness({ products: 0 }), 'attendant', 'branch');
  await useAuthStore.getState().login(email, password);
  const { id: customerId } = await service.addCustomer({ email, credit_limit: 30 });
  const customer = await readCustomer(customerId);
  await service.addCredit({ email, customerId, amount: 20 });

  const renew = jest.fn();
  await lookAtLimit(customer, 10, renew);
  expect(renew).not.toHaveBeenCalled();
  await expect(lookAtLimit(customer, 10.01, renew)).rejects.toThrow('This was changed meanwhile.');
  expect(renew).toHaveBeenCalledWith(expect.objectContaining({ current_credit: 20 }));
});

test('nothing is sold on credit to a customer who has been deleted, with a limit or without', async () => {
  const { email, password } = userOf(await service.createBusiness({ products: 0 }), 'manager');
  await useAuthStore.getState().login(email, password);
  const { id: customerId } = await service.addCustomer({ email });
  const customer = await readCustomer(customerId);
  await atOwnPlace((tenantId, branch) => CustomerService.deleteCustomer(tenantId, customerId, branch))();

  await lookAtLimit(customer, 0, jest.fn());
  await expect(lookAtLimit(customer, 10, jest.fn())).rejects.toThrow('This record no longer exists.');
});
