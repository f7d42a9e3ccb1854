import { readAccount } from '@/domain/accounts/account';
import {
  describeExpense,
  type ExpenseValues,
  isNameTaken,
  newExpense,
  toExpenseEntry,
  validateExpense,
} from './expenseForm';

const ACCOUNTS = {
  cash: readAccount({ id: 'cash', balance: 100 }),
  debt: null,
  banks: [readAccount({ id: 'b1', accountNumber: '01', balance: 0 })],
  posAccounts: [],
};
const AMA = {
  fName: 'Ama',
  lName: '',
  tenantId: 'T',
  subLocationId: null,
  accounts: ACCOUNTS,
  formatCurrency: (amount: number) => `€${amount}`,
};
const NOW = new Date('2026-03-04T10:00:00Z');
const rent = (changes: Partial<ExpenseValues> = {}) => ({
  ...newExpense(NOW),
  expenseTypeId: 'r',
  expenseTypeName: 'Rent',
  description: { typed: ' March ', over: '' },
  amount: '100',
  ...changes,
});

test.each<[Partial<ExpenseValues>, object]>([
  [{}, {}],
  [
    { expenseTypeId: '', description: { typed: ' ', over: '' } },
    { expenseTypeId: 'Expense type is required', description: 'Description is required' },
  ],
  [{ amount: '12kg', paymentType: 'bank withdrawal' }, { amount: 'Valid amount is required' }],
  [{ amount: '100.01' }, { amount: 'Insufficient balance. Available: €100' }],
  [{ paymentType: 'pos withdrawal' }, { accountId: 'Please select an account' }],
  [{ paymentType: 'bank withdrawal', accountId: 'b1' }, {}],
  [{ paymentType: 'bank withdrawal', accountId: 'gone' }, { accountId: 'Please select an account' }],
])('an expense with %j has the errors %j', (changes, errors) => {
  expect(validateExpense(rent(changes), AMA)).toEqual(errors);
});

const TYPES = ['Rent', 'Fuel', 'Fuel'].map((name, id) => ({ id: String(id), name, description: '' }));

test.each([
  [' fuel', undefined, true],
  ['Water', undefined, false],
  ['Fuel', TYPES[0], true],
  ['RENT', TYPES[0], false],
  ['Fuel', TYPES[1], false],
])('whether the name "%s" is taken, for %j: %s', (name, edited, isTaken) => {
  expect(isNameTaken(name, TYPES, edited)).toBe(isTaken);
});

test('the description names what is known', () => {
  const byCard = rent({ paymentType: 'pos withdrawal', accountName: 'Till 2' });
  expect(describeExpense(byCard, AMA)).toMatch(
    /^EXPENSE: Rent \| Amount: €100 \| Paid via Card \(Till 2\) \| Recorded by: Ama \| Date: \S/,
  );
  expect(describeExpense(rent({ amount: '0' }), { ...AMA, fName: '' })).toMatch(
    /^EXPENSE: Rent \| Paid via Cash \| Date: /,
  );
  expect(describeExpense(newExpense(NOW), AMA)).toBe('');
});

test('cash at the main location travels without an account number and without a branch', () => {
  const sent = JSON.parse(
    JSON.stringify(toExpenseEntry(rent({ amount: '1,250.50' }), { ...AMA, fName: '' }, NOW)),
  );
  expect(sent).toStrictEqual({
    expenseType: 'Rent',
    expenseTypeId: 'r',
    description: ' March ',
    paymentType: 'cash withdrawal',
    amount: 1250.5,
    createdBy: 'System',
    date: '2026-03-04T10:00:00.000Z',
    tenantId: 'T',
  });
});
