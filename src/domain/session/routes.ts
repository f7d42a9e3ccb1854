import { may, type Right } from './rights';

interface RouteEntry {
  /** Null for a route that needs no signed-in user. */
  right: Right | null;
  /** "own" where the screen draws its header, "tabs" under the tabs' one, "none" for sheets and the sign-in. */
  header: 'own' | 'tabs' | 'none' | { title: string };
}

const open: RouteEntry = { right: null, header: 'none' };
const tab = (right: Right): RouteEntry => ({ right, header: 'tabs' });
const sheet = (right: Right): RouteEntry => ({ right, header: 'none' });
const screen = (right: Right): RouteEntry => ({ right, header: 'own' });

/**
 * Every route, by the name of its file. A route opens to each role to which a menu entry, tab, button or card offers
 * it, and to no other, by its address neither.
 */
export const ROUTES = {
  '(auth)/forgot-password': open,
  '(auth)/login': open,
  '(auth)/reset-password': open,

  '(tabs)/home': tab('openDashboard'),
  '(tabs)/products': tab('openProducts'),
  '(tabs)/sales-hub': tab('openSalesRecords'),
  '(tabs)/settings': tab('openOwnAccount'),

  '(modals)/create-product': sheet('createProduct'),
  '(modals)/create-sale': sheet('createSale'),
  // The catalogue's "Edit" leads here, too.
  '(modals)/new-service': sheet('openServices'),
  '(modals)/render-service': sheet('renderService'),
  '(modals)/sales-return': sheet('returnSale'),
  '(modals)/stock-adjustment': sheet('adjustStock'),

  '(screens)/admin/business-info': screen('openAdministration'),
  '(screens)/admin/index': screen('openAdministration'),
  '(screens)/admin/location-users/index': screen('openAdministration'),
  '(screens)/admin/users-activities/index': screen('openUsersActivities'),
  '(screens)/admin/users/index': screen('openAdministration'),
  '(screens)/finance/accounts/summary': screen('openAccounts'),
  '(screens)/finance/assets-management/index': screen('openFinances'),
  // It tells those who may not see it so itself.
  '(screens)/finance/cash-flow/index': screen('openDashboard'),
  '(screens)/finance/credit-notes': screen('openCreditNotes'),
  '(screens)/finance/expenses/all-expenses': screen('openExpenses'),
  '(screens)/finance/finance-dashboard': screen('openFinances'),
  '(screens)/finance/liabilities/index': screen('openFinances'),
  // The inventory hub offers its cards to all who reach it.
  '(screens)/inventory/damages/index': screen('openStock'),
  '(screens)/inventory/facilities/index': screen('openStock'),
  '(screens)/inventory/index': screen('openStock'),
  '(screens)/inventory/low-stock/index': screen('openStock'),
  '(screens)/inventory/promotions/index': screen('openStock'),
  '(screens)/inventory/stock-adjustments/index': screen('openStock'),
  '(screens)/notifications/all-notifications': screen('openNotifications'),
  '(screens)/orders/index': screen('openOrders'),
  '(screens)/orders/returns': screen('openOrders'),
  '(screens)/orders/supplies': screen('openOrders'),
  '(screens)/partners/creditors/all-creditors': screen('openCreditors'),
  '(screens)/partners/customers/all-customers': screen('openCustomers'),
  '(screens)/partners/customers/customer-details': screen('openCustomers'),
  '(screens)/partners/suppliers/all-suppliers': screen('openSuppliers'),
  '(screens)/reports/web-report-guide': screen('openReports'),
  '(screens)/sales/index': screen('openSalesRecords'),
  '(screens)/sales/returns': screen('openSalesRecords'),
  '(screens)/services/index': screen('openServices'),
  '(screens)/user/all-activities': screen('openDashboard'),
  '(screens)/user/change-password': screen('openOwnAccount'),
  '(screens)/user/profile': screen('openOwnAccount'),
  '(screens)/user/user-activities': screen('openOwnAccount'),
} satisfies Record<string, RouteEntry>;

export type RouteName = keyof typeof ROUTES;

export const ROUTE_NAMES = Object.keys(ROUTES) as RouteName[];

/** Whether the role may open a route, given by its name or as a link, "/(screens)/sales?id=7". Unknown ones: no. */
export function mayOpen(role: string, route: string): boolean {
  const path = route.replace(/^\/|\?.*$/g, '');
  const name = ROUTE_NAMES.find((known) => known === path || known === `${path}/index`);
  if (!name) return false;
  const { right } = ROUTES[name];
  return right === null || may(role, right);
}
