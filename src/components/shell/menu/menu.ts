import type { Href } from 'expo-router';
import { may, type Right, type Viewer } from '@/domain/session/rights';
import { mayOpen } from '@/domain/session/routes';
import type { IconName } from '@/theme/icons';

interface MenuRoute {
  name: string;
  icon: IconName;
  path: Href & string;
  /** If the menu offers it to fewer roles than may open it. */
  right?: Right;
}

/** A page of the web front end. */
interface MenuWebPage {
  name: string;
  icon: IconName;
  webPath: string;
}

interface MenuSection {
  name: string;
  icon: IconName;
  children: readonly (MenuRoute | MenuWebPage)[];
}

export type MenuEntry = MenuRoute | MenuWebPage | MenuSection;

const MENU: readonly MenuEntry[] = [
  { name: 'Dashboard', icon: 'home-outline', path: '/(tabs)/home', right: 'openDashboard' },
  {
    name: 'Operations',
    icon: 'cart-outline',
    children: [
      { name: 'Sales', icon: 'cash-outline', path: '/(tabs)/sales-hub', right: 'openSales' },
      { name: 'Services', icon: 'construct-outline', path: '/(screens)/services' },
      { name: 'Purchase Orders', icon: 'receipt-outline', path: '/(screens)/orders' },
    ],
  },
  {
    name: 'Products & Stock',
    icon: 'cube-outline',
    children: [
      { name: 'Products', icon: 'cube-outline', path: '/(tabs)/products' },
      { name: 'Stock Management', icon: 'layers-outline', path: '/(screens)/inventory' },
      {
        name: 'Low Stock Alert',
        icon: 'alert-circle-outline',
        path: '/(screens)/inventory/low-stock',
        right: 'openLowStock',
      },
      {
        name: 'Stock Adjustments',
        icon: 'swap-horizontal-outline',
        path: '/(screens)/inventory/stock-adjustments',
        right: 'openStockAdjustments',
      },
    ],
  },
  {
    name: 'Financials',
    icon: 'business-outline',
    children: [
      {
        name: 'Financial Management',
        icon: 'calculator-outline',
        path: '/(screens)/finance/finance-dashboard',
      },
      {
        name: 'Accounts',
        icon: 'wallet-outline',
        path: '/(screens)/finance/accounts/summary',
      },
      {
        name: 'Expenses',
        icon: 'receipt-outline',
        path: '/(screens)/finance/expenses/all-expenses',
      },
      {
        name: 'Credit Notes',
        icon: 'document-text-outline',
        path: '/(screens)/finance/credit-notes',
      },
      {
        name: 'Cash Flow',
        icon: 'trending-up-outline',
        path: '/(screens)/finance/cash-flow',
      },
    ],
  },
  {
    name: 'Reports',
    icon: 'document-outline',
    children: [
      {
        name: 'Web Report Guide',
        icon: 'document-outline',
        path: '/(screens)/reports/web-report-guide',
      },
    ],
  },
  {
    name: 'Business Partners',
    icon: 'people-outline',
    children: [
      {
        name: 'Suppliers',
        icon: 'bus-outline',
        path: '/(screens)/partners/suppliers/all-suppliers',
      },
      {
        name: 'Customers',
        icon: 'person-outline',
        path: '/(screens)/partners/customers/all-customers',
      },
      {
        name: 'Creditors',
        icon: 'cash-outline',
        path: '/(screens)/partners/creditors/all-creditors',
      },
    ],
  },
  {
    name: 'Administration',
    icon: 'settings-outline',
    children: [
      { name: 'Admin Panel', icon: 'person-outline', path: '/(screens)/admin' },
      {
        name: 'Users Activities',
        icon: 'time-outline',
        path: '/(screens)/admin/users-activities',
      },
      {
        name: 'Business Info',
        icon: 'business-outline',
        path: '/(screens)/admin/business-info',
        right: 'openBusinessInfo',
      },
    ],
  },
  {
    name: 'Support',
    icon: 'help-circle-outline',
    children: [
      { name: 'Help Center', icon: 'chatbubbles-outline', webPath: '/support/help' },
      { name: 'Contact Support', icon: 'mail-outline', webPath: '/support' },
      { name: 'Privacy Policy', icon: 'shield-outline', webPath: '/legal/privacy-policy' },
      { name: 'Terms of Service', icon: 'document-text-outline', webPath: '/legal/terms' },
    ],
  },
];

/** The menu for a user, without what would refuse them. Empty sections are omitted. */
export function menuFor(viewer: Viewer): MenuEntry[] {
  const isShown = (entry: MenuRoute | MenuWebPage) =>
    'webPath' in entry || (mayOpen(viewer, entry.path) && (!entry.right || may(viewer.role, entry.right)));
  return MENU.flatMap((entry): MenuEntry[] => {
    if (!('children' in entry)) return isShown(entry) ? [entry] : [];
    const children = entry.children.filter(isShown);
    return children.length > 0 ? [{ ...entry, children }] : [];
  });
}

/** Whether the current route is the entry's own or one below it. */
export function isCurrentRoute(path: string, segments: readonly string[]): boolean {
  return `/${segments.join('/')}/`.startsWith(`${path}/`);
}
