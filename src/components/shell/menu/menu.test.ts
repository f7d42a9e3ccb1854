import type { Viewer } from '@/domain/session/rights';
import { isCurrentRoute, menuFor } from './menu';

const SUPPORT = 'Support: Help Center, Contact Support, Privacy Policy, Terms of Service';

const outlineFor = (viewer: Viewer) =>
  menuFor(viewer).map((entry) =>
    'children' in entry ? `${entry.name}: ${entry.children.map(({ name }) => name).join(', ')}` : entry.name,
  );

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
      'Administration: Admin Panel',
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
  expect(outlineFor({ role, isBranch: false })).toEqual(expected);
});

test.each([
  ['admin', 'Administration: Users Activities, Business Info'],
  ['manager', 'Administration: Users Activities, Business Info'],
  ['accountant', undefined],
])('a branch’s %s has no admin panel', (role, expected) => {
  const administration = outlineFor({ role, isBranch: true }).find((line) => line.startsWith('Admin'));
  expect(administration).toBe(expected);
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
