export const ROLES = ['admin', 'manager', 'accountant', 'supervisor', 'storekeeper', 'attendant'] as const;

export type Role = (typeof ROLES)[number];

export interface User {
  id: string;
  email: string;
  fName: string;
  lName: string;
  /** The business, for branch users too. */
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

/** What a business, or one of its branches, says about itself. */
export interface Tenant {
  /** The business's, on a branch's record too. */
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
  /** The tax rules, as a record or as the JSON text of one. */
  tax_config: object | string | null;
  activeStatus: string;
  verificationStatus: string;
  /** Says only that there is a logo; it is served under the name. */
  companyImage: string | null;
  address: string;
  phone: string;
  email: string;
  country: string;
  state: string;
  city: string;
  createdAt: string;
}
