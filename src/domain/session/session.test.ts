import { readTenantUser } from './session';

test.each([
  [
    { id: 1, tenantId: 't', fName: 7, lName: {}, own: true },
    { id: 1, fName: '7', lName: '', email: '', own: true },
  ],
  [
    { id: 1, tenantId: 't', subLocationName: ['x'], phone: null },
    { subLocationName: '', phone: null },
  ],
])('the user %j can be drawn', (sent, read) => {
  expect(readTenantUser(sent)).toMatchObject(read);
});

test.each([{ id: 1 }, { tenantId: 1 }, { id: {}, tenantId: 1 }, 'user', null])('%j is no user', (sent) => {
  expect(readTenantUser(sent)).toBeNull();
});
