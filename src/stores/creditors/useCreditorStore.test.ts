import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { CreditorService } from '@/services/creditors/creditor.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { MAYBE_DONE_TEXT } from '@/utils/failures/failures';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useCreditorStore } from './useCreditorStore';

const service = testing(API_CONFIG.BASE_URL);
const state = useCreditorStore.getState;

async function signIn() {
  const business = await service.createBusiness({ products: 1, branch: false });
  const { tenantId } = business;
  const { email, password } = userOf(business, 'manager');
  await useAuthStore.getState().login(email, password);
  const { id: customerId } = await service.addCustomer({ email });
  const credit = await service.addCredit({ email, customerId, amount: 30 });
  const answerWith = (path: string, body: unknown) =>
    service.addFault({ tenantId, path, kind: 'refuse', status: 200, body });
  const payment = {
    tenantId,
    recordId: credit.id,
    recordType: 'manual_adjustment',
    newPaymentType: 'cash deposit',
    newPaidAmount: 10,
    accountId: 'cash',
    fName: 'Ama',
    lName: 'Owusu',
  } as const;
  return { tenantId, email, customerId, answerWith, payment };
}

test('a first page that is there is asked for again only by force', async () => {
  const { tenantId, payment } = await signIn();
  await state().fetchCreditors(tenantId, null, { limit: 10 });
  await state().updatePayment(payment);
  await state().fetchCreditors(tenantId, null, { limit: 10 });
  expect(state().creditors).toMatchObject([{ outstandingAmount: 30 }]);
  await state().fetchCreditors(tenantId, null, { limit: 10 }, true);
  expect(state().creditors).toMatchObject([{ outstandingAmount: 20, status: 'partial' }]);
  expect(state().pagination).toEqual({ page: 1, limit: 10, total: 1, pages: 1 });
});

test('the list is read in each of its forms, and a no is never an empty list', async () => {
  const { tenantId, answerWith } = await signIn();
  const records = [{ id: 1, totalAmount: '12.50' }];
  for (const body of [records, { success: true, data: records }]) {
    await answerWith('/credit-sales', body);
    expect(await CreditorService.getCreditors(tenantId)).toMatchObject({
      records: [{ id: '1', totalAmount: 12.5, items: '[]' }],
      total: 1,
      limit: 10,
      totalPages: 1,
    });
  }
  await answerWith('/aggregated', { success: false, records: [] });
  await expect(CreditorService.getAggregatedCreditors(tenantId)).rejects.toThrow(
    'Failed to fetch aggregated creditors',
  );
});

test('a whole list keeps both of two debts that share an id', async () => {
  const { tenantId, answerWith } = await signIn();
  const records = ['sales', 'rendered_services'].map((source) => ({ id: 12, source }));
  await answerWith('/credit-sales', {
    success: true,
    records: records.slice(0, 1),
    pagination: { total: 2 },
  });
  await state().fetchCreditors(tenantId, null, {}, true);
  await answerWith('/credit-sales', { success: true, records, pagination: { total: 2 } });
  expect((await state().creditorList.readAll()).data).toMatchObject(
    records.map(({ source }) => ({ source })),
  );
});

test('a report fails unless its answer says success or can’t be read, and leaves a doubt unless that says no', async () => {
  const { tenantId, answerWith, payment } = await signIn();
  const refusals = [
    [{}, `Payment update failed. ${MAYBE_DONE_TEXT}`, 'unknown'],
    [{ error: 'Closed' }, `Closed. ${MAYBE_DONE_TEXT}`, 'unknown'],
    [{ success: false }, 'Payment update failed', 'refused'],
    [{ success: false, error: 'Closed' }, 'Closed', 'refused'],
  ] as const;
  for (const [body, message, outcome] of refusals) {
    await answerWith('/update-payment', body);
    await expect(CreditorService.updatePayment(payment)).rejects.toMatchObject({
      message,
      outcome,
    });
  }
  await service.addFault({ tenantId, path: '/update-payment', kind: 'garbled answer' });
  await expect(CreditorService.updatePayment(payment)).resolves.toBeUndefined();
});

test('an answer to a bulk payment that can’t be read doesn’t say that nothing is owed', async () => {
  const { tenantId, customerId, payment } = await signIn();
  const { accountId, fName, lName } = payment;
  await service.addFault({ tenantId, path: '/bulk-payment', kind: 'garbled answer' });
  const result = await CreditorService.processBulkPayment({
    tenantId,
    customerId,
    paymentAmount: 10,
    paymentType: 'cash deposit',
    accountId,
    fName,
    lName,
  });
  expect(result).toMatchObject({ success: true, remainingOutstanding: undefined });
});

test('the summaries add up sales and manual credit, and follow what is added and deleted', async () => {
  const { tenantId, email, customerId } = await signIn();
  const { totalAmount } = await service.recordSale({ email, customerId, paymentType: 'debt deposit' });
  const texts = { reason: 'Party', referenceNumber: 'ADJ-1', adjustedBy: 'Ama Owusu', notes: '' };
  await state().createManualAdjustment({ tenantId, customerId, adjustmentType: 'add', amount: 5, ...texts });
  expect(state().manualAdjustments).toMatchObject([{ amount: 5 }, { amount: 30 }]);
  expect(await state().fetchCustomerOutstandingBreakdown(tenantId, customerId)).toMatchObject({
    sales: { amount: totalAmount },
    manualAdjustments: { amount: 35 },
    total: expect.closeTo(35 + totalAmount),
  });

  await CreditorService.deleteManualAdjustment(tenantId, state().manualAdjustments[0]?.id ?? '');
  const totalOutstanding = expect.closeTo(30 + totalAmount);
  expect(await CreditorService.getCustomerTotalOutstanding(tenantId, customerId)).toMatchObject({
    manualAdjustments: 30,
    totalOutstanding,
  });
  await state().fetchOutstandingSummary(tenantId);
  expect(state().outstandingSummary).toEqual({ totalOutstanding });
});
