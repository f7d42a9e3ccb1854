/** @jest-environment node */
import { type TestBusiness, testing, userOf } from '../testing/testing';

const serviceUrl = process.env.EXPO_PUBLIC_SERVICE_URL ?? '';
const tests = testing(serviceUrl);
let shop: TestBusiness;
beforeAll(async () => {
  shop = await tests.createBusiness();
});

test('a session opens at sign-in and ends at sign-out', async () => {
  const ask = await tests.as(userOf(shop, 'attendant', 'branch'));
  expect(await ask('GET', '/api/verify-token')).toMatchObject({
    status: 200,
    body: { success: true, isSubLocation: true, subLocationId: shop.branch?.subLocationId },
  });
  await ask('POST', '/api/auth/logout');
  expect((await ask('GET', '/api/verify-token')).status).toBe(401);
});

test('a request without a token is refused', async () => {
  const response = await fetch(`${serviceUrl}/api/tenants/${shop.tenantId}/products`);
  expect(response.status).toBe(401);
});

test.each([
  ['admin', 'main', 'main', 200],
  ['admin', 'main', 'branch', 200],
  ['attendant', 'main', 'branch', 403],
  ['admin', 'branch', 'branch', 200],
  ['admin', 'branch', 'main', 403],
  ['admin', 'main', 'other', 403],
] as const)('the %s of %s asking for the products of %s gets %i', async (role, where, place, status) => {
  const other = await tests.createBusiness({ empty: true });
  const paths = {
    main: `/api/tenants/${shop.tenantId}/products`,
    branch: `/api/tenants/${shop.tenantId}/sub-location/${shop.branch?.subLocationId}/products`,
    other: `/api/tenants/${other.tenantId}/products`,
  };
  const ask = await tests.as(userOf(shop, role, where));
  expect((await ask('GET', paths[place])).status).toBe(status);
});

test('a browser page of another address may ask, with its own address named', async () => {
  const response = await fetch(`${serviceUrl}/api/verify-token`, {
    method: 'OPTIONS',
    headers: { Origin: 'http://app.test', 'Access-Control-Request-Headers': 'authorization' },
  });
  expect(response.headers.get('access-control-allow-origin')).toBe('http://app.test');
  expect(response.headers.get('access-control-allow-headers')).toContain('Authorization');
});

test.each([
  ['main', '/api/users/password-reset', '/api/tenantUsers/password/change'],
  ['branch', '/api/sub-location/users/password-reset', '/api/sub/users/password/change'],
] as const)(
  'a forgotten password of a %s user is replaced through the mailed link, once',
  async (where, mail, change) => {
    const user = userOf(shop, 'manager', where);
    const post = (path: string, body: unknown) =>
      fetch(serviceUrl + path, { method: 'POST', body: JSON.stringify(body) });
    await post(`${mail}/${encodeURIComponent(user.email)}`, {});
    const { link } = await tests.lastMail(user.email);
    const token = new URLSearchParams(link.split('?')[1]).get('token');
    const reset = (newPassword: string) =>
      post(change, { userEmail: user.email, newPassword, resetToken: token });

    expect((await reset('tooweak')).status).toBe(400);
    expect((await reset('Better2345')).status).toBe(200);
    expect((await reset('Again34567')).status).toBe(400);
    await expect(tests.as(user)).rejects.toThrow('Invalid email or password');
    await tests.as({ ...user, password: 'Better2345' });
  },
);
