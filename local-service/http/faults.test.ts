/** @jest-environment node */

import { testing, userOf } from '../testing/testing';
import type { FaultKind } from './faults';

const tests = testing(process.env.EXPO_PUBLIC_SERVICE_URL ?? '');

async function shopWithFacilities() {
  const shop = await tests.createBusiness({ empty: true });
  const ask = await tests.as(userOf(shop, 'admin'));
  const path = `/api/tenants/${shop.tenantId}/facilities`;
  return {
    tenantId: shop.tenantId,
    list: () => ask('GET', path),
    create: () => ask('POST', path, { name: 'Kiosk', type: 'sales_point' }),
  };
}

test.each<[string, FaultKind, number]>([
  ['an answer lost before the change: nothing has happened', { kind: 'lost before' }, 0],
  ['an answer lost after the change: it has happened', { kind: 'lost after' }, 1],
  ['an answer that is no JSON: the change has happened', { kind: 'garbled answer' }, 1],
  ['a web page in place of the answer: nothing has happened', { kind: 'web page' }, 0],
])('%s', async (_, fault, made) => {
  const { tenantId, list, create } = await shopWithFacilities();
  await tests.addFault({ tenantId, method: 'POST', path: '/facilities', ...fault });
  await expect(create()).rejects.toThrow();
  expect((await list()).body.data).toHaveLength(made);
});

test('a fault hits one business, for as many requests as asked', async () => {
  const [one, other] = [await shopWithFacilities(), await shopWithFacilities()];
  await tests.addFault({ tenantId: one.tenantId, next: 2, kind: 'refuse', status: 503 });
  expect((await other.list()).status).toBe(200);
  const statuses = [await one.list(), await one.list(), await one.list()].map(({ status }) => status);
  expect(statuses).toEqual([503, 503, 200]);
});

test('a fault hits a share of the requests until it is switched off', async () => {
  const { tenantId, list } = await shopWithFacilities();
  const stop = await tests.addFault({ tenantId, share: 0.5, kind: 'refuse', status: 500 });
  const statuses = [await list(), await list(), await list(), await list()].map(({ status }) => status);
  expect(statuses).toEqual([200, 500, 200, 500]);
  await stop();
  expect([(await list()).status, (await list()).status]).toEqual([200, 200]);
});

test('a fault finds a sign-in by its e-mail address', async () => {
  const user = userOf(await tests.createBusiness({ empty: true }), 'admin');
  await tests.addFault({ email: user.email, kind: 'refuse', status: 500, body: { message: 'Out of order' } });
  await expect(tests.as(user)).rejects.toThrow('Out of order');
  await tests.as(user);
});

test('other manners: the same records, with no field, status or page size that is not promised', async () => {
  const shop = await tests.createBusiness({ products: 60 });
  const [admin, seller] = [await tests.as(userOf(shop, 'admin')), await tests.as(userOf(shop, 'attendant'))];
  const main = `/api/tenants/${shop.tenantId}`;
  const { data: products } = (await admin('GET', `${main}/products?limit=60`)).body;
  await tests.addFault({ tenantId: shop.tenantId, share: 1, kind: 'other manners' });

  const { body } = await admin('GET', `${main}/products?limit=60`);
  expect(body).toMatchObject({ success: true, total: 60, limit: 50 });
  expect(products[0]).toHaveProperty('isDeleted', false);
  expect(body.data[0]).not.toHaveProperty('isDeleted');

  const statuses = [
    await admin('GET', `${main}/products/${products[0].id}`),
    await admin('GET', `${main}/stockAdjustments`),
    await admin('GET', `${main}/credits/adjustments`),
    await seller('GET', `${main}/credits/adjustments`),
  ].map(({ status }) => status);
  expect(statuses).toEqual([500, 404, 404, 403]);

  const facility = { name: 'Kiosk', type: 'sales_point' };
  expect((await admin('POST', `${main}/facilities`, facility)).body).toEqual({ success: true });
});
