import { BRANCH_ROLES, createBusiness, emailOf, PASSWORD, ROLES, usersOf } from '../business';
import type { Business, World } from '../world';
import { openShop } from './shop';
import { trade } from './trade';

const DOMAIN = 'demo.shop';

/** With whom one can sign in at the demo business. */
export const DEMO_USERS = [
  ...ROLES.map((role) => ({ email: emailOf(role, DOMAIN), password: PASSWORD, role })),
  ...BRANCH_ROLES.map((role) => ({ email: emailOf(role, DOMAIN, 'branch'), password: PASSWORD, role })),
];

/** The business with which the service starts. */
export function createDemo(world: World): void {
  const business = createBusiness(world, {
    name: 'Corner Market',
    domain: DOMAIN,
    currency: 'USD',
    branch: 'Riverside Branch',
  });
  fillBusiness(world, business, { daysOfTrade: 120 });
}

/** Gives the main location and the branches a shop each, which has traded up to now. */
export function fillBusiness(
  world: World,
  business: Business,
  { products, daysOfTrade = 0 }: { products?: number; daysOfTrade?: number },
): void {
  const openedAt = new Date(Date.now() - (daysOfTrade + 1) * 86_400_000);
  for (const place of [business.main, ...business.branches.values()]) {
    const staff = usersOf(world, business).filter(
      (user) => user.subLocationId === place.tenant.subLocationId,
    );
    const [owner] = staff;
    if (!owner) continue;
    openShop(place, owner, { products, openedAt });
    if (daysOfTrade > 0) trade(place, staff, daysOfTrade);
  }
}
