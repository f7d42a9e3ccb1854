/** @jest-environment node */
import type { Method } from '../../http/request';
import { sum, toCents } from '../../ledgers';
import { type RunningService, startService } from '../../service';
import { testing, userOf } from '../../testing/testing';
import type { Role } from '../session/records';
import { deliveredItems } from '../supplies/deliveries';
import { type GoodsLine, movesOf } from './goods';
import { takenOut } from './stock';

let service: RunningService;
let tests: ReturnType<typeof testing>;
beforeAll(async () => {
  service = await startService();
  tests = testing(service.url);
});
afterAll(() => service.stop());

/** A shop with 30 pieces of tea, 250.00 in cash, and one record of each kind, which leave 20 pieces. */
async function openShop() {
  const shop = await tests.createBusiness({ products: 0 });
  const { email } = userOf(shop, 'admin');
  const { id: productId } = await tests.addCartons({ email, name: 'Tea', stock: 30 });
  const tea = (quantity: number) => ({ email, lines: [{ productId, quantity }] });
  const [facilityId = '', storeRoom = ''] = shop.facilities.map(({ id }) => id);
  const order = await tests.orderSupply(tea(120));
  const damage = await tests.recordDamage(tea(4));
  const { supplyReturn, creditNote } = await tests.returnGoods({ ...tea(6), forCredit: true });
  const as = async (role: Role, where: 'main' | 'branch' = 'main') => {
    const ask = await tests.as(userOf(shop, role, where));
    return (method: Method, path: string, body?: unknown) =>
      ask(method, `/api/tenants/${shop.tenantId}${path}`, body);
  };
  const list = (...quantities: number[]) =>
    quantities.map((quantity) => ({
      product: { id: productId, name: 'Tea', quantity, costPrice: 2, sellingPrice: 3 },
    }));
  const noteId = creditNote?.id ?? '';
  const place = service.world.businesses.get(shop.tenantId)?.main;
  return {
    shop,
    email,
    tea,
    storeRoom,
    order,
    damage,
    supplyReturn,
    noteId,
    as,
    list,
    ask: await as('admin'),
    sent: { facilityId, supplierId: order.supplierId, totalAmount: 0, amount: 0 },
    delivery: (...quantities: number[]) => ({
      deliveredItems: quantities.map((quantity) => ({ productId, facilityId, quantity })),
    }),
    /** A cash order for 240.00 that uses this much of the credit note of 12.00. */
    withNote: (appliedAmount: number) => ({
      ...order,
      paymentType: 'cash withdrawal',
      amount: 240 - appliedAmount,
      creditNotes: [{ creditNoteId: noteId, appliedAmount }],
    }),
    note: () => place?.creditNotes.get(noteId),
    /** All data of the place, including ledgers. */
    everything: () => JSON.stringify(place, (_, value) => (value instanceof Map ? [...value] : value)),
  };
}

type Shop = Awaited<ReturnType<typeof openShop>>;
type Request = (shop: Shop) => [Method, string, unknown?];

test.each<[string, Request]>([
  [
    'Not enough stock',
    (s) => ['POST', '/stockAdjustment/decrease', { ...s.sent, adjustedList: s.list(5, -26) }],
  ],
  ['cannot be 0', (s) => ['POST', '/stockAdjustment/increase', { ...s.sent, adjustedList: s.list(5, 0) }]],
  ['Not enough stock', (s) => ['POST', '/damage', { ...s.sent, damageList: s.list(11, 10) }]],
  ['cannot be -1', (s) => ['POST', '/promo', { ...s.sent, promoList: s.list(-1) }]],
  ['Not enough stock', (s) => ['POST', '/returns/create', { ...s.supplyReturn, facilityId: s.storeRoom }]],
  ['only 12.00 left', (s) => ['POST', '/create/supply', s.withNote(12.01)]],
  ['do not add up', (s) => ['POST', '/create/supply', { ...s.withNote(12), amount: 240 }]],
  [
    'Not enough money',
    (s) => [
      'POST',
      '/create/supply',
      { ...s.withNote(12), paymentType: 'pos withdrawal', accountNumber: 'T-20418' },
    ],
  ],
  ['than is outstanding', (s) => ['POST', `/supplies/${s.order.id}/partial-delivery`, s.delivery(100, 21)]],
  [
    'Nothing has been paid',
    (s) => ['PUT', `/supplies/${s.order.id}/cancel`, { cancelReason: 'Late', refundToAccount: true }],
  ],
])('refused with "%s", and nothing is booked (%#)', async (message, request) => {
  const shop = await openShop();
  const before = shop.everything();
  expect((await shop.ask(...request(shop))).body.message).toContain(message);
  expect(shop.everything()).toBe(before);
});

