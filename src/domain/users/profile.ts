import type { TenantUser } from '@/domain/session/session';

/** The fields of their own profile that users can edit. */
export type ProfileValues = Record<
  'fName' | 'lName' | 'phone' | 'country' | 'state' | 'city' | 'address',
  string
>;

export function profileValuesOf(user: Partial<TenantUser>): ProfileValues {
  return {
    fName: user.fName ?? '',
    lName: user.lName ?? '',
    phone: user.phone ?? '',
    country: user.country ?? '',
    state: user.state ?? '',
    city: user.city ?? '',
    address: user.address ?? '',
  };
}

/** Responses to a sign-in may lack the whole address. */
export function hasAddress({ country, state, city, address }: TenantUser): boolean {
  return Boolean(country || state || city || address);
}

export type PasswordValues = Record<'currentPassword' | 'newPassword' | 'confirmPassword', string>;

/** The first problem with a change of one's own password, by field. */
export function validatePasswordChange(values: PasswordValues): Partial<PasswordValues> {
  const { currentPassword, newPassword, confirmPassword } = values;
  if (currentPassword === '') return { currentPassword: 'Current password is required' };
  if (newPassword.length < 8) return { newPassword: 'New password must be at least 8 characters' };
  if (newPassword !== confirmPassword) return { confirmPassword: 'New passwords do not match' };
  if (newPassword === currentPassword) {
    return { newPassword: 'New password must be different from current password' };
  }
  return {};
}
