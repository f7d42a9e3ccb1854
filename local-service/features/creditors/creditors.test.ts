/** @jest-environment node */
import { testShop } from '../../testing/testShop';

test('payments settle the oldest debts first, in cents, and leave pending ones alone', async () => {
  const { tests, user, ask } = await testShop('accountant');
  const { email } = user;
  const { id: customerId } = await tests.addCustomer({ email });
  const { id: productId } = await tests.addProduct({ email, name: 'Tea', sellingPrice: 19.99, stock: [5] });
  const bought = { email, customerId, lines: [{ productId, quantity: 1 }], taxed: true };
  const pending = await tests.recordSale({ ...bought, pending: true, at: '2024-01-01T12:00:00Z' });
  const sale = await tests.recordSale({ ...bought, paymentType: 'debt deposit', at: '2024-02-01T12:00:00Z' });
  const credit = { customerId, adjustmentType: 'add', amount: 30, reason: 'Old', referenceNumber: 'ADJ-1' };
  const { data: added } = (await ask('POST', '/credits/adjust', credit)).body;
  expect(added).toMatchObject({ previousBalance: 21.49, newBalance: 51.49 });

  const report = (recordId: string, newPaidAmount: number) =>
    ask('PUT', '/reports/update-payment', { recordId, recordType: 'sale', newPaidAmount });
  const bulk = (paymentAmount: number) => ask('POST', '/reports/bulk-payment', { customerId, paymentAmount });
  const before = await tests.records(email);
  const refused = [
    await ask('POST', '/credits/adjust', credit),
    await report(sale.id, 21.5),
    await report(sale.id, 0),
    await report(pending.id, 10),
    await bulk(51.5),
  ];
  expect(refused.map(({ status }) => status)).toEqual([409, 400, 400, 400, 400]);
  expect(await tests.records(email)).toEqual(before);

  await report(sale.id, 1.48925);
  expect((await bulk(25)).body).toMatchObject({ processedRecords: 2, remainingOutstanding: 25 });
  expect((await ask('DELETE', `/credits/adjustments/${added.id}`)).status).toBe(409);
  expect((await ask('GET', '/reports/aggregated-creditors')).body.records).toMatchObject([
    {
      totalOutstanding: '46.49',
      records: [
        { source: 'manual_adjustment', status: 'partial', outstandingAmount: '25.00' },
        { source: 'sales', status: 'paid', paidAmount: '21.49' },
        { status: 'pending payment' },
      ],
    },
  ]);
  expect((await tests.records(email)).moneyEntries).toEqual(before.moneyEntries);
});

test('a service by bank waits in the credit list until it is paid, once; a walk-in may owe for one', async () => {
  const { tests, user, ask, bank } = await testShop('attendant', 'branch');
  const { id } = await tests.addService({ email: user.email, name: 'Repair', price: 150 });
  const bill = {
    servicesList: [{ id, price: 150 }],
    serviceTaxAmount: 11.25,
    discount: 10,
    totalAmount: 151.25,
  };
  const render = async (paymentType: string, accountId = '') => {
    const service = { ...bill, customerId: null, paymentType, accountId };
    return (await ask('POST', '/services/render/new', { service })).body.serviceId;
  };
  const byBank = await render('bank deposit', bank.id);
  await render('debt deposit');
  const owing = { source: 'sub_location_rendered_services', outstandingAmount: 151.25 };
  expect((await ask('GET', '/reports/credit-sales-services')).body.records).toMatchObject([
    { ...owing, status: 'credit' },
    { ...owing, status: 'pending payment' },
  ]);
  expect((await ask('GET', '/reports/aggregated-creditors')).body.records).toEqual([]);
  expect((await ask('GET', `/services/render/${byBank}`)).body).toMatchObject({
    amount: 0,
    outstandingAmount: 0,
  });

  const pay = async () => (await ask('PUT', `/rendered-service/status/${byBank}`, { status: 'paid' })).status;
  expect([await pay(), await pay()]).toEqual([200, 409]);
  expect((await tests.records(user.email)).balances).toEqual({
    cash: 250,
    bank: 12_151.25,
    pos: 0,
    debt: 151.25,
  });
});