const resupplied = { status: 'resupplied' };

test.each<[string, Request]>([
  ['a damage’s re-supply', (s) => ['PUT', `/damages/${s.damage.id}/status`, resupplied]],
  [
    'a return’s re-supply',
    (s) => ['PUT', `/returns/${s.supplyReturn.id}/status`, { ...resupplied, returnItem: s.supplyReturn }],
  ],
  ['a whole delivery', (s) => ['POST', `/supplies/${s.order.id}/partial-delivery`, s.delivery(120)]],
  ['a payment', (s) => ['PUT', `/supplies/${s.order.id}/payment-type`, { paymentType: 'cash withdrawal' }]],
  ['a cancellation', (s) => ['PUT', `/supplies/${s.order.id}/cancel`, { cancelReason: 'Late' }]],
  ['the end of a note', (s) => ['PATCH', `/credit-notes/${s.noteId}/status`, { status: 'used' }]],
])('%s is booked once', async (_, request) => {
  const shop = await openShop();
  expect((await shop.ask(...request(shop))).status).toBe(200);
  const booked = shop.everything();
  expect((await shop.ask(...request(shop))).status).toBe(409);
  expect(shop.everything()).toBe(booked);
});

test('a cancellation with a refund gives back stock, money and credit, but not goods that have gone', async () => {
  const { ask, email, tea, withNote, delivery, note } = await openShop();
  const before = await tests.books(email);
  const { body: order } = await ask('POST', '/create/supply', withNote(12));
  await ask('POST', `/supplies/${order.id}/partial-delivery`, delivery(48));
  expect(note()).toMatchObject({ status: 'used', availableBalance: 0, usedAmount: 12 });
  expect((await tests.books(email)).money.Cash).toBe(22);

  const cancel = () =>
    ask('PUT', `/supplies/${order.id}/cancel`, { cancelReason: 'Late', refundToAccount: true });
  await tests.adjustStock(tea(-21));
  expect((await cancel()).body.message).toContain('Not enough stock');
  await tests.adjustStock(tea(21));
  await cancel();
  expect(await tests.books(email)).toEqual(before);
  expect(note()).toMatchObject({ status: 'active', availableBalance: 12, usedAmount: 0 });
});

test('a note serves its own supplier only, and only through its last day', async () => {
  const { ask, tea, withNote } = await openShop();
  const { body: suppliers } = await ask('GET', '/suppliers');
  const elsewhere = await ask('POST', '/create/supply', {
    ...withNote(12),
    supplierId: suppliers.data[0].id,
  });
  expect(elsewhere.body.message).toContain('another supplier');

  const { creditNote } = await tests.returnGoods({ ...tea(1), forCredit: true, noteExpiry: '2020-01-31' });
  const validation = await ask('POST', '/credit-notes/validate', { creditNoteId: creditNote?.id, amount: 1 });
  expect(validation.body.valid).toBe(false);
  await ask('POST', '/credit-notes/update-expired');
  const { body: summary } = await ask('GET', '/summary/credit-notes');
  expect(summary.data).toMatchObject({
    totalIssued: 14,
    totalAvailable: 12,
    activeNotes: 1,
    expiredNotes: 1,
  });
});

test('a note lowers what is owed for an order, and once settled both outlive their supplier', async () => {
  const { ask, order, noteId } = await openShop();
  await ask('POST', `/credit-notes/${noteId}/apply`, { supplyId: order.id, amount: 5 });
  const remove = async () => (await ask('DELETE', `/remove/supplier/${order.supplierId}`)).status;
  const supplies = async () => (await ask('GET', '/get-supplies')).body.data;
  expect(await supplies()).toMatchObject([{ amount: 235, creditNoteTotal: 5 }]);

  expect(await remove()).toBe(409);
  await ask('PUT', `/supplies/${order.id}/payment-type`, { paymentType: 'cash withdrawal' });
  expect(await remove()).toBe(409);
  await ask('PUT', `/supplies/${order.id}/status`, { status: 'returned' });
  expect(await remove()).toBe(409);
  await ask('PATCH', `/credit-notes/${noteId}/status`, { status: 'cancelled' });
  expect(await remove()).toBe(200);
  expect((await ask('GET', `/suppliers/${order.supplierId}`)).status).toBe(404);
  expect(await supplies()).toMatchObject([{ id: order.id, amount: 235 }]);
  expect((await ask('GET', `/credit-notes/${noteId}/transactions`)).body.data).toMatchObject([
    { transactionType: 'adjustment', newBalance: 0 },
    { transactionType: 'application', supplyId: order.id, previousBalance: 12, newBalance: 7 },
    { transactionType: 'creation', newBalance: 12 },
  ]);
});

