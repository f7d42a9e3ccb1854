import type { Tenant, TenantUser } from '@/domain/session/session';
import { webReportsPath } from './webReportsPath';

const mainUser = { id: 1, tenantId: 7 } as TenantUser;
const branchUser = { ...mainUser, type: 'sub', subLocationName: 'Lagos Branch' };
const tenant = (record: Partial<Tenant>) => record as Tenant;

test.each([
  ['the branch by its name', branchUser, tenant({ slug: 'acme' }), '/sub/lagos-branch/reports'],
  ['the branch by its own slug', { ...branchUser, subLocationSlug: 'lagos' }, null, '/sub/lagos/reports'],
  ['a nameless branch', { ...branchUser, subLocationName: '' }, tenant({ slug: 'b1' }), '/sub/b1/reports'],
  ['the business by its slug', mainUser, tenant({ slug: 'acme', name: 'Other' }), '/main/acme/reports'],
  ['its own slug first', { ...mainUser, tenantSlug: 'own' }, tenant({ slug: 'acme' }), '/main/own/reports'],
  ['the business by its name', mainUser, tenant({ name: 'Acme  Stores' }), '/main/acme-stores/reports'],
  ['a name that an address must escape', mainUser, tenant({ name: 'A/B?' }), '/main/a%2Fb%3F/reports'],
  ['the business by its number', mainUser, tenant({ id: 9 }), '/main/9/reports'],
  ['the number that the user has', mainUser, null, '/main/7/reports'],
  ['nothing known', null, null, '/main/unknown/reports'],
])('%s', (_case, user, tenantRecord, address) => {
  expect(webReportsPath({ user, tenant: tenantRecord, userType: null })).toBe(address);
});
