import { TENANT_USER_ROLES, type TenantUserRole } from './session';

const EVERYBODY: readonly TenantUserRole[] = TENANT_USER_ROLES;

/**
 * Which roles may do what in the app. Screens, menus and buttons ask this table; the service is what protects.
 * A role outside the six passes no list.
 */
const RIGHTS = {
  openDashboard: EVERYBODY,
  openProducts: EVERYBODY,
} satisfies Record<string, readonly TenantUserRole[]>;

export type Right = keyof typeof RIGHTS;

export function may(role: string, right: Right): boolean {
  return (RIGHTS[right] as readonly string[]).includes(role);
}
