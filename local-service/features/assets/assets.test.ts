/** @jest-environment node */
import { testShop } from '../../testing/testShop';

const plan = (linked_account_id: string, contribution_amount: number) =>
  ({
    name: 'Savings',
    initial_value: 1000,
    is_auto_contribute: true,
    contribution_frequency: 'monthly',
    linked_account_id,
    contribution_amount,
  }) as const;

test('only a contribution that is not a manual one moves money; a refused one and an edit leave the value', async () => {
  const { ask, balances, bank } = await testShop('accountant');
  const before = await balances();
  const sent = { ...plan(bank.id, 50), current_value: 1000 };
  const { body: asset } = await ask('POST', '/assets/new', { ...sent, purchase_price: 900 });
  const statuses = [];
  for (const change of [
    { adjustment_type: 'contribution', amount: 200, isManualContribution: true },
    { adjustment_type: 'contribution', amount: 50, isManualContribution: false },
    { adjustment_type: 'contribution', amount: 1e6, isManualContribution: false },
    { adjustment_type: 'increase', amount: 0 },
    { adjustment_type: 'decrease', amount: 1300, reference_number: 'WITHDRAWAL_1' },
  ]) {
    statuses.push(
      (await ask('PATCH', `/assets/${asset.id}/adjust`, { description: 'Why', ...change })).status,
    );
  }
  expect(statuses).toEqual([200, 200, 400, 400, 200]);

  const { body: edited } = await ask('PUT', `/assets/${asset.id}`, sent);
  expect(edited).toMatchObject({ current_value: -50, next_contribution_date: asset.next_contribution_date });
  expect(edited.purchase_price).toBeUndefined();
  expect(await balances()).toEqual({ ...before, bank: before.bank - 50 });
  expect((await ask('GET', `/assets/history?assetId=${asset.id}`)).body.data).toMatchObject([
    { old_value: 1250, new_value: -50 },
    { old_value: 1200, new_value: 1250 },
    { old_value: 1000, new_value: 1200, fName: 'Alice' },
  ]);
  expect((await ask('GET', `/assets/${asset.id}/contributions`)).body.pagination.total).toBe(2);
});

test('a due contribution is made once, and one that the account is short of is noted once a day', async () => {
  const { tests, user, ask, balances, bank } = await testShop('admin');
  const before = await balances();
  const at = new Date(2025, 0, 31, 12).toISOString();
  const [paid, short] = await tests.addAssets(user.email, [
    { ...plan(bank.id, 100), at },
    { ...plan(bank.id, 1e6), at },
    { ...plan(bank.id, 30), status: 'sold', at },
  ]);
  expect(paid?.next_contribution_date).toBe('2025-02-28');
  for (const day of [27, 28, 28, 29]) {
    await tests.runContributions(user.email, new Date(2025, 1, day, 12).toISOString());
  }

  expect((await ask('GET', '/assets')).body.data).toMatchObject([
    { status: 'sold', current_value: 1000 },
    { current_value: 1000, last_contribution_date: null, next_contribution_date: '2025-02-28' },
    { current_value: 1100, last_contribution_date: '2025-02-28', next_contribution_date: '2025-03-28' },
  ]);
  expect(await balances()).toEqual({ ...before, bank: before.bank - 100 });
  const failure = { error_message: `Not enough money in ${bank.name}`, fName: '' };
  expect((await ask('GET', `/assets/${short?.id}/contributions`)).body.data).toMatchObject([
    failure,
    failure,
  ]);
});
