import type { Identifier } from '@/domain/identifier';
import type { TenantUserRole } from '@/domain/session/session';
import { type ProfileValues, profileValuesOf } from './profile';
import type { ListedUser } from './user';

export interface UserValues extends ProfileValues {
  email: string;
  /** Empty only if the user's record has no role. */
  tenantUserRole: TenantUserRole | '';
  /** Whether a password is being set: always for a new user, on request for the others. */
  setsPassword: boolean;
  password: string;
  confirmPassword: string;
  /** Empty for the main location. */
  subLocationId: Identifier;
  isActive: boolean;
  isVerified: boolean;
}

/** A user with the changes, and with a password only if a new one is set. */
export type EditedUser = ListedUser & { password?: string };

export const NEW_USER: UserValues = {
  ...profileValuesOf({}),
  email: '',
  tenantUserRole: 'attendant',
  setsPassword: true,
  password: '',
  confirmPassword: '',
  subLocationId: '',
  isActive: true,
  isVerified: false,
};

export function userValuesOf(user: ListedUser): UserValues {
  return {
    ...NEW_USER,
    ...profileValuesOf(user),
    email: user.email,
    tenantUserRole: user.tenantUserRole ?? '',
    setsPassword: false,
    isActive: user.isActive ?? false,
    isVerified: user.isVerified ?? false,
  };
}

const ALWAYS_REQUIRED = { fName: 'First name', lName: 'Last name', email: 'Email', phone: 'Phone' };
const REQUIRED_WHEN_NEW = { country: 'Country', state: 'State', city: 'City', address: 'Address' };
const LOOSE_EMAIL = /\S+@\S+\.\S+/;
const SHORTEST_PASSWORD = 6;

export function validateForm(values: UserValues, isNew: boolean) {
  const errors: Partial<Record<keyof UserValues, string>> = {};
  const requireAll = (labels: Partial<Record<keyof UserValues, string>>) => {
    for (const [name, label] of Object.entries(labels) as [keyof UserValues, string][]) {
      if (String(values[name]).trim() === '') errors[name] = `${label} is required`;
    }
  };

  requireAll(ALWAYS_REQUIRED);
  if (!errors.email && !LOOSE_EMAIL.test(values.email)) errors.email = 'Invalid email';
  if (values.setsPassword) {
    const { password, confirmPassword } = values;
    if (password === '') errors.password = 'Password is required';
    else if (password.length < SHORTEST_PASSWORD) {
      errors.password = `Password must be at least ${SHORTEST_PASSWORD} characters`;
    }
    if (password !== confirmPassword) errors.confirmPassword = 'Passwords do not match';
  }
  if (isNew) requireAll(REQUIRED_WHEN_NEW);
  return errors;
}

/** Only applies what was changed: fields that the record lacks and nobody entered stay undefined. */
export function editedUser(user: ListedUser, values: UserValues): EditedUser {
  const { setsPassword, password, confirmPassword: _, ...fields } = values;
  const former = new Map<string, unknown>(Object.entries(userValuesOf(user)));
  const changes = Object.entries(fields).filter(([name, value]) => value !== former.get(name));
  return { ...user, ...Object.fromEntries(changes), password: setsPassword ? password : undefined };
}

/** The fields in every request that creates or changes a user. */
function detailsOf(user: UserValues | EditedUser) {
  const { fName, lName, email, tenantUserRole, phone, country, state, city, address } = user;
  const { isActive, isVerified } = user;
  return { fName, lName, email, tenantUserRole, phone, country, state, city, address, isActive, isVerified };
}

/** A new user of the signed-in location. */
export function locationUserBody(values: UserValues, tenantId: Identifier) {
  return { tenantId, ...detailsOf(values), password: values.password };
}

export function hasStartStatus({ isActive, isVerified }: UserValues): boolean {
  return isActive === NEW_USER.isActive && isVerified === NEW_USER.isVerified;
}

export function locationUserChanges(user: UserValues | EditedUser, password?: string) {
  return { ...detailsOf(user), password };
}

/** A new user of any location. */
export function consolidatedUserBody(values: UserValues, tenantId: Identifier) {
  const { password, subLocationId, tenantUserRole } = values;
  return {
    ...detailsOf(values),
    password,
    locationType: subLocationId ? 'sub' : 'main',
    locationId: subLocationId || tenantId,
    isTenantAdmin: tenantUserRole === 'admin',
  };
}

/**
 * A changed user of any location. `isTenantAdmin` follows the role, or a demoted administrator would keep it.
 */
export function convertToConsolidatedUser(user: EditedUser, former: ListedUser) {
  const { id, locationId, subLocationId, tenantId, tenantUserRole, password } = user;
  return {
    id,
    ...detailsOf(user),
    locationType: user.locationType || 'main',
    locationId,
    subLocationId,
    tenantId,
    isTenantAdmin: tenantUserRole === former.tenantUserRole ? user.isTenantAdmin : tenantUserRole === 'admin',
    password,
  };
}
