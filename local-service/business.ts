import { ROLES, type Role, type Tenant, type User } from './features/session/records';
import { addUser } from './features/users/staff';
import { newId } from './ids';
import { type Business, createPlace, type Place, type World } from './world';

/** The password of all generated users. */
export const PASSWORD = 'Demo1234';

/** The first users at the main location, and at a branch. */
const MAIN_STAFF: Record<Role, string> = {
  admin: 'Ada Stone',
  manager: 'Marcus Reed',
  accountant: 'Alice Grant',
  supervisor: 'Simon Cole',
  storekeeper: 'Stella Marsh',
  attendant: 'Ben Archer',
};
const BRANCH_STAFF: Partial<typeof MAIN_STAFF> = {
  admin: 'Nora Quinn',
  manager: 'Victor Lang',
  storekeeper: 'Leo Santos',
  attendant: 'Mina Sato',
};

export const BRANCH_ROLES = ROLES.filter((role) => role in BRANCH_STAFF);

export interface BusinessOptions {
  name: string;
  /** The domain of the users' email addresses: admin@…, branch.manager@… */
  domain: string;
  currency: string;
  /** The branch's name; without it, there is only the main location. */
  branch?: string;
  createdAt?: Date;
  taxConfig?: Tenant['tax_config'];
}

const TAX = { name: 'Sales Tax', rate: 7.5 };
const TAX_CONFIG = {
  taxName: TAX.name,
  isEnabled: true,
  taxes: [{ ...TAX, appliesTo: ['products', 'services'], isDefault: true }],
};

export const emailOf = (role: Role, domain: string, where: 'main' | 'branch' = 'main') =>
  `${where === 'branch' ? 'branch.' : ''}${role}@${domain}`;

/** A new business with one user per role, and no other records. */
export function createBusiness(world: World, options: BusinessOptions): Business {
  const id = newId();
  const createdAt = (options.createdAt ?? new Date()).toISOString();
  const tenant: Tenant = {
    id,
    name: options.name,
    slug: slugOf(options.name),
    currency: options.currency,
    taxPercentile: TAX.rate,
    tax_name: TAX.name,
    is_tax_enabled: true,
    tax_number: '4410-2275-01',
    tax_config: options.taxConfig ?? TAX_CONFIG,
    activeStatus: 'active',
    verificationStatus: 'verified',
    companyImage: 'logo.png',
    address: '12 Market Street',
    phone: '+1 555 0100',
    email: `hello@${options.domain}`,
    country: 'United States',
    state: 'Ohio',
    city: 'Springfield',
    createdAt,
  };
  const business: Business = { id, main: createPlace(tenant), branches: new Map() };
  world.businesses.set(id, business);
  for (const role of ROLES) addFirstUser(world, business.main, role, emailOf(role, options.domain));

  if (options.branch) {
    const subLocationId = newId();
    const branch = createPlace({
      ...tenant,
      subLocationId,
      subLocationName: options.branch,
      name: options.branch,
      slug: slugOf(options.branch),
      address: '3 River Road',
      phone: '+1 555 0123',
    });
    business.branches.set(subLocationId, branch);
    for (const role of BRANCH_ROLES)
      addFirstUser(world, branch, role, emailOf(role, options.domain, 'branch'));
  }
  return business;
}

const slugOf = (name: string) => name.toLowerCase().replace(/\s+/g, '-');

function addFirstUser(world: World, place: Place, role: Role, email: string): void {
  const { subLocationId, address, city, state, country, createdAt } = place.tenant;
  const [names, firstExtension] = subLocationId ? [BRANCH_STAFF, 30] : [MAIN_STAFF, 10];
  const [fName = '', lName = ''] = names[role]?.split(' ') ?? [];
  const input = {
    email,
    password: PASSWORD,
    fName,
    lName,
    tenantUserRole: role,
    phone: `+1 555 01${firstExtension + ROLES.indexOf(role)}`,
    address,
    city,
    state,
    country,
    isActive: true,
    isVerified: true,
  };
  addUser(world, place, input, createdAt);
}

export function usersOf(world: World, business: Business): User[] {
  return [...world.users.values()].filter((user) => user.tenantId === business.id);
}
