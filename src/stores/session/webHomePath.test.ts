import type { Tenant, TenantUser } from '@/domain/session/session';
import { webHomePath } from './webHomePath';

const mainUser = { id: 1, tenantId: 7 } as TenantUser;
const branchUser = { ...mainUser, type: 'sub', subLocationName: 'Lagos Branch' };
const tenant = (record: Partial<Tenant>) => record as Tenant;

test.each([
  ['the branch by its name', branchUser, tenant({ slug: 'acme' }), '/sub/lagos-branch'],
  ['the branch by its own slug', { ...branchUser, subLocationSlug: 'lagos' }, null, '/sub/lagos'],
  ['a nameless branch', { ...branchUser, subLocationName: '' }, tenant({ slug: 'b1' }), '/sub/b1'],
  ['the business by its slug', mainUser, tenant({ slug: 'acme', name: 'Other' }), '/main/acme'],
  ['its own slug first', { ...mainUser, tenantSlug: 'own' }, tenant({ slug: 'acme' }), '/main/own'],
  ['the business by its name', mainUser, tenant({ name: 'Acme  Stores' }), '/main/acme-stores'],
  ['a name that an address must escape', mainUser, tenant({ name: 'A/B?' }), '/main/a%2Fb%3F'],
  ['the business by its number', mainUser, tenant({ id: 9 }), '/main/9'],
  ['the number that the user has', mainUser, null, '/main/7'],
  ['nothing known', null, null, '/main/unknown'],
])('%s', (_case, user, tenantRecord, address) => {
  expect(webHomePath({ user, tenant: tenantRecord, isSubLocationUser: user?.type === 'sub' })).toBe(address);
});
