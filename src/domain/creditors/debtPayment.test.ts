import { readAccount } from '@/domain/accounts/account';
import { readCustomer } from '@/domain/customers/customer';
import { cleanCreditorData, readAggregatedCreditor } from './creditRecord';
import {
  amountToSend,
  debtAccount,
  expectedAccount,
  expectedMethod,
  paidDebts,
  payableBalance,
  receivingAccount,
  recordTypeOf,
  validateDebtPayment,
  withoutPending,
  withPaid,
} from './debtPayment';
import { creditPreview, referenceNumberAt } from './manualCreditForm';

const form = { amount: '5', paymentType: 'cash', account: null, description: '' } as const;

test.each([
  ['21.49', undefined],
  ['21.50', 'Too much'],
  ['', 'Amount must be greater than 0'],
  ['-1', 'Amount must be greater than 0'],
  ['1,50', 'Enter a number'],
])('on a debt of 21.48925, "%s" gives %s', (amount, message) => {
  expect(validateDebtPayment({ ...form, amount }, { amount: 21.48925, message: 'Too much' }).amount).toBe(
    message,
  );
});

test('an amount that is the debt in cents is sent as the debt', () => {
  expect(['21.49', '21.48'].map((text) => amountToSend(text, 21.48925))).toEqual([21.48925, 21.48]);
});

test('a payment without its accounts fails before it begins', () => {
  expect(() => receivingAccount(null, form)).toThrow('Cash account not configured.');
  expect(() =>
    receivingAccount(null, { ...form, paymentType: 'pos', account: { id: 'bank', kind: 'bank' } }),
  ).toThrow('Account number not found');
  expect(() => debtAccount(null)).toThrow('Debt account not configured.');
});

test('a bank account that was chosen stands for no card terminal with its id', () => {
  const account = readAccount({ id: 12, accountNumber: '77' });
  const accounts = { cash: null, debt: null, banks: [account], posAccounts: [account] };
  const chosen = { ...form, account: { id: '12', kind: 'bank' } } as const;
  expect(receivingAccount(accounts, { ...chosen, paymentType: 'bank' })).toMatchObject({ kind: 'bank' });
  expect(() => receivingAccount(accounts, { ...chosen, paymentType: 'pos' })).toThrow(
    'Account number not found',
  );
});

test.each([
  [{ paymentType: 'bank deposit', accountId: '12' }, 'bank', '12'],
  [{ paymentType: 'pos deposit', accountNumber: '78' }, 'pos', '13'],
  [{ paymentType: 'bank deposit', accountId: '13' }, 'bank', undefined],
  [{ paymentType: 'split' }, 'cash', undefined],
])('a pending payment with %j is proposed by %s on %s', (fields, method, id) => {
  const [bank, terminal] = [
    readAccount({ id: 12, accountNumber: '77' }),
    readAccount({ id: 13, accountNumber: '78' }),
  ];
  const record = cleanCreditorData(fields);
  expect(expectedMethod(record)).toBe(method);
  // Exactly as when the user presses it: the same account must not pass for another entry.
  expect(expectedAccount({ cash: null, debt: null, banks: [bank], posAccounts: [terminal] }, record)).toEqual(
    id && { id, kind: method },
  );
});

test('manual credit is reported by the place of the user, a sale alike everywhere', () => {
  const typeOf = (source: string, isBranch: boolean) => recordTypeOf(cleanCreditorData({ source }), isBranch);
  expect(typeOf('manual_adjustment', true)).toBe('sub_location_manual_adjustment');
  expect(typeOf('sub_location_manual_adjustment', false)).toBe('manual_adjustment');
  expect(typeOf('sub_location_sales', true)).toBe('sale');
  expect(() => typeOf('purchase', false)).toThrow('Unknown creditor source type');
});

test('a pending sale is listed but not owed, and a payment is for open debts alone', () => {
  const customer = readAggregatedCreditor({
    ...{
      totalOriginalAmount: '160.00',
      totalPaidAmount: '110.00',
      totalOutstanding: '50.00',
      recordCount: 3,
    },
    records: [
      { id: 'pending', status: 'Pending Payment', totalAmount: 10, outstandingAmount: 10 },
      { id: 'open', status: 'partial', totalAmount: 50, paidAmount: 10, outstandingAmount: 40 },
      { id: 'settled', status: 'paid', totalAmount: 100, paidAmount: 100, outstandingAmount: 0 },
    ],
  });
  expect(withoutPending(customer)).toMatchObject({ totalOriginalAmount: 150, totalOutstanding: 40 });
  expect(payableBalance(customer)).toMatchObject({
    ...{ totalOriginalAmount: 50, totalPaidAmount: 10, totalOutstanding: 40, recordCount: 1 },
    records: [{ id: 'open' }],
  });
});

test('a total that lacks the pending payments already is left as it is', () => {
  const customer = readAggregatedCreditor({
    totalOutstanding: '85.50',
    records: [
      { status: 'pending payment', outstandingAmount: 7 },
      { status: 'credit', outstandingAmount: 85.5 },
    ],
  });
  expect(withoutPending(customer).totalOutstanding).toBe(85.5);
  expect(payableBalance(customer)?.totalOutstanding).toBe(85.5);
});

test('pending payments are not owed either where the service sums fractions of a cent', () => {
  const sale = { status: 'credit', totalAmount: 5.36425, outstandingAmount: 5.36425 };
  const pending = { status: 'pending payment', totalAmount: 500, outstandingAmount: 500 };
  const customer = readAggregatedCreditor({ totalOutstanding: 510.7285, records: [sale, sale, pending] });
  expect(withoutPending(customer).totalOutstanding).toBe(10.7285);
  expect(payableBalance(customer)?.totalOutstanding).toBe(10.7285);
});

test.each([
  [0, ['paid 0', 'paid 0'], 0],
  [12.5, ['partial 12.5', 'paid 0'], 12.5],
  [30, ['paid 0'], 30],
  [41.48925, ['partial 11.49'], 41.49],
])('a payment that leaves %d settles the older debt first, and no pending one', (left, changes, owed) => {
  const records = [
    { id: 'old', timeStamp: '2026-03-01', totalAmount: 21.48925, outstandingAmount: 21.48925 },
    { id: 'new', timeStamp: '2026-03-02', totalAmount: 30, outstandingAmount: 30 },
    { id: 'pending', status: 'pending payment', totalAmount: 7, outstandingAmount: 7 },
  ];
  const customer = readAggregatedCreditor({ totalOutstanding: 51.49, totalOriginalAmount: 51.49, records });
  const paid = paidDebts(payableBalance(customer)?.records ?? [], left);
  expect([...paid.values()].map((debt) => `${debt.status} ${debt.outstandingAmount}`)).toEqual(changes);
  expect(withPaid(customer, paid).totalOutstanding).toBe(owed);
});

test('credit added by hand has a reference of a fixed form, and a preview in cents', () => {
  expect(referenceNumberAt(1_700_000_000_000, 0)).toBe('ADJ-LOYW3V28-000000');
  const customer = readCustomer({ current_credit: 100.1, current_debt: 30 });
  expect(creditPreview(customer, 45.5)).toMatchObject({ newCredit: 145.6, newDebt: 0 });
});
