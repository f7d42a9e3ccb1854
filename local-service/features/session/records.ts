export const ROLES = ['admin', 'manager', 'accountant', 'supervisor', 'storekeeper', 'attendant'] as const;

export type Role = (typeof ROLES)[number];

export interface User {
  id: string;
  email: string;
  fName: string;
  lName: string;
  /** The business, for branch users, too. */
  tenantId: string;
  subLocationId?: string;
  subLocationName?: string;
  type?: 'sub';
  tenantUserRole: Role;
  phone: string;
  address: string;
  city: string;
  state: string;
  country: string;
  isActive: boolean;
  isVerified: boolean;
  createdAt: string;
}

/** The data of a business or of one of its branches. */
export interface Tenant {
  /** The business's id, for branches, too. */
  id: string;
  subLocationId?: string;
  subLocationName?: string;
  name: string;
  slug: string;
  currency: string;
  taxPercentile: number;
  tax_name: string;
  is_tax_enabled: boolean;
  tax_number: string | null;
  /** The tax rules, as a record or as its JSON text. */
  tax_config: object | string | null;
  activeStatus: string;
  verificationStatus: string;
  /** Only tells that there is a logo, which is served under the name. */
  companyImage: string | null;
  address: string;
  phone: string;
  email: string;
  country: string;
  state: string;
  city: string;
  createdAt: string;
}