test('an adjustment moves the stock by its lines’ signs, and is listed as it was sent', async () => {
  const { ask, email, sent, list } = await openShop();
  const adjustment = {
    ...sent,
    adjustedList: list(24, -3),
    timeStamp: '2020-03-10T12:00:00.000Z',
    shelf: 'A',
  };
  await ask('POST', '/stockAdjustment/decrease', adjustment);
  expect((await tests.books(email)).stock.Tea).toEqual({ 'Front Shop': 41 });
  const listed = async (endDate: string) => (await ask('GET', `/stockAdjustments?endDate=${endDate}`)).body;
  expect(await listed('2020-03-11')).toMatchObject({ data: [adjustment], pagination: { total: 1 } });
  expect(await listed('2020-03-09')).toMatchObject({ data: [] });
});

test('a branch sees none of the main location’s records, and each role changes only what it may', async () => {
  const { shop, as, order, damage, noteId } = await openShop();
  const branch = await as('manager', 'branch');
  const [here, hereToo] = ['sub-location', 'sub-locations'].map(
    (word) => `/${word}/${shop.branch?.subLocationId}`,
  );
  expect((await branch('GET', `${here}/damages`)).body.total).toBe(0);
  const [accountant, storekeeper] = [await as('accountant'), await as('storekeeper')];
  const answers = await Promise.all([
    branch('GET', `${here}/damages/${damage.id}`),
    branch('GET', `${hereToo}/credit-notes/${noteId}`),
    branch('PUT', `${here}/supplies/${order.id}/cancel`, { cancelReason: 'Late' }),
    accountant('POST', '/create/supply', order),
    accountant('DELETE', `/remove/supplier/${order.supplierId}`),
    storekeeper('PATCH', `/credit-notes/${noteId}/status`, { status: 'used' }),
    storekeeper('PUT', `/damages/${damage.id}/status`, resupplied),
  ]);
  expect(answers.map(({ status }) => status)).toEqual([404, 404, 404, 403, 403, 403, 200]);
});

test('the demo business: the ledgers and the notes hold what its records say', () => {
  expect.hasAssertions();
  const [demo] = service.world.businesses.values();
  for (const place of demo ? [demo.main, ...demo.branches.values()] : []) {
    const stock = [...place.products.keys()].flatMap((id) => place.stock.of(id));
    const money = [...place.accounts.keys()].flatMap((id) => place.money.of(id));
    const moved = (id: string) => sum(stock, (entry) => (entry.recordId === id ? entry.quantity : 0));
    const units = (moves: { quantity: number }[]) => sum(moves, (move) => move.quantity);
    const out = (lines: GoodsLine[]) => units(takenOut(movesOf(lines, '')));

    for (const one of place.adjustments.values()) expect(moved(one.id)).toBeCloseTo(-out(one.adjustedList));
    for (const one of place.promos.values()) expect(moved(one.id)).toBe(out(one.promoList));
    for (const one of place.supplyReturns.values()) expect(moved(one.id)).toBe(out(one.returnList));
    for (const one of place.damages.values()) {
      expect(moved(one.id)).toBe(one.status === 'damaged' ? out(one.damageList) : 0);
    }
    for (const one of place.supplies.values()) {
      expect(moved(one.id)).toBe(one.status === 'cancelled' ? 0 : units(deliveredItems(one)));
      const paid = /withdrawal|converted/.test(one.paymentType) ? toCents(one.amount) : 0;
      expect(sum(money, (entry) => (entry.recordId === one.id ? -entry.amount : 0))).toBeCloseTo(paid);
    }
    const notes = [...place.creditNotes.values()];
    const standing = [...place.supplies.values()].filter((supply) => supply.status !== 'cancelled');
    expect(sum(notes, (note) => note.usedAmount)).toBeCloseTo(
      sum(standing, (one) => one.creditNoteTotal ?? 0),
    );
    expect(new Set(notes.map((note) => note.status)).size).toBe(4);
  }
});
