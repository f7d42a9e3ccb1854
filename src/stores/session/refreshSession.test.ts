import type { TenantUser } from '@/domain/session/session';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { secureStorage } from '@/services/core/secureStorage';
import { useOverlays } from '@/stores/ui/overlays';
import { type TestBusiness, testing, userOf } from '../../../local-service/testing/testing';
import { refreshSession } from './refreshSession';
import { useAuthStore } from './useAuthStore';

const service = testing(API_CONFIG.BASE_URL);
const session = () => useAuthStore.getState();
const role = () => session().user?.tenantUserRole;

let business: TestBusiness;

beforeEach(async () => {
  business = await service.createBusiness({ branch: false, products: 1 });
});
afterEach(() => session().logout());

async function signIn() {
  const { email, password } = userOf(business, 'manager');
  await session().login(email, password);
}

/** As done by an administrator on another phone. */
async function demote() {
  const [admin, manager] = [userOf(business, 'admin'), userOf(business, 'manager')];
  const ask = await service.as(admin);
  const path = `/api/tenants/${business.tenantId}/admin-user/${admin.id}/updateUsers/${manager.id}`;
  const { status } = await ask('PUT', path, { tenantUserRole: 'attendant' });
  expect(status).toBe(200);
}

const failTenant = (fault: object) =>
  service.addFault({ tenantId: business.tenantId, path: `tenants/${business.tenantId}$`, ...fault } as never);

test('a business record that was refused at the sign-in can be done without, until it comes', async () => {
  await failTenant({ kind: 'refuse', status: 403 });
  await signIn();
  expect(session().tenant?.standIn).toBe('refused');
  await failTenant({ kind: 'lost before' });
  await refreshSession();
  expect(session().tenant?.standIn).toBe('missing');
  session().sellWithoutTax();
  await failTenant({ kind: 'lost before' });
  await refreshSession();
  expect(session().tenant?.standIn).toBe('accepted');
  await refreshSession();
  expect(session().tenant).toMatchObject({ currency: business.tenant.currency, taxPercentile: 7.5 });
  expect(session().tenant?.standIn).toBeUndefined();
});

test('another role and tax rate count at once, but not while something is open', async () => {
  await signIn();
  await demote();
  await failTenant({ kind: 'refuse', status: 200, body: { ...business.tenant, taxPercentile: 10 } });
  useOverlays.setState({ layers: [{ id: Symbol('sheet'), depth: 1 }] });
  const reading = refreshSession();
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(role()).toBe('manager');
  expect(session().tenant?.taxPercentile).toBe(7.5);

  // On a slow connection, the next sale starts another refresh before this one has ended.
  await failTenant({ kind: 'delay', ms: 500 });
  const next = refreshSession();
  useOverlays.setState({ layers: [] });
  await reading;
  expect(role()).toBe('attendant');
  expect(session().tenant?.taxPercentile).toBe(10);
  await next;
});

test('a reading that brings nothing new replaces nothing', async () => {
  await signIn();
  const { user, tenant } = session();
  await refreshSession();
  expect(session().user).toBe(user);
  expect(session().tenant).toBe(tenant);
});

test('a user who has just signed in in another tab stays stored', async () => {
  await signIn();
  const newer = userOf(business, 'attendant');
  await secureStorage.setSession('newer', newer, 'main');
  await refreshSession();
  expect(await secureStorage.getUser()).toMatchObject({ id: newer.id });
});

test('a failed reading changes nothing', async () => {
  await signIn();
  const before = session();
  const stop = await service.addFault({ tenantId: business.tenantId, kind: 'lost before', share: 1 });
  await refreshSession();
  await stop();
  expect(session()).toEqual(before);
});

test.each([
  ['moves whoever was moved there', { isSubLocation: false }, 'main'],
  ['moves nobody without saying where they work', {}, 'sub'],
  ['moves nobody without naming the branch', { isSubLocation: true, subLocationId: null }, 'sub'],
])('a token check of the main location %s', async (_case, verdict, userType) => {
  business = await service.createBusiness({ products: 0 });
  const { email, password, id, subLocationId } = userOf(business, 'manager', 'branch');
  await session().login(email, password);
  const answer = (path: string, body: object) =>
    service.addFault({ email, path, kind: 'refuse', status: 200, body, share: 1 });
  await answer('verify-token', { success: true, userId: id, tenantId: business.tenantId, ...verdict });
  // The main location's record has no branch, and a branch's may lack it, too.
  await answer(`tenantUsers/${id}$`, { id, tenantId: business.tenantId, email });
  const isMain = userType === 'main';
  if (isMain) await answer(`tenants/${business.tenantId}$`, business.tenant);

  const reading = refreshSession();
  // A profile saved in the meantime still has the former place.
  session().updateUser({ ...(session().user as TenantUser), phone: '0801' });
  await reading;
  expect(session()).toMatchObject({ userType, tenant: { tenantType: isMain ? 'Main' : 'Branch' } });
  expect(session().user?.phone).toBe('0801');
  expect(session().user?.subLocationId).toBe(isMain ? undefined : subLocationId);
  expect(session().user?.subLocationName === undefined).toBe(isMain);
});
