import { may, mayHere, type Right, type RightHere, type Viewer } from './rights';

/**
 * The right that each route requires, by file name; null for none, so that unknown roles can open it, too.
 * All routes outside `(auth)` need a session. By URL, a role may also reach the screens in `LOCKED`,
 * which then say that it may not see them. No route uses the router's header: each screen draws its own.
 */
const ROUTES = {
  '(auth)/forgot-password': null,
  '(auth)/login': null,
  '(auth)/reset-password': null,

  '(tabs)/home': null,
  '(tabs)/products': 'openProducts',
  '(tabs)/sales-hub': null,
  '(tabs)/settings': null,

  '(modals)/create-product': 'createProduct',
  '(modals)/create-sale': 'createSale',
  // Also used by "Edit" in the catalogue.
  '(modals)/new-service': 'openServices',
  '(modals)/render-service': 'renderService',
  '(modals)/sales-return': 'returnSale',
  '(modals)/stock-adjustment': 'adjustStock',

  '(screens)/admin/business-info': 'openAdministration',
  '(screens)/admin/index': 'openAdministration',
  '(screens)/admin/location-users/index': 'openAdministration',
  '(screens)/admin/users-activities/index': 'openAdministration',
  '(screens)/admin/users/index': 'openAdministration',
  '(screens)/finance/accounts/summary': 'openAccounts',
  '(screens)/finance/assets-management/index': 'openFinances',
  '(screens)/finance/cash-flow/index': null,
  '(screens)/finance/credit-notes': 'openCreditNotes',
  '(screens)/finance/expenses/all-expenses': 'openExpenses',
  '(screens)/finance/finance-dashboard': 'openFinances',
  '(screens)/finance/liabilities/index': 'openFinances',
  // The inventory hub shows its cards to everybody who can open it.
  '(screens)/inventory/damages/index': 'openStock',
  '(screens)/inventory/facilities/index': 'openStock',
  '(screens)/inventory/index': 'openStock',
  '(screens)/inventory/low-stock/index': 'openStock',
  '(screens)/inventory/promotions/index': 'openStock',
  '(screens)/inventory/stock-adjustments/index': 'openStock',
  '(screens)/notifications/all-notifications': null,
  '(screens)/orders/index': 'openOrders',
  '(screens)/orders/returns': 'openOrders',
  '(screens)/orders/supplies': 'openOrders',
  '(screens)/partners/creditors/all-creditors': 'openCreditors',
  '(screens)/partners/customers/all-customers': 'openCustomers',
  '(screens)/partners/customers/customer-details': 'openCustomers',
  '(screens)/partners/suppliers/all-suppliers': 'openSuppliers',
  '(screens)/reports/web-report-guide': 'openReports',
  // The Sales tab offers both lists to everybody, the menu only to some roles.
  '(screens)/sales/index': null,
  '(screens)/sales/returns': null,
  '(screens)/services/index': 'openServices',
  '(screens)/user/all-activities': null,
  '(screens)/user/change-password': null,
  '(screens)/user/profile': null,
  '(screens)/user/user-activities': null,
} satisfies Record<string, Right | null>;

export type RouteName = keyof typeof ROUTES;

export const ROUTE_NAMES = Object.keys(ROUTES) as RouteName[];

/**
 * The further right that these screens require. Without it, they only say that the user may not see them:
 * nothing in the app leads there, but an address may.
 */
const LOCKED: Partial<Record<RouteName, RightHere>> = {
  '(screens)/admin/index': 'openAdminPanel',
  '(screens)/admin/location-users/index': 'viewLocationUsers',
  '(screens)/admin/users-activities/index': 'viewUserActivities',
  '(screens)/admin/users/index': 'viewAllUsers',
  '(screens)/finance/assets-management/index': 'viewAssets',
  '(screens)/finance/cash-flow/index': 'viewCashFlow',
};

/** Whether an address leads the role to the route, or else home. */
export function mayReach(role: string, name: RouteName): boolean {
  const right = ROUTES[name];
  return right === null || may(role, right);
}

/** Whether to offer a route, given by name or as a link ("/(screens)/sales?id=7"). */
export function mayOpen(viewer: Viewer, route: string): boolean {
  const path = route.replace(/^\/|\?.*$/g, '');
  const name = ROUTE_NAMES.find((known) => known === path || known === `${path}/index`);
  if (!name || !mayReach(viewer.role, name)) return false;
  const key = LOCKED[name];
  return !key || mayHere(viewer, key);
}
