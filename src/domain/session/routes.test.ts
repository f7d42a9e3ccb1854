import { readdirSync } from 'node:fs';
import { sep } from 'node:path';
import { mayOpen, ROUTE_NAMES } from './routes';

test('every route file stands in the table, and nothing else does', () => {
  const files = readdirSync('src/app', { recursive: true, encoding: 'utf8' })
    .map((file) => file.replaceAll(sep, '/'))
    .filter((file) => /^\(.*\.tsx$/.test(file) && !file.endsWith('_layout.tsx'))
    .map((file) => file.replace(/\.tsx$/, ''));
  expect(files.sort()).toEqual([...ROUTE_NAMES].sort());
});

test.each([
  ['attendant', '/(modals)/create-product', false],
  ['attendant', '/(screens)/finance/liabilities', false],
  ['attendant', '/(screens)/partners/customers/customer-details?customerId=7', false],
  ['supervisor', '/(screens)/partners/customers/customer-details?customerId=7', true],
  ['accountant', '(screens)/admin/users/index', false],
  ['accountant', '(screens)/admin/users-activities', false],
  ['storekeeper', '/(screens)/sales', true],
  ['somebody else', '/(screens)/user/change-password', true],
  ['somebody else', '/(screens)/services', false],
  ['admin', '/(screens)/nowhere', false],
])('as %s, a link to %s opens it: %s', (role, route, isOpen) => {
  expect(mayOpen({ role, isBranch: false }, route)).toBe(isOpen);
});

test.each([
  ['admin', '/(screens)/admin/business-info', true],
  ['admin', '/(screens)/admin', false],
  ['manager', '/(screens)/admin/location-users', false],
  ['manager', '/(screens)/admin/users-activities', true],
  ['admin', '/(screens)/finance/assets-management', false],
  ['manager', '/(screens)/finance/assets-management', true],
])('as %s of a branch, a link to %s opens it: %s', (role, route, isOpen) => {
  expect(mayOpen({ role, isBranch: true }, route)).toBe(isOpen);
});
