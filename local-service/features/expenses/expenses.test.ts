/** @jest-environment node */
import { testShop } from '../../testing/testShop';

test('expenses leave their accounts once, and lists and summary agree on period and type, also after a rename', async () => {
  const { tests, user, ask, balances, bank } = await testShop('accountant');
  const before = await balances();
  const { body: rent } = await ask('POST', '/expense-types', { name: 'Rent', description: '' });
  const paid = { paymentType: 'bank withdrawal', accountNumber: bank.accountNumber };
  await ask('POST', '/expense-entries', { expenseTypeId: rent.id, description: 'May', amount: 300, ...paid });
  const [fuel] = await tests.recordExpenses(user.email, [
    { type: 'Fuel', amount: 60, at: new Date(2024, 2, 31, 23, 59).toISOString() },
    { type: 'Fuel', amount: 40, at: new Date(2024, 3, 1).toISOString() },
  ]);
  await ask('PUT', `/expense-types/${fuel?.expenseTypeId}`, { name: 'Fuel / Oil' });

  expect(await balances()).toEqual({ cash: before.cash - 100, bank: before.bank - 300 });
  expect((await ask('GET', '/expenses/summary')).body).toEqual({
    totalExpenses: 400,
    averageExpense: 133.33,
    largestExpense: 300,
    expenseCount: 3,
    totalByType: { Rent: 300, 'Fuel / Oil': 100 },
    entryCountByType: { Rent: 1, 'Fuel / Oil': 2 },
  });
  const march = 'startDate=2024-03-01&endDate=2024-03-31';
  for (const list of ['/expenses', `/expenses/type/${encodeURIComponent('Fuel / Oil')}`]) {
    const { body } = await ask('GET', `${list}?${march}`);
    expect(body).toMatchObject({ total: 1, data: [{ amount: 60, expenseType: 'Fuel / Oil' }] });
  }
  expect((await ask('DELETE', `/expense-types/${rent.id}`)).status).toBe(409);
  expect((await ask('POST', '/expense-types', { name: ' rENT ' })).status).toBe(409);
});

test.each([
  [{ amount: 0.004 }, 400, 0],
  [{ amount: 250.01 }, 400, 0],
  [{ expenseTypeId: 'unknown' }, 404, 0],
  [{ paymentType: 'pos withdrawal', accountNumber: 'unknown' }, 404, 0],
  [{ date: 'yesterday' }, 400, 0],
  [{ paymentType: 'bank withdrawal', accountNumber: 'at another bank' }, 200, 1],
])('an expense with %j gets %i, is kept %i times and moves no money', async (change, status, kept) => {
  const { ask, balances } = await testShop('attendant');
  const before = await balances();
  const { body: type } = await ask('POST', '/expense-types', { name: 'Rent' });
  const expense = { expenseTypeId: type.id, description: 'May', paymentType: 'cash withdrawal', amount: 10 };
  expect((await ask('POST', '/expense-entries', { ...expense, ...change })).status).toBe(status);
  expect((await ask('GET', '/expenses')).body.total).toBe(kept);
  expect(await balances()).toEqual(before);
});
