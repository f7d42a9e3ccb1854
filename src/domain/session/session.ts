import type { Identifier } from '@/domain/identifier';
import { readFlag, readRecord, readText } from '@/utils/values/records';

export const TENANT_USER_ROLES = [
  'admin',
  'manager',
  'accountant',
  'supervisor',
  'storekeeper',
  'attendant',
] as const;

export type TenantUserRole = (typeof TENANT_USER_ROLES)[number];

export type UserType = 'main' | 'sub';

/** The signed-in user. Fields that the app doesn't know are kept. */
export interface TenantUser {
  id: Identifier;
  email: string;
  fName: string;
  lName: string;
  /** The business's id, for branch users, too. */
  tenantId: Identifier;
  subLocationId?: Identifier | null;
  subLocationName?: string | null;
  /** The names of business and branch in the web front end's URLs, if the service sends them. */
  tenantSlug?: string;
  subLocationSlug?: string;
  type?: string;
  tenantUserRole?: TenantUserRole;
  phone?: string;
  address?: string;
  city?: string;
  state?: string;
  country?: string;
  isActive?: boolean;
  isVerified?: boolean;
  createdAt?: string;
}

/** The record of the signed-in user's business, or of the branch for a branch user. */
export interface Tenant {
  id: Identifier;
  name: string;
  tenantType: 'Main' | 'Branch';
  currency?: string;
  taxPercentile?: number;
  tax_name?: string;
  /** As sent by the service: use `taxOf`. */
  is_tax_enabled?: unknown;
  tax_number?: string | null;
  tax_config?: unknown;
  /** Only tells whether there is a logo; its URL is built from the name. */
  companyImage?: string | null;
  slug?: string;
  address?: string;
  phone?: string;
  email?: string;
  country?: string;
  state?: string;
  city?: string;
  createdAt?: string;
  subLocationName?: string;
  /** Why this is only a placeholder for the record; "accepted" if the user sells without it. */
  standIn?: 'missing' | 'refused' | 'accepted';
}

const USER_TEXTS = [
  ...['subLocationName', 'tenantSlug', 'subLocationSlug', 'type', 'tenantUserRole'],
  ...['phone', 'address', 'city', 'state', 'country', 'createdAt'],
];

/** Parses a user from the service or from storage. Null if an id is missing. */
export function readTenantUser(value: unknown): TenantUser | null {
  const record = readRecord(value);
  if (!readText(record.id) || !readText(record.tenantId)) return null;
  const given = USER_TEXTS.filter((name) => record[name] !== undefined && record[name] !== null);
  const texts = ['email', 'fName', 'lName', ...given].map((name) => [name, readText(record[name])]);
  const flags = { isActive: readFlag(record.isActive), isVerified: readFlag(record.isVerified) };
  return { ...record, ...Object.fromEntries(texts), ...flags };
}

export function isBranchUser(user: TenantUser): boolean {
  return user.type === 'sub' || Boolean(user.subLocationId);
}

/** The branch whose record is the user's tenant; null for the main location. */
export function branchOf(user: TenantUser, userType: UserType | null): Identifier | null {
  return (userType === 'sub' && user.subLocationId) || null;
}

/** The token without quotes and "Bearer "; null if nothing is left. */
export function extractBareJwt(text: string | null | undefined): string | null {
  const unquoted = (text ?? '').trim().replace(/^(["'])(.*)\1$/s, '$2');
  return unquoted.replace(/^bearer /i, '').trim() || null;
}

/** The name as in the web front end's URLs, which don't trim it either. */
export function createSlug(text: string | null | undefined): string | null {
  return text ? text.toLowerCase().replace(/\s+/g, '-') : null;
}

/** Whether the business's tax and currency are known, or the user sells without. */
export const hasSettings = (tenant: Tenant | null) => !tenant?.standIn || tenant.standIn === 'accepted';

/** A placeholder for a record that couldn't be loaded, so that the session can start without it. */
export function standInTenant(
  id: Identifier,
  subLocationId: Identifier | null | undefined,
  standIn: Tenant['standIn'],
  now: Date,
): Tenant {
  const isBranch = Boolean(subLocationId);
  return {
    id,
    name: isBranch ? 'Branch Tenant' : 'Main Tenant',
    tenantType: isBranch ? 'Branch' : 'Main',
    ...(isBranch && { subLocationName: 'Branch' }),
    country: '',
    state: '',
    city: '',
    address: '',
    email: '',
    phone: '',
    currency: '₦',
    taxPercentile: 0,
    tax_name: '',
    is_tax_enabled: false,
    tax_number: null,
    tax_config: null,
    createdAt: now.toISOString(),
    slug: isBranch ? 'branch' : 'main',
    standIn,
  };
}
