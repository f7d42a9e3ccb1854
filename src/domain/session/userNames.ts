import type { TenantUser } from './session';

type Names = Partial<Pick<TenantUser, 'fName' | 'lName' | 'email'>> | null;

/** The letter that stands for the user, as the first name is written. */
export function initialOf(user: Names): string {
  const [first = user?.email?.charAt(0).toUpperCase() || 'U'] = user?.fName ?? '';
  return first;
}
