import { BRANCH_ROLES, createBusiness, emailOf, PASSWORD } from '../business';
import { removeOlderThan } from '../features/notifications/notify';
import { ROLES } from '../features/session/records';
import { staffOf } from '../features/users/staff';
import { type Business, placesOf, type World } from '../world';
import { openShop } from './shop';
import { runStaff } from './staff';
import { trade } from './trade';

const DOMAIN = 'demo.shop';
const UNREAD = 6;
const DAYS_OF_TRADE = 120;

/** The demo business's users. */
export const DEMO_USERS = [
  ...ROLES.map((role) => ({ email: emailOf(role, DOMAIN), password: PASSWORD, role })),
  ...BRANCH_ROLES.map((role) => ({ email: emailOf(role, DOMAIN, 'branch'), password: PASSWORD, role })),
];

const openingDay = (daysOfTrade: number) => new Date(Date.now() - (daysOfTrade + 1) * 86_400_000);

/** The business that exists when the service starts. */
export function createDemo(world: World): void {
  const business = createBusiness(world, {
    name: 'Corner Market',
    domain: DOMAIN,
    currency: 'USD',
    branch: 'Riverside Branch',
    createdAt: openingDay(DAYS_OF_TRADE),
  });
  for (const place of placesOf(business)) runStaff(world, place, DAYS_OF_TRADE);
  fillBusiness(world, business, { daysOfTrade: DAYS_OF_TRADE });
}

/** Sets up shops at the main location and the branches, and lets them trade until now. */
export function fillBusiness(
  world: World,
  business: Business,
  { products, daysOfTrade = 0 }: { products?: number; daysOfTrade?: number },
): void {
  const openedAt = openingDay(daysOfTrade);
  for (const place of placesOf(business)) {
    const staff = staffOf(world, place);
    const [owner] = staff;
    if (!owner) continue;
    openShop(place, owner, { products, openedAt });
    place.notifications.clear();
    if (daysOfTrade > 0) trade(place, staff, daysOfTrade);
    removeOlderThan(place, 14);
    for (const notification of [...place.notifications.values()].slice(0, -UNREAD))
      notification.isRead = true;
  }
}
