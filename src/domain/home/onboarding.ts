/** The first tasks in setting up a business, in the order of the guide. */
const STEPS = [
  {
    id: 'products',
    title: 'Add Products',
    description: 'Set up your product catalog to start selling',
    icon: 'cube-outline',
    path: '/(tabs)/products',
    helpPath: '/support/help/how-to-add-products-to-inventory',
  },
  {
    id: 'customers',
    title: 'Add Customers',
    description: 'Create customer profiles for better service',
    icon: 'people-outline',
    path: '/(screens)/partners/customers/all-customers',
    helpPath: '/support/help/how-to-manage-customer-records',
  },
  {
    id: 'suppliers',
    title: 'Add Suppliers',
    description: 'Manage your product suppliers',
    icon: 'business-outline',
    path: '/(screens)/partners/suppliers/all-suppliers',
    helpPath: '/support/help/how-to-add-and-manage-suppliers',
  },
  {
    id: 'supplies',
    title: 'Purchase Orders',
    description: 'Track inventory purchases from suppliers',
    icon: 'document-text-outline',
    path: '/(screens)/orders/supplies',
    helpPath: '/support/help/how-to-create-purchase-orders',
  },
  {
    id: 'accounts',
    title: 'Bank Accounts',
    description: 'Connect bank accounts to track finances',
    icon: 'wallet-outline',
    path: '/(screens)/finance/accounts/summary',
    helpPath: '/support/help/creating-and-managing-financial-accounts',
  },
  {
    id: 'sales',
    title: 'Create Sales',
    description: 'Start selling to your customers',
    icon: 'cart-outline',
    path: '/(tabs)/sales-hub',
    helpPath: '/support/help/how-to-create-a-sale-transaction',
  },
] as const;

type Step = (typeof STEPS)[number];

export type OnboardingStep = Omit<Step, 'helpPath'> & { helpLink: string; isCompleted: boolean };

/** Which tasks are done; null if unknown. */
export type SetupFindings = Record<Step['id'], boolean | null>;

export function onboardingSteps(findings: SetupFindings, frontendBaseUrl: string): OnboardingStep[] {
  return STEPS.map(({ helpPath, ...step }) => ({
    ...step,
    helpLink: frontendBaseUrl + helpPath,
    isCompleted: findings[step.id] === true,
  }));
}

/** Whether setting up the business, or the branch, is this user's task. */
export function setsUpBusiness(role: string, isBranch: boolean): boolean {
  return (isBranch ? ['manager'] : ['admin', 'manager']).includes(role.toLowerCase());
}
