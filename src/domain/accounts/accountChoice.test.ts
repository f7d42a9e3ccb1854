import { readAccount } from './account';
import { findAccount, isShort, kindOfPayment } from './accountChoice';

const summary = {
  cash: readAccount({ id: 'till', balance: '0.3' }),
  debt: null,
  banks: [readAccount({ id: 'unnumbered' }), readAccount({ id: 'savings', accountNumber: '77' })],
  posAccounts: [readAccount({ id: 'terminal', accountNumber: '77' })],
};

test.each([
  ['cash withdrawal', 'savings', 'till'],
  ['bank deposit', 'savings', 'savings'],
  ['pos deposit', 'terminal', 'terminal'],
  ['pos deposit', 'savings', undefined],
  ['bank deposit', '', undefined],
  ['debt deposit', '', undefined],
  ['credit', 'savings', undefined],
])('"%s" with the choice "%s" means %s', (type, chosenId, id) => {
  expect(findAccount(summary, kindOfPayment(type), chosenId)?.id).toBe(id);
});

test('an account is short from one cent on, and so is none', () => {
  expect(isShort(summary.cash, 0.1 + 0.2)).toBe(false);
  expect(isShort(summary.cash, 0.31)).toBe(true);
  expect(isShort(undefined, 0)).toBe(true);
});
