import { type AccountSummary, readAccount, readAccountTransaction } from './account';
import { accountTotals, calculateTransactionStats } from './accountFigures';
import {
  defaultDescription,
  NEW_PAYMENT,
  type PaymentValues,
  paymentAccount,
  transferAccounts,
  transferText,
} from './paymentForm';

const account = (id: string, balance: unknown) => readAccount({ id, balance });
const SUMMARY: AccountSummary = {
  cash: account('cash', '100.10'),
  debt: null,
  banks: [account('b1', 50), account('b2', 'lots')],
  posAccounts: [account('p1', 7)],
};
const values = (changes: Partial<PaymentValues>) => ({ ...NEW_PAYMENT, amount: '10', ...changes });

test.each<[Partial<PaymentValues>, string]>([
  [{ accountType: 'debt' }, 'Debt account not found'],
  [{ accountType: 'bank', account: { pos: 'p1' } }, 'Please select a bank account'],
  [{ accountType: 'pos', account: { pos: 'gone' } }, 'POS account not found'],
])('a payment with %j is turned down: %s', (changes, message) => {
  expect(() => paymentAccount(values(changes), SUMMARY)).toThrow(message);
});

test.each<[Partial<PaymentValues>, string]>([
  [{ transferType: 'posToBank' }, 'Please select a source POS terminal'],
  [{ transferType: 'cashToBank' }, 'Please select a destination bank account'],
  [
    { source: { bank: 'b1' }, destination: { bank: 'b1' } },
    'You cannot transfer within the same bank account',
  ],
  [{ transferType: 'debtToCash' }, 'Insufficient funds in source account'],
  [
    { transferType: 'bankToCash', source: { bank: 'b1' }, amount: '50.01' },
    'Insufficient funds in source account',
  ],
  [{ transferType: 'cashToPos', destination: { pos: 'gone' } }, 'Destination POS account not found'],
  [{ transferType: 'cashToDebt' }, 'Debt account not found'],
])('a transfer with %j is turned down: %s', (changes, message) => {
  expect(() => transferAccounts(values(changes), SUMMARY, false)).toThrow(message);
});

test.each([
  ['100.10', false],
  ['1,000', true],
])('%s can leave the till when under way is %s', (amount, isUnderWay) => {
  const transfer = values({ transferType: 'cashToBank', destination: { bank: 'b2' }, amount });
  expect(transferAccounts(transfer, SUMMARY, isUnderWay)).toMatchObject({
    source: { id: 'cash', kind: 'cash' },
    destination: { id: 'b2', kind: 'bank' },
  });
});

test('accounts that could not be loaded never pass for missing ones', () => {
  for (const find of [paymentAccount, transferAccounts])
    expect(() => find(NEW_PAYMENT, null, false)).toThrow('Accounts not loaded.');
});

test('a transfer shows the default description, but sends a text of its own', () => {
  const transfer = values({ transactionType: 'transfer', transferType: 'bankToCash' });
  expect(defaultDescription(transfer, { fName: 'Ama', lName: 'Owusu' }, (amount) => `€${amount}`)).toBe(
    'Prepared By: Ama Owusu\nTransaction Type: transfer\nTransfer: bank → Cash\nAmount: €10',
  );
  expect(transferText(transfer, '')).toBe('Transfer: bank → cash\n');
});

test('an unreadable amount counts as nothing, and spoils no total', () => {
  expect(accountTotals({ ...SUMMARY, debt: account('debt', 30) })).toEqual({
    cash: 100.1,
    debt: 30,
    bank: 50,
    pos: 7,
    assets: 157.1,
  });
  const rows = [
    ['deposit', '100'],
    ['DEPOSIT', 50],
    ['deposit', 'some'],
    ['withdrawal', 30],
    ['transfer', 20],
  ];
  const transactions = rows.map(([transactionType, amount]) =>
    readAccountTransaction({ transactionType, amount }),
  );
  expect(calculateTransactionStats(transactions)).toEqual({
    totalDeposits: 3,
    totalDepositAmount: 150,
    totalWithdrawals: 2,
    totalWithdrawalAmount: 50,
    netChange: 100,
  });
});
