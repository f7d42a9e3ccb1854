import { readLocationInfo, taxSummary } from './locationInfo';
import { validatePasswordChange } from './profile';
import { convertToUser, type ListedUser, locationText, readListedUser } from './user';
import { convertToConsolidatedUser, editedUser, NEW_USER, userValuesOf, validateForm } from './userForm';

const ada = readListedUser({
  id: 1,
  tenantId: 7,
  fName: 'Ada',
  lName: 'Stone',
  email: 'ada@shop.test',
  phone: 5550101,
  tenantUserRole: 'admin',
  isTenantAdmin: true,
});

test('flags may arrive as numbers; the list of all locations fills in those that are missing', () => {
  expect(readListedUser({ isActive: 1, isVerified: 0 })).toMatchObject({ isActive: true, isVerified: false });
  expect(convertToUser(readListedUser({ isActive: 0 })).isActive).toBe(false);
  expect(convertToUser(readListedUser({ isActive: null }))).toMatchObject({
    isActive: true,
    isVerified: false,
    locationType: 'main',
  });
});

test.each<[Partial<ListedUser>, string]>([
  [{ locationType: 'main', subLocationId: 3 }, 'Main Location'],
  [{ locationType: 'sub', locationName: '', subLocationName: 'Riverside' }, 'Riverside'],
  [{ locationType: 'sub', locationId: 3 }, 'Sub Location (3)'],
  [{ locationType: 'depot', subLocationId: 4 }, 'Sub Location (4)'],
  [{ locationType: 'depot' }, 'Main Location'],
])('the location of %j is %s', (place, text) => {
  expect(locationText({ ...ada, ...place })).toBe(text);
});

test('a new user needs nine fields, a changed one no address and no password', () => {
  expect(Object.keys(validateForm(NEW_USER, true))).toHaveLength(9);
  expect(validateForm(userValuesOf(ada), false)).toEqual({});
});

test.each([
  [{ fName: '  ' }, { fName: 'First name is required' }],
  [{ email: 'a@b' }, { email: 'Invalid email' }],
  [{ email: ' a@b.c' }, {}],
  [{ password: 'x' }, {}],
  [{ setsPassword: true, password: '      ', confirmPassword: '      ' }, {}],
  [
    { setsPassword: true, password: '12345' },
    { password: 'Password must be at least 6 characters', confirmPassword: 'Passwords do not match' },
  ],
])('the user form with %j', (typed, errors) => {
  expect(validateForm({ ...userValuesOf(ada), ...typed }, false)).toEqual(errors);
});

test('an edit hands on what was changed, and a password only while its section is open', () => {
  const typed = { ...userValuesOf(ada), lName: ' Hill', password: 'secret', confirmPassword: 'secret' };
  // The missing `isActive` is shown as off, but sending that would lock the user out.
  expect(editedUser(ada, typed)).toEqual({ ...ada, lName: ' Hill' });
  expect(editedUser(ada, { ...typed, setsPassword: true }).password).toBe('secret');
});

test.each([
  ['admin', true, 'manager', false],
  ['manager', false, 'admin', true],
  ['manager', true, 'manager', true],
] as const)('%s (business admin: %s) saved as %s: %s', (before, isTenantAdmin, after, isStillOne) => {
  const former = { ...ada, tenantUserRole: before, isTenantAdmin };
  expect(convertToConsolidatedUser({ ...former, tenantUserRole: after }, former).isTenantAdmin).toBe(
    isStillOne,
  );
});

test.each([
  ['', 'short', 'other', 'Current password is required'],
  ['old', '1234567', '1234567', 'New password must be at least 8 characters'],
  ['password', 'password', 'Password', 'New passwords do not match'],
  ['password', 'password', 'password', 'New password must be different from current password'],
  ['old', '        ', '        ', undefined],
])('changing "%s" to "%s" and "%s": %s', (currentPassword, newPassword, confirmPassword, message) => {
  const errors = validatePasswordChange({ currentPassword, newPassword, confirmPassword });
  expect(Object.values(errors)).toEqual(message ? [message] : []);
});

test.each([
  [undefined, 'No configuration'],
  ['{broken', 'No configuration'],
  ['null', 'No configuration'],
  [{ taxes: 'none' }, 'No tax rules configured'],
  ['{"taxes":[{},{}],"isEnabled":true}', '2 rule(s) • Enabled'],
  [{ taxes: [{}] }, '1 rule(s) • Disabled'],
])('the tax configuration %j reads "%s"', (tax_config, summary) => {
  expect(taxSummary(readLocationInfo({ tax_config }).taxConfig)).toBe(summary);
});
