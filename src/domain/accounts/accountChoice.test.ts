import { readAccount } from './account';
import { findAccount, isShort, kindOfPayment } from './accountChoice';

const summary = {
  cash: readAccount({ id: 'till', balance: '0.3' }),
  debt: null,
  banks: [readAccount({ id: 'unnumbered' }), readAccount({ id: 'savings', accountNumber: '77' })],
  posAccounts: [readAccount({ id: 'terminal', accountNumber: '77' })],
};

test.each([
  ['cash withdrawal', 'savings', 'id', 'till'],
  ['bank deposit', 'savings', 'id', 'savings'],
  ['pos deposit', '77', 'accountNumber', 'terminal'],
  ['pos deposit', 'savings', 'id', undefined],
  ['bank deposit', '', 'accountNumber', undefined],
  ['debt deposit', '', 'id', undefined],
  ['credit', 'savings', 'id', undefined],
] as const)('"%s" with the choice "%s" by %s means %s', (type, choice, by, id) => {
  expect(findAccount(summary, kindOfPayment(type), choice, by)?.id).toBe(id);
});

test('an account is short from one cent on, and so is none', () => {
  expect(isShort(summary.cash, 0.1 + 0.2)).toBe(false);
  expect(isShort(summary.cash, 0.31)).toBe(true);
  expect(isShort(undefined, 0)).toBe(true);
});
