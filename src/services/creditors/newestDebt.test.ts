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

test('whoever has read the debts of each customer is not taken for somebody who may not read a single one', async () => {
  const business = await service.createBusiness({ products: 1 });
  const { email, password } = userOf(business, 'manager');
  await useAuthStore.getState().login(email, password);
  const path = '/credit-sales-services';
  await service.addFault({ email, path, kind: 'refuse', status: 500, share: 1 });
  const read = () => CreditorService.getCreditors(business.tenantId);
  await expect(read()).rejects.toMatchObject({ wasAnswered: false });
  await CreditorService.getAggregatedCreditors(business.tenantId);
  await expect(read()).rejects.toMatchObject({ wasAnswered: true });
});
