import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { CustomerService } from '@/services/customers/customer.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useCustomerStore } from './useCustomerStore';

const service = testing(API_CONFIG.BASE_URL);
const state = useCustomerStore.getState;
const AARON = { fName: 'Aaron', lName: 'Abt', phone: '+1 555 0999', address: '1 Oak Lane', credit_limit: 50 };

async function signIn(where: 'main' | 'branch' = 'main') {
  const business = await service.createBusiness({ products: 1 });
  const { email, password, subLocationId } = userOf(business, 'manager', where);
  await useAuthStore.getState().login(email, password);
  const id = (await state().createCustomer(AARON)) ?? '';
  return { tenantId: business.tenantId, subLocationId, id };
}

test('a branch keeps its own customers, and the list and the details follow each change', async () => {
  const { tenantId, subLocationId, id } = await signIn('branch');
  expect(await CustomerService.findCustomerByPhone(tenantId, AARON.phone, subLocationId)).toMatchObject({
    id,
  });
  expect(await CustomerService.findCustomerByPhone(tenantId, '+1 0', subLocationId)).toBeNull();

  await state().fetchCustomers();
  await state().fetchCustomerById(undefined, id);
  await state().updateCustomer(id, { ...AARON, lName: 'Ames' });
  await state().updateWalletBalance(undefined, id, 12.5, 'add');
  const changed = { id, lName: 'Ames', wallet_balance: 12.5 };
  expect([state().customers[0], state().currentCustomer]).toMatchObject([changed, changed]);
  expect(await state().getWalletBalance(undefined, id)).toBe(12.5);

  expect(await state().deleteCustomer(undefined, id)).toBe(true);
  expect(state().currentCustomer).toBeNull();
  expect(state().customers).not.toContainEqual(expect.objectContaining({ id }));
});

test('details that come after an edit, but were asked for before, take nothing back', async () => {
  const { tenantId, id } = await signIn();
  await state().fetchCustomers();
  const former = await CustomerService.getCustomerById(tenantId, id);
  const save = async () => {
    await state().updateCustomer(id, { ...AARON, lName: 'Ames' });
    return former;
  };
  jest.spyOn(CustomerService, 'getCustomerById').mockImplementationOnce(save);
  await state().fetchCustomerById(undefined, id);
  expect(state().customers[0]).toMatchObject({ id, lName: 'Ames' });
  expect(state().currentCustomer).toBeNull();
});

test('a search and the list know nothing of each other', async () => {
  await signIn();
  await state().searchCustomers('Aaron');
  await state().fetchCustomers(undefined, undefined, { page: 2, limit: 10 });
  expect(state().searchResults).toMatchObject([AARON]);
  expect(state().pagination).toEqual({ page: 2, limit: 10, total: 13, totalPages: 2 });
});

test('a deletion that is answered with no fails, and one without an id sends nothing', async () => {
  const { tenantId, id } = await signIn();
  await service.addFault({
    tenantId,
    method: 'DELETE',
    kind: 'refuse',
    status: 200,
    body: { success: false },
  });
  expect(await state().deleteCustomer(undefined, '')).toBe(false);
  expect(state().error).toBe('No customer ID provided');
  await expect(state().deleteCustomer(undefined, id)).rejects.toThrow('Failed to delete customer');
});
