import type { Href } from 'expo-router';
import type { HubCardProps } from '@/components/ui/cards/HubCard';

export const COLORS = {
  green: '#10b981',
  purple: '#8b5cf6',
  blue: '#3b82f6',
  amber: '#f59e0b',
  red: '#ef4444',
  grey: '#6b7280',
  indigo: '#6366f1',
} as const;

/** The finance screens, in the order of their cards. */
export const MODULES = {
  accounts: {
    title: 'Accounts Summary',
    description: 'View all account balances',
    icon: 'cash-outline',
    iconColor: COLORS.green,
    route: '/(screens)/finance/accounts/summary',
  },
  cashFlow: {
    title: 'Cash Flow Analysis',
    description: 'View cash flow trends',
    icon: 'cash-outline',
    iconColor: COLORS.green,
    route: '/(screens)/finance/cash-flow',
  },
  expenses: {
    title: 'Business Expenses',
    description: 'Track and manage expenses',
    icon: 'calculator-outline',
    iconColor: COLORS.red,
    route: '/(screens)/finance/expenses/all-expenses',
  },
  creditNotes: {
    title: 'Credit Notes',
    description: 'Supplier credit management',
    icon: 'document-text-outline',
    iconColor: COLORS.amber,
    route: '/(screens)/finance/credit-notes',
  },
  assets: {
    title: 'Assets Management',
    description: 'Track assets and depreciation',
    icon: 'business-outline',
    iconColor: COLORS.blue,
    route: '/(screens)/finance/assets-management',
  },
  liabilities: {
    title: 'Liabilities',
    description: 'Manage loans and liabilities',
    icon: 'warning-outline',
    iconColor: COLORS.red,
    route: '/(screens)/finance/liabilities',
  },
  creditors: {
    title: 'Creditors',
    description: 'Manage creditor accounts',
    icon: 'people-outline',
    iconColor: COLORS.purple,
    route: '/(screens)/partners/creditors/all-creditors',
  },
  reports: {
    title: 'Web Report Guide',
    description: 'Generate comprehensive business reports',
    icon: 'document-outline',
    iconColor: COLORS.indigo,
    route: '/(screens)/reports/web-report-guide',
  },
} satisfies Record<string, Omit<HubCardProps, 'onPress'> & { route: Href }>;
