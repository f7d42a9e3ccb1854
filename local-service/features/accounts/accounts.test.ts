/** @jest-environment node */
import { userOf } from '../../testing/testing';
import { testShop } from '../../testing/testShop';

test('a history chains in the order of time, back-dated entries too, and a link finds its transaction', async () => {
  const { tests, shop, user, ask, send } = await testShop('accountant');
  const { tenantId } = shop;
  const { accountId } = (await ask('POST', '/banks/create', { name: 'Second', accountNumber: '42' })).body;
  await send('POST', '/api/tenants/bank/deposit', { tenantId, accountId, amount: 1250.5 });
  await send('POST', '/api/tenants/bank/withdrawal', { tenantId, accountId, amount: 0.1 + 0.2 });
  await tests.deposit({
    email: user.email,
    accountId,
    amount: 10,
    at: new Date(2024, 2, 31, 23).toISOString(),
  });

  const history = `/api/tenants/bank/history?tenantId=${tenantId}&accountId=${accountId}`;
  const { data } = (await send('GET', history)).body;
  expect(data).toMatchObject([
    { transactionType: 'withdrawal', amount: 0.3, previousBalance: 1260.5, newBalance: 1260.2 },
    { transactionType: 'deposit', amount: 1250.5, previousBalance: 10, newBalance: 1260.5 },
    { previousBalance: 0, newBalance: 10 },
  ]);
  expect((await send('GET', `${history}&startDate=2024-03-01&endDate=2024-03-31`)).body.total).toBe(1);
  expect((await send('GET', `/api/tenants/transactions/${data[1].id}?tenantId=${tenantId}`)).body).toEqual(
    data[1],
  );
});

test('a branch moves its own money only, and what is refused books nothing', async () => {
  const { tests, shop, user, ask, send, balances, bank } = await testShop('manager', 'branch');
  const here = { tenantId: shop.tenantId, subLocationId: user.subLocationId, amount: 50 };
  const both = () => Promise.all([userOf(shop, 'admin'), user].map(({ email }) => tests.records(email)));
  const before = await both();
  const [mainCash, cash] = before.map(({ accounts }) => accounts[0]?.id);
  const stranger = await tests.createBusiness({ empty: true });
  const transfer = { ...here, sourceAccountId: cash, destinationAccountId: bank.id };

  for (const [status, path, body] of [
    [400, `/api/cash-accounts/${cash}/withdraw`, { ...here, amount: 250.01 }],
    [400, `/api/cash-accounts/${cash}/deposit`, { ...here, amount: -1 }],
    [404, `/api/pos-accounts/${bank.id}/deposit`, here],
    [404, `/api/cash-accounts/${mainCash}/deposit`, here],
    [403, '/api/tenants/cash/deposit', { ...here, accountId: mainCash }],
    [403, `/api/cash-accounts/${cash}/deposit`, { ...here, tenantId: stranger.tenantId }],
    [404, '/api/transfers', { ...transfer, destinationAccountId: mainCash }],
    [400, '/api/transfers', { ...transfer, amount: 251 }],
  ] as const) {
    expect([path, (await send('POST', path, body)).status]).toEqual([path, status]);
  }
  expect((await ask('DELETE', `/banks/delete/${bank.id}`)).body.message).toBe('City Bank still holds money');
  expect(await both()).toEqual(before);

  await send('POST', '/api/transfers', transfer);
  await send('POST', `/api/bank-accounts/${bank.id}/withdraw`, { ...here, amount: 20 });
  expect((await send('POST', '/api/cash-accounts/transfer/deposit', here)).status).toBe(200);
  expect(await balances()).toEqual({ cash: 200, bank: 12_030 });
  expect((await both())[0]).toEqual(before[0]);
});
