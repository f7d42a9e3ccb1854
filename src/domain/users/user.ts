import { type Identifier, sameId } from '@/domain/identifier';
import type { TenantUser, TenantUserRole } from '@/domain/session/session';
import { type OrOther, readFlag, readRecord, readText } from '@/utils/values/records';

/** In display order. */
const ROLE_LABELS: Record<TenantUserRole, string> = {
  admin: 'Admin',
  manager: 'Manager',
  accountant: 'Accountant',
  attendant: 'Attendant',
  storekeeper: 'Storekeeper',
  supervisor: 'Supervisor',
};

export const ROLE_OPTIONS = Object.entries(ROLE_LABELS).map(([value, label]) => ({
  value: value as TenantUserRole,
  label,
}));

/** A user in a list. Only the list of all locations includes the location. */
export interface ListedUser extends TenantUser {
  /** The key in the list of all locations: users of a branch and of the main location may share an id. */
  key?: string;
  locationType?: OrOther<'main' | 'sub'>;
  /** A branch's id, or the business's for the main location. */
  locationId?: Identifier;
  locationName?: string;
  lastLogin?: string | null;
  isTenantAdmin?: boolean;
}

export interface SubLocation {
  id: Identifier;
  name: string;
}

export interface UserFilters {
  role: TenantUserRole | 'all';
  status: 'all' | 'active' | 'inactive';
}

export const ALL_USERS: UserFilters = { role: 'all', status: 'all' };

const OPTIONAL_TEXTS = ['tenantUserRole', 'phone', 'country', 'state', 'city', 'address'];

/** Missing fields stay undefined, so that an edit doesn't send empty values for them. */
export function readListedUser(value: unknown): ListedUser {
  const row = readRecord(value);
  const given = OPTIONAL_TEXTS.filter((name) => row[name] !== undefined && row[name] !== null);
  const texts = ['fName', 'lName', 'email', ...given].map((name) => [name, readText(row[name])]);
  return {
    ...row,
    ...Object.fromEntries(texts),
    isActive: readFlag(row.isActive),
    isVerified: readFlag(row.isVerified),
    isTenantAdmin: readFlag(row.isTenantAdmin),
  };
}

/** Creates a row for the list of all locations. */
export function convertToUser(row: ListedUser): ListedUser {
  return {
    ...row,
    key: `${branchOfUser(row) ? 'sub' : 'main'} ${row.id}`,
    isActive: row.isActive ?? true,
    isVerified: row.isVerified ?? false,
    subLocationId: row.subLocationId || undefined,
    subLocationName: row.subLocationName || undefined,
    locationType: row.locationType || 'main',
  };
}

export function readSubLocation(value: unknown): SubLocation {
  const { id, name } = readRecord(value);
  return { id: id as Identifier, name: readText(name) };
}

export function matchesFilters(user: ListedUser, { role, status }: UserFilters): boolean {
  const hasStatus = status === 'all' || Boolean(user.isActive) === (status === 'active');
  return hasStatus && (role === 'all' || user.tenantUserRole === role);
}

/** The branch in which a listed user works; null at the main location. */
export function branchOfUser(user: ListedUser): Identifier | null {
  return user.subLocationId || (user.locationType === 'sub' && user.locationId) || null;
}

/** Whether two records are the same user: main location and branches have separate ids. */
export const isSameUser = (one: ListedUser, other: ListedUser) =>
  sameId(one.id, other.id) && Boolean(branchOfUser(one)) === Boolean(branchOfUser(other));

export function locationText(user: ListedUser): string {
  const { locationType, locationName, locationId, subLocationName, subLocationId } = user;
  if (locationType === 'sub') return locationName || subLocationName || `Sub Location (${locationId})`;
  if (locationType === 'main' || !subLocationId) return 'Main Location';
  return subLocationName || `Sub Location (${subLocationId})`;
}

export const isFiltered = ({ role, status }: UserFilters) => role !== 'all' || status !== 'all';
