import { NOTHING_LOADED } from '@/domain/accounts/loadedAccounts';
import type { PaymentType } from '@/domain/accounts/paymentType';
import { readCustomer } from '@/domain/customers/customer';
import { readSale } from '../sale';
import { refundNotice } from './originalSale';
import { canSubmit, validateForm } from './saleChecks';
import type { SaleEntries } from './saleEntries';
import { buildSale, buildSalesReturn } from './salePayload';
import { creditNotice } from './salePayment';
import { entriesWith, lineOf, SETTING, tea } from './testing';

const NOW = new Date('2026-03-01T10:00:00Z');
const SELLER = { tenantId: 't', subLocationId: null, fName: 'Ben', lName: 'Stone' };
const saleCustomer = readCustomer({ id: 'c', fName: 'Nora', lName: 'Quist', credit_limit: 50 });

/** The same tea in a booked sale. */
const SOLD = { facilityId: 'a', product: { id: 'tea', quantity: 50, sellingPrice: 2 } };

/** For 100.00. */
const basket = (more: Partial<SaleEntries>) =>
  entriesWith({ saleItems: [lineOf(tea({ a: 99 }), 50)], ...more });

function split(...parts: [kind: string, amount: string, accountId?: string][]): Partial<SaleEntries> {
  const splitPayments = parts.map(([kind, amount, accountId = ''], key) => ({
    key,
    type: `${kind} deposit` as PaymentType,
    amount,
    accountId,
  }));
  return { paymentType: 'split', splitPayments };
}

test.each<[Partial<SaleEntries>, string | undefined, boolean]>([
  [{ defaultFacility: null, saleItems: [] }, 'Please select a facility', false],
  [{ formType: 'return' }, 'Please select the original sale', true],
  [{ saleItems: [] }, 'Please add at least one product', false],
  [{ saleCustomer, paymentType: 'debt deposit' }, 'Cannot proceed: Credit limit exceeded', false],
  [{ saleCustomer, ...split(['cash', '50'], ['debt', '50']) }, undefined, true],
  [split(), 'Please add at least one split payment', false],
  [split(['cash', '99.99']), undefined, true],
  [split(['cash', '99.98']), 'Split payments must equal total amount', false],
  [split(['pos', '100']), 'Please select an account for POS payment', false],
  [{ paymentType: 'pos deposit' }, undefined, true],
  [{ paymentType: 'bank deposit', accountId: 'gone' }, 'Please select an account for Bank payment', false],
  [{ paymentType: 'debt deposit' }, 'Please select a customer for a credit sale', true],
  [split(['cash', '60'], ['debt', '40']), 'Please select a customer for a credit sale', true],
  [{ ...split(['debt', '-1']), paymentType: 'cash deposit' }, undefined, true],
  [{ discount: '110.01', applyTax: true }, 'Discount must be between 0 and $110.00', true],
  [split(['cash', '110'], ['bank', '-10']), 'Split amounts cannot be negative', true],
  [{ saleItems: [lineOf(tea({}), 0)] }, 'Quantity must be greater than 0', true],
  [{ saleItems: [lineOf(tea({ a: 1 }), 2)] }, 'Tea: Insufficient stock! Only 1 piece available', true],
  [{ discount: '1,50' }, 'Discount: Enter a number', true],
  [
    { saleItems: [lineOf(tea({}), 1, { refused: { value: null, message: 'Enter a number' } })] },
    'Tea: Enter a number',
    true,
  ],
])('check %#', (entries, problem, isPressable) => {
  expect([validateForm(basket(entries), SETTING), canSubmit(basket(entries), SETTING)]).toEqual([
    problem,
    isPressable,
  ]);
});

test.each([
  [{ status: 'paid' }, 0, undefined],
  [
    { status: 'partial', outstandingAmount: 38 },
    0,
    'Refund exceeds what was paid: $62.00. $38.00 is still owed for this sale',
  ],
  [{ status: 'paid' }, 50, 'Refund exceeds what was paid: $100.00, of which $50.00 has been refunded before'],
  [{ status: 'paid', totalAmount: 150 }, 50, '$50.00 has been refunded before'],
])('a refund of 100.00 for a sale with %j, after one of %d', (fields, refunded, notice) => {
  const sale = readSale({ id: 's', totalAmount: 100, salesList: [SOLD], ...fields });
  const returns = refunded ? [readSale({ totalAmount: refunded })] : [];
  const entries = basket({ formType: 'return', originalSale: { sale, returns } });
  expect(refundNotice(entries, SETTING)).toBe(notice);
});

test.each<[Partial<SaleEntries>, string]>([
  [{ paymentType: 'debt deposit' }, 'Credit limit exceeded! Limit: $50.00'],
  [split(['cash', '50'], ['debt', '50']), 'Available credit: $0.00'],
])('notice of a credit limit %#', (payment, message) => {
  expect(creditNotice(basket({ saleCustomer, ...payment }), SETTING)?.creditMessage).toBe(message);
});

