import { PASSWORD } from '../business';
import { changeOwnPassword } from '../features/session/passwords';
import type { Role, User } from '../features/session/records';
import { type Actor, logSignIn, logSignOut } from '../features/users/activities';
import {
  addUser,
  changeProfile,
  changeUser,
  createUser,
  deleteUser,
  staffOf,
  type UserInput,
} from '../features/users/staff';
import type { Place, World } from '../world';
import { Chance } from './random';

const DEVICES: Record<Role, string> = {
  admin: 'Chrome',
  manager: 'Android app',
  accountant: 'Firefox',
  supervisor: 'iOS app',
  storekeeper: 'Android app',
  attendant: 'Android app',
};

/** Hires colleagues, and logs what all users did with their accounts in a number of days until yesterday. */
export function runStaff(world: World, place: Place, days: number): void {
  const isBranch = place.tenant.subLocationId !== undefined;
  const chance = new Chance(isBranch ? -days : days);
  const [owner, manager] = staffOf(world, place);
  if (!owner || !manager) return;
  const acting = (user: User, daysAgo: number, hour: number): Actor => {
    const at = new Date();
    at.setDate(at.getDate() - daysAgo);
    at.setHours(hour, chance.whole(0, 59), chance.whole(0, 59));
    const address = isBranch ? '192.0.2.42' : '192.0.2.17';
    const ipAddress = chance.next() < 0.2 ? [address, '198.51.100.7'] : address;
    return { user, at, browserType: DEVICES[user.tenantUserRole], ipAddress };
  };
  const hire = (daysAgo: number, fName: string, lName: string, role: Role, phone: string) =>
    createUser(world, acting(owner, daysAgo, 10), place, { ...newcomer(place, fName, lName, role), phone });

  let leaver: User | undefined;
  if (isBranch) {
    hire(days - 20, 'Hana', 'Novak', 'attendant', '+1 555 0136');
  } else {
    leaver = hire(days, 'Tom', 'Baker', 'attendant', '+1 555 0116');
    hire(days - 30, 'Grace', 'Okafor', 'storekeeper', '+1 555 0117');
    const neverCame = hire(32, 'Omar', 'Haddad', 'attendant', '+1 555 0118');
    deleteUser(world, acting(manager, 27, 16), neverCame);
    hire(25, 'Lena', 'Fischer', 'attendant', '+1 555 0118');
  }
  changeProfile(world, acting(manager, 12, 11), {});
  changeOwnPassword(world, acting(owner, 33, 14), PASSWORD);

  for (let ago = days; ago > 0; ago -= 1) {
    for (const user of staffOf(world, place)) {
      const morning = acting(user, ago, 7);
      const notHiredYet = user.createdAt > morning.at.toISOString();
      if (notHiredYet || chance.next() < 0.7) continue;
      logSignIn(world, morning);
      if (chance.next() < 0.5) logSignOut(world, { ...morning, at: acting(user, ago, 20).at });
    }
  }
  if (leaver) changeUser(world, acting(owner, 1, 21), leaver, { isActive: false });
}

/** Adds users up to this number: "Staff 01", "Staff 02" and so on. Every fifth one is inactive. */
export function fillStaff(world: World, place: Place, count: number): void {
  const missing = count - staffOf(world, place).length;
  for (let number = 1; number <= missing; number += 1) {
    const role = number % 3 === 0 ? 'storekeeper' : 'attendant';
    const input = newcomer(place, 'Staff', String(number).padStart(2, '0'), role);
    addUser(world, place, { ...input, isActive: number % 5 > 0 }, place.tenant.createdAt);
  }
}

function newcomer({ tenant }: Place, fName: string, lName: string, tenantUserRole: Role): UserInput {
  const { address, city, state, country } = tenant;
  const email = tenant.email.replace(/^[^@]+/, `${fName}.${lName}`.toLowerCase());
  const contact = { email, phone: '+1 555 0150', address, city, state, country };
  return { fName, lName, tenantUserRole, ...contact, password: PASSWORD, isActive: true, isVerified: true };
}
