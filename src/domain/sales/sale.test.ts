import { readSale } from './sale';

test('reads a sale, whichever names and forms the service uses', () => {
  const sale = readSale({
    id: 7,
    customerID: 'c1',
    totalAmount: '1,100.50',
    outstandingAmount: 0,
    salesList: [{ product: { name: 'Rice', quantity: '2' }, facilityName: 'Shop' }],
    splitPayments: '[{"type":"cash deposit","amount":"60"},{"type":"split","paymentType":"pos deposit"}]',
  });
  expect(sale).toMatchObject({ id: '7', customerId: 'c1', totalAmount: 1100.5, status: '' });
  // An unknown amount must stay undefined.
  expect([sale.outstandingAmount, sale.paidAmount]).toEqual([0, undefined]);
  expect(sale.salesList).toMatchObject([{ product: { name: 'Rice', quantity: 2 }, facilityName: 'Shop' }]);
  expect(sale.splitPayments).toMatchObject([{ type: 'cash deposit', amount: 60 }, { type: 'pos deposit' }]);
});

test.each(['{"a":1}', 'none', null])('split payments sent as %p count as none', (splitPayments) => {
  expect(readSale({ splitPayments }).splitPayments).toEqual([]);
});