test.each<[SaleEntries['paymentType'], (typeof NOTHING_LOADED)['readings']['bank'], boolean]>([
  ['cash deposit', 'awaited', true],
  ['bank deposit', 'awaited', false],
  ['bank deposit', 'refused', true],
])('a sale by %s, with the accounts %s, can be sent: %s', (paymentType, bank, isPressable) => {
  const setting = { ...SETTING, ...NOTHING_LOADED, readings: { ...NOTHING_LOADED.readings, bank } };
  const entries = basket({ paymentType });
  expect(canSubmit(entries, setting)).toBe(isPressable);
  expect(buildSale(entries, setting, SELLER, NOW).accountId).toBe('');
});

test('a sale carries its fields and no others', () => {
  const saleItems = [lineOf(tea({}, { wholesalePrice: 1.5, barcode: '1' }), 10, { useWholesalePrice: true })];
  expect(
    buildSale(basket({ saleItems, applyTax: true, discount: '0.5' }), SETTING, SELLER, NOW),
  ).toStrictEqual({
    tenantId: 't',
    customerFName: 'Walk-in',
    customerLName: 'Customer',
    customerId: '',
    fName: 'Ben',
    lName: 'Stone',
    salesList: [
      {
        product: {
          id: 'tea',
          name: 'Tea',
          quantity: 10,
          costPrice: 1,
          sellingPrice: 1.5,
          wholesalePrice: 1.5,
          amountCP: 10,
          amountSP: 15,
          amountWP: 15,
        },
        facilityId: 'a',
        facilityName: 'A',
      },
    ],
    salesTaxAmount: 1.5,
    tax_name: 'VAT',
    is_tax_enabled: true,
    tax_config: { taxes: [], taxName: 'VAT', isEnabled: true },
    discount: 0.5,
    totalAmount: 16,
    paymentType: 'cash deposit',
    description:
      'SALE: 10 units Tea (A) | Total: $16.00 | Payment: cash | Customer: Walk-in | Discount: $0.50 | Tax (10%): $1.50',
    amount: 16,
    timeStamp: NOW.toISOString(),
    createdAt: NOW.toISOString(),
    status: 'paid',
    comment: '',
    accountId: 'cash',
  });
});

test('no figure of a sale has more decimals than its prices and tax', () => {
  const saleItems = [lineOf(tea({}, { costPrice: 0.7, sellingPrice: 1.1, wholesalePrice: 0.8 }), 3)];
  expect(
    buildSale(basket({ saleItems, applyTax: true, discount: '0.2' }), SETTING, SELLER, NOW),
  ).toMatchObject({
    salesList: [{ product: { amountCP: 2.1, amountSP: 3.3, amountWP: 2.4 } }],
    salesTaxAmount: 0.33,
    totalAmount: 3.43,
  });
});

test.each<[Partial<SaleEntries>, object]>([
  [{ paymentType: 'bank deposit' }, { accountId: 'first', accountNumber: '01' }],
  [{ paymentType: 'debt deposit' }, { status: 'credit', accountId: 'debt', outstandingAmount: 100 }],
  [
    split(['bank', '60', 'second'], ['debt', '40']),
    {
      status: 'paid',
      outstandingAmount: 40,
      description: expect.stringContaining('Payment (bank: $60.00, debt: $40.00) | Customer: Nora Quist'),
      splitPayments: [
        { amount: 60, accountId: 'second', accountNumber: '02' },
        { amount: 40, accountId: 'debt' },
      ],
    },
  ],
])('payment %#', (entries, fields) => {
  expect(buildSale(basket({ saleCustomer, ...entries }), SETTING, SELLER, NOW)).toMatchObject(fields);
});

test('a return names its sale, and a line without a facility takes the default one', () => {
  const saleItems = [lineOf(tea({}), 6, { facilityId: '', facilityName: '' })];
  const entries = basket({
    formType: 'return',
    originalSale: { sale: readSale({ id: 's' }), returns: [] },
    saleItems,
    description: { typed: ' Torn ', over: '' },
  });
  const sent = buildSalesReturn(entries, SETTING, { ...SELLER, subLocationId: 'branch' }, NOW);
  expect(sent).toMatchObject({
    salesId: 's',
    subLocationId: 'branch',
    facilityId: 'a',
    status: 'returned',
    description: 'Torn',
  });
  expect(sent.salesList).toStrictEqual([
    { product: expect.objectContaining({ quantity: 6 }), facilityId: 'a' },
  ]);
});

test.each([
  [true, { salesTaxAmount: 10, totalAmount: 110, is_tax_enabled: true }],
  [false, { salesTaxAmount: 0, totalAmount: 100, is_tax_enabled: false }],
])('a basket that has waited is taxed by what the business charges now: %s', (isEnabled, expected) => {
  const setting = { ...SETTING, tax: { ...SETTING.tax, isEnabled } };
  expect(buildSale(basket({ applyTax: true }), setting, SELLER, NOW)).toMatchObject(expected);
});
