import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { CreditorService } from './creditor.service';
import { readDebtAnew } from './newestDebt';

const service = testing(API_CONFIG.BASE_URL);

test('a debt is found again even if its own time is wrong, and not once it is gone', async () => {
  const business = await service.createBusiness({ products: 1 });
  const { email, password } = userOf(business, 'manager');
  await useAuthStore.getState().login(email, password);
  const { id: customerId } = await service.addCustomer({ email });
  await service.recordSale({ email, customerId, paymentType: 'debt deposit' });
  const place = { tenantId: business.tenantId, subLocationId: null };
  const [debt] = (await CreditorService.getCreditors(place.tenantId)).records;
  if (!debt) throw new Error('No debt');

  const misdated = { ...debt, timeStamp: '2001-01-01T09:00:00.000Z' };
  expect(await readDebtAnew(misdated, place)).toMatchObject({ id: debt.id, timeStamp: debt.timeStamp });
  expect(await readDebtAnew({ ...debt, key: 'sales gone' }, place)).toBeNull();
});

type Ask = (tenantId: string) => Promise<unknown>;
const ask: Ask = (tenantId) => CreditorService.getCreditors(tenantId);
const askOtherPage: Ask = (tenantId) => CreditorService.getCreditors(tenantId, null, { page: 2 });
const askByCustomer: Ask = (tenantId) => CreditorService.getAggregatedCreditors(tenantId);

test.each<[status: number, before: string, wasAnswered: boolean, askBefore: Ask]>([
  [400, 'the same page', true, ask],
  [400, 'another page', false, askOtherPage],
  [422, 'another page', false, askOtherPage],
  [403, 'another page', true, askOtherPage],
  [403, 'the debts of each customer', false, askByCustomer],
  [500, 'the debts of each customer', true, askByCustomer],
])(
  'debts refused with %i, after %s could be read, were answered before: %p',
  async (status, _, wasAnswered, askBefore) => {
    const business = await service.createBusiness({ products: 1 });
    const { email, password } = userOf(business, 'manager');
    await useAuthStore.getState().login(email, password);
    const fault = { email, path: '/credit-sales-services', kind: 'refuse', status, share: 1 } as const;
    const stopRefusing = await service.addFault(fault);
    await expect(ask(business.tenantId)).rejects.toMatchObject({ wasAnswered: false });
    await stopRefusing();
    await askBefore(business.tenantId);
    await service.addFault(fault);
    await expect(ask(business.tenantId)).rejects.toMatchObject({ wasAnswered });
  },
);
