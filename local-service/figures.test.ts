/** @jest-environment node */
import { createDemo } from './demo/demo';
import { accountOf } from './features/accounts/money';
import { owedBy } from './features/creditors/debts';
import { dayOf } from './http/lists';
import { sum, toCents } from './ledgers';
import { type RunningService, startService } from './service';
import { testing, userOf } from './testing/testing';
import { createWorld, placesOf } from './world';

let service: RunningService;
let tests: ReturnType<typeof testing>;
beforeAll(async () => {
  service = await startService();
  tests = testing(service.url);
});
afterAll(() => service.stop());

test('the demo business: no stock or balance ever falls below 0, and the ledgers agree with the records', () => {
  const [demo] = service.world.businesses.values();
  const places = demo ? [demo.main, ...demo.branches.values()] : [];
  expect(places).toHaveLength(2);
  for (const place of places) {
    const stock = [...place.products.keys()].flatMap((id) => place.stock.of(id));
    const money = [...place.accounts.keys()].flatMap((id) => place.money.of(id));
    expect(lowest(stock.map((entry) => [entry.productId + entry.facilityId, entry.quantity]))).toBe(0);
    expect(lowest(money.map((entry) => [entry.accountId, entry.amount]))).toBe(0);

    for (const sale of place.sales.values()) {
      const sold = sale.status === 'cancelled' ? 0 : sum(sale.salesList, (line) => line.product.quantity);
      const paid = ['cancelled', 'pending payment'].includes(sale.status) ? 0 : toCents(sale.totalAmount);
      const booked = [
        sum(stock, (entry) => (entry.recordId === sale.id ? -entry.quantity : 0)),
        sum(money, (entry) => (entry.recordId === sale.id ? entry.amount : 0)),
      ];
      expect(booked).toEqual([sold, paid]);
    }
    const owed = sum(place.customers.keys(), (id) => owedBy(place, id));
    expect(owed).toBeGreaterThan(0);
    expect(place.money.balance(accountOf(place, { kind: 'debt' }).id)).toBe(owed);
  }
});

test('the demo business has debts of every kind in every state', async () => {
  const [demo] = service.world.businesses.values();
  const ask = await tests.as({ email: 'admin@demo.shop', password: 'Demo1234' });
  const { body } = await ask('GET', `/api/tenants/${demo?.id}/reports/credit-sales-services?limit=1000`);
  const states = ['sales', 'rendered_services', 'manual_adjustment'].flatMap((source) =>
    ['credit', 'partial', 'paid'].map((status) => expect.objectContaining({ source, status })),
  );
  expect(body.records).toEqual(expect.arrayContaining(states));
});

test.each(['2026-12-31T23:50', '2027-01-01T00:01', '2027-02-28T08:05'])(
  'started at %s, the demo business has a usual day so far, fresh goods and savings that grow',
  (now) => {
    jest.useFakeTimers({ now: new Date(now) });
    const world = createWorld();
    createDemo(world);
    jest.useRealTimers();

    const today = dayOf(new Date(now));
    for (const place of [...world.businesses.values()].flatMap(placesOf)) {
      const takings = new Map<string, number>();
      for (const { timeStamp, totalAmount } of place.sales.values()) {
        const day = dayOf(new Date(timeStamp));
        takings.set(day, (takings.get(day) ?? 0) + totalAmount);
      }
      const { [today]: soFar, ...usual } = Object.fromEntries(takings);
      expect(soFar).toBeGreaterThan(0);
      expect(soFar).toBeLessThanOrEqual(Math.max(...Object.values(usual)));

      const products = [...place.products.values()];
      expect(products.filter(({ expirationDate = today }) => expirationDate < today)).toEqual([]);
      const savings = [...place.assets.values()].filter((asset) => asset.is_auto_contribute);
      expect(savings.map((asset) => asset.last_contribution_date)).not.toContain(null);
    }
  },
);

/** The lowest value that any figure reaches when the changes are applied in order. */
function lowest(changes: [figure: string, change: number][]): number {
  const figures = new Map<string, number>();
  let least = 0;
  for (const [figure, change] of changes) {
    const value = sum([figures.get(figure) ?? 0, change], Number);
    figures.set(figure, value);
    if (value < least) least = value;
  }
  return least;
}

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
