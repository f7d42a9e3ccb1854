/** @jest-environment node */
import { sum } from '../../ledgers';
import { testing, userOf } from '../../testing/testing';
import { testShop } from '../../testing/testShop';

test('cash flow tells growth from withdrawals, and knows the assets’ value at the period’s end', async () => {
  const { tests, shop, user } = await testShop('accountant');
  const at = (day: number) => new Date(2024, 2, day, 12).toISOString();
  const history = [
    { adjustment_type: 'increase', amount: 200, at: at(2) },
    { adjustment_type: 'depreciation', amount: 50, at: at(3) },
    { adjustment_type: 'decrease', amount: 300, reference_number: 'WITHDRAWAL_1', at: at(3) },
    { adjustment_type: 'increase', amount: 7, at: at(4) },
  ] as const;
  await tests.addAssets(user.email, [
    { name: 'Fund', initial_value: 1000, at: at(1), history: [...history] },
    { name: 'Bought later', initial_value: 5 },
  ]);
  const ask = await tests.as(user);
  const range = `/api/finance/cash-flow/${shop.tenantId}?period=custom&startDate=2024-03-01&endDate=`;
  expect((await ask('GET', `${range}2024-03-03`)).body.data).toMatchObject({
    summary: { totalAssetGrowth: 150, totalAssetWithdrawals: 300, totalAssetCurrentValue: 850 },
    monthlyData: [
      { label: 'Mar 1', total: 0, assetCurrentValue: 1000 },
      { label: 'Mar 2', total: 200, assetCurrentValue: 1200 },
      { label: 'Mar 3', total: -50, assetCurrentValue: 850 },
    ],
  });
  for (const end of ['2024-02-29', '2024-04-31', 'soon']) {
    expect((await ask('GET', range + end)).status).toBe(400);
  }
});

test.each(['day', 'week', 'month', 'quarter', 'year'])(
  'the demo’s cash flow of the %s: the points add up to the summary',
  async (period) => {
    const tests = testing(process.env.EXPO_PUBLIC_SERVICE_URL ?? '');
    const ask = await tests.as({ email: 'admin@demo.shop', password: 'Demo1234' });
    const { body: token } = await ask('GET', '/api/verify-token');
    const { body } = await ask('GET', `/api/finance/cash-flow/${token.tenantId}?period=${period}`);
    const { summary, monthlyData } = body.data;
    expect(summary.totalSales).toBeGreaterThan(0);
    expect(sum(monthlyData, (point: { total: number }) => point.total)).toBe(summary.totalCashInflow);
  },
);

test('a branch’s records are its own, and the figures are the office’s', async () => {
  const { tests, shop, user } = await testShop('manager', 'branch');
  const history = [{ adjustment_type: 'increase' as const, amount: 5 }];
  const [asset] = await tests.addAssets(user.email, [{ name: 'Van', initial_value: 10, history }]);
  await tests.addLiabilities(user.email, [{ name: 'Loan', initial_amount: 10, history: [{ amount: 1 }] }]);
  const [expense] = await tests.recordExpenses(user.email, [{ type: 'Rent', amount: 1 }]);
  const [main, flow] = [`/api/tenants/${shop.tenantId}`, `/api/finance/cash-flow/${shop.tenantId}/summary`];
  const ofBranch = `${flow}?subLocationId=${user.subLocationId}`;

  const asAdmin = await tests.as(userOf(shop, 'admin'));
  for (const list of ['assets', 'assets/history', 'liabilities', 'history/liabilities', 'expenses']) {
    expect((await asAdmin('GET', `${main}/${list}`)).body.total).toBe(0);
  }
  expect((await asAdmin('DELETE', `${main}/assets/${asset?.id}`)).status).toBe(404);
  expect((await asAdmin('GET', flow)).body.data.totalCashInflow).toBe(0);
  expect((await asAdmin('GET', ofBranch)).body.data.totalCashInflow).toBe(5);
  expect((await (await tests.as(user))('GET', flow)).body.data.totalCashInflow).toBe(5);

  const asAccountant = await tests.as(userOf(shop, 'accountant'));
  const asAttendant = await tests.as(userOf(shop, 'attendant', 'branch'));
  const branch = `${main}/sub-location/${user.subLocationId}`;
  const answers = await Promise.all([
    asAccountant('GET', ofBranch),
    asAttendant('GET', ofBranch),
    asAttendant('GET', `${branch}/assets`),
    asAttendant('POST', `${branch}/liabilities/new`, {}),
    asAttendant('PUT', `${branch}/expense-types/${expense?.expenseTypeId}`, { name: 'Mine' }),
    asAttendant('GET', `${branch}/liabilities`),
  ]);
  expect(answers.map(({ status }) => status)).toEqual([403, 403, 403, 403, 403, 200]);
});
