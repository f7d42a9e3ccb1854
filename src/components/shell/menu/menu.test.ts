import { mayOpen } from '@/domain/session/routes';
import { TENANT_USER_ROLES } from '@/domain/session/session';
import { isCurrentRoute, menuFor } from './menu';

const SUPPORT = 'Support: Help Center, Contact Support, Privacy Policy, Terms of Service';

const EVERYTHING = [
  'Dashboard',
  'Operations: Sales, Services, Purchase Orders',
  'Products & Stock: Products, Stock Management, Low Stock Alert, Stock Adjustments',
  'Financials: Financial Management, Accounts, Expenses, Credit Notes, Cash Flow',
  'Reports: Web Report Guide',
  'Business Partners: Suppliers, Customers, Creditors',
  'Administration: Admin Panel, Users Activities, Business Info',
  SUPPORT,
];

test.each([
  ['admin', EVERYTHING],
  ['manager', EVERYTHING],
  [
    'accountant',
    [
      'Dashboard',
      'Operations: Sales, Services, Purchase Orders',
      'Products & Stock: Products, Stock Management',
      'Financials: Financial Management, Accounts, Expenses, Credit Notes, Cash Flow',
      'Reports: Web Report Guide',
      'Business Partners: Suppliers, Customers, Creditors',
      'Administration: Admin Panel, Users Activities',
      SUPPORT,
    ],
  ],
  [
    'supervisor',
    [
      'Dashboard',
      'Operations: Sales, Services, Purchase Orders',
      'Products & Stock: Products, Stock Management',
      'Business Partners: Suppliers, Customers',
      SUPPORT,
    ],
  ],
  [
    'storekeeper',
    [
      'Dashboard',
      'Operations: Purchase Orders',
      'Products & Stock: Products, Stock Management, Low Stock Alert, Stock Adjustments',
      'Business Partners: Suppliers',
      SUPPORT,
    ],
  ],
  ['attendant', ['Dashboard', 'Operations: Sales, Services', 'Products & Stock: Products', SUPPORT]],
  ['somebody else', [SUPPORT]],
])('the menu of %s', (role, expected) => {
  const outline = menuFor(role).map((entry) =>
    'children' in entry ? `${entry.name}: ${entry.children.map(({ name }) => name).join(', ')}` : entry.name,
  );
  expect(outline).toEqual(expected);
});

test.each([
  ['/(screens)/inventory', '(screens)/inventory/low-stock', true],
  ['/(screens)/inventory/low-stock', '(screens)/inventory/low-stock', true],
  ['/(screens)/inventory/low-stock', '(screens)/inventory', false],
  ['/(screens)/admin/users', '(screens)/admin/users-activities', false],
  ['/(tabs)/sales-hub', '(screens)/sales', false],
])('%s is current on %s: %s', (path, route, expected) => {
  expect(isCurrentRoute(path, route.split('/'))).toBe(expected);
});

test.each(TENANT_USER_ROLES)('whatever the menu offers the %s opens', (role) => {
  const entries = menuFor(role).flatMap((entry) => ('children' in entry ? entry.children : [entry]));
  expect(entries.filter((entry) => 'path' in entry && !mayOpen(role, entry.path))).toEqual([]);
});
