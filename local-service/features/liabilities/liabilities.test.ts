/** @jest-environment node */
import { testShop } from '../../testing/testShop';

const LOAN = { name: 'Loan', liability_type: 'bank_loan', initial_amount: 5000, remaining_amount: 5000 };

test('payments and adjustments move what is owed, the status and the right account; refusals nothing', async () => {
  const { ask, balances, bank } = await testShop('manager', 'branch');
  const before = await balances();
  const { body: loan } = await ask('POST', '/liabilities/new', LOAN);
  const fromBank = { paymentMethod: 'bank withdrawal', accountNumber: bank.accountNumber };
  const steps = [
    [{ amount: 1000, ...fromBank }, 200, 4000, 'partially_paid'],
    [{ amount: 4000.01, ...fromBank }, 400, 4000, 'partially_paid'],
    [{ amount: 10, ...fromBank, accountNumber: 'unknown' }, 404, 4000, 'partially_paid'],
    [{ amount: 300, paymentMethod: 'cash withdrawal' }, 400, 4000, 'partially_paid'],
    [{ amount: 1100, ...fromBank, paymentType: 'adjustment' }, 200, 5100, 'unpaid'],
    [{ amount: 100, paymentMethod: 'cash withdrawal' }, 200, 5000, 'unpaid'],
    [{ amount: 5000, paymentMethod: 'transfer' }, 200, 0, 'paid'],
  ] as const;
  for (const [change, answered, remaining_amount, status] of steps) {
    const answer = await ask('PUT', `/liabilities/${loan.id}/adjust`, { paymentType: 'payment', ...change });
    expect(answer.status).toBe(answered);
    expect((await ask('GET', '/liabilities')).body.data).toMatchObject([{ remaining_amount, status }]);
  }
  expect(await balances()).toEqual({ cash: before.cash - 100, bank: before.bank - 1000 });
  const { body: history } = await ask('GET', '/history/liabilities?paymentType=payment');
  expect(history.data).toMatchObject([
    { amount: 5000 },
    { amount: 100 },
    { amount: 1000, accountId: bank.id },
  ]);
  const corrected = { ...LOAN, initial_amount: 5100, remaining_amount: 100 };
  expect((await ask('PUT', `/liabilities/${loan.id}`, corrected)).body).toMatchObject({
    remaining_amount: 100,
    paid_amount: 5000,
  });
  expect((await ask('DELETE', `/liabilities/${loan.id}/delete`)).status).toBe(200);
});

test('a tax liability can be paid, but not created, changed or deleted', async () => {
  const { tests, user, ask } = await testShop('admin');
  const tax = { name: 'Tax', liability_type: 'tax', initial_amount: 90 } as const;
  const [{ id } = { id: '' }] = await tests.addLiabilities(user.email, [tax]);
  const answers = await Promise.all([
    ask('PUT', `/liabilities/${id}/adjust`, { paymentType: 'payment', paymentMethod: 'transfer', amount: 9 }),
    ask('POST', '/liabilities/new', { ...tax, remaining_amount: 90 }),
    ask('PUT', `/liabilities/${id}`, LOAN),
    ask('DELETE', `/liabilities/${id}`),
  ]);
  expect(answers.map(({ status }) => status)).toEqual([200, 400, 400, 400]);
});
