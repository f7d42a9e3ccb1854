/** @jest-environment node */
import { sum } from './ledgers';
import { type RunningService, startService } from './service';
import { testing, userOf } from './testing/testing';

let service: RunningService;
let tests: ReturnType<typeof testing>;
beforeAll(async () => {
  service = await startService();
  tests = testing(service.url);
});
afterAll(() => service.stop());

test('the demo business: stock, money and credit agree with the records behind them', () => {
  expect.hasAssertions();
  const [demo] = service.world.businesses.values();
  for (const place of demo ? [demo.main, ...demo.branches.values()] : []) {
    const sold = [...place.sales.values()].flatMap((sale) => sale.salesList);
    for (const { id } of place.products.values()) {
      expect(sum(place.stock.of(id), (entry) => (entry.type === 'sale' ? -entry.quantity : 0))).toBeCloseTo(
        sum(sold, ({ product }) => (product.id === id ? product.quantity : 0)),
      );
      expect(
        Math.min(...[...place.facilities.keys()].map((facility) => place.stock.quantity(id, facility))),
      ).toBeGreaterThanOrEqual(0);
    }
    const owed = sum(place.sales.values(), (sale) => sale.outstandingAmount);
    for (const account of place.accounts.values()) {
      const balance = place.money.balance(account.id);
      expect(balance).toBeGreaterThanOrEqual(0);
      if (account.kind === 'debt') expect(balance).toBeCloseTo(owed);
    }
  }
});

test.each(['today', 'week', 'month', 'year'])(
  'the demo admin has sold something in the period "%s"',
  async (period) => {
    const [demo] = service.world.businesses.values();
    const ask = await tests.as({ email: 'admin@demo.shop', password: 'Demo1234' });
    const { body: token } = await ask('GET', '/api/verify-token');
    const { body } = await ask(
      'GET',
      `/api/tenants/${demo?.id}/users/${token.userId}/dashboard-stats?period=${period}`,
    );
    expect(body.data.sales.revenue).toBeGreaterThan(0);
    expect(body.data.organization.totalRevenue).toBeGreaterThan(body.data.sales.revenue);
  },
);

test('a sale moves the seller’s figures, the stock and the cash; one beyond the stock moves nothing', async () => {
  const shop = await tests.createBusiness();
  const seller = userOf(shop, 'attendant');
  const ask = await tests.as(seller);
  const tenant = `/api/tenants/${shop.tenantId}`;
  const figures = async () => {
    const { body: cash } = await ask('GET', `${tenant}/cash`);
    const { body: cola } = await ask('GET', `${tenant}/products?searchTerm=cola 1.5`);
    const { body: stats } = await ask('GET', `${tenant}/users/${seller.id}/dashboard-stats?period=today`);
    const [product] = cola.data;
    return {
      id: product.id,
      stock: product.totalQuantity,
      cash: cash.balance,
      revenue: stats.data.sales.revenue,
    };
  };
  const before = await figures();
  const sale = await tests.recordSale({
    email: seller.email,
    lines: [{ productId: before.id, quantity: 2 }],
  });
  const after = {
    ...before,
    stock: before.stock - 2,
    cash: before.cash + sale.totalAmount,
    revenue: sale.totalAmount,
  };
  expect(await figures()).toEqual(after);

  const tooMuch = tests.recordSale({
    email: seller.email,
    lines: [{ productId: before.id, quantity: 1000 }],
  });
  await expect(tooMuch).rejects.toThrow('Not enough stock of Cola 1.5 L');
  expect(await figures()).toEqual(after);
});
