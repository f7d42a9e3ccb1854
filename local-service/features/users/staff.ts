import { Refusal } from '../../http/refusal';
import { fullName } from '../../ledgers';
import { add, type Place, userByEmail, type World } from '../../world';
import { endSessions, replacePassword } from '../session/passwords';
import type { User } from '../session/records';
import { type Actor, logActivity } from './activities';

/** The fields that users can edit themselves. */
export type Profile = Pick<User, 'fName' | 'lName' | 'phone' | 'country' | 'state' | 'city' | 'address'>;

/** The fields that those who manage the staff can edit. */
export type UserInput = Profile &
  Pick<User, 'email' | 'tenantUserRole' | 'isActive' | 'isVerified'> & { password: string };

const SHORTEST_PASSWORD = 6;

export function staffOf(world: World, { tenant }: Place): User[] {
  return [...world.users.values()].filter(
    (user) => user.tenantId === tenant.id && user.subLocationId === tenant.subLocationId,
  );
}

/** Adds a user without checking permissions, as for a business's first users. */
export function addUser(world: World, { tenant }: Place, input: UserInput, createdAt: string): User {
  const { password, ...details } = input;
  const { subLocationId, subLocationName } = tenant;
  const user = add(world.users, {
    ...details,
    tenantId: tenant.id,
    ...(subLocationId ? { type: 'sub' as const, subLocationId, subLocationName } : {}),
    createdAt,
  });
  world.passwords.set(user.id, password);
  return user;
}

export function createUser(world: World, actor: Actor, place: Place, input: UserInput): User {
  if (input.tenantUserRole === 'admin') needAdmin(actor, 'create an admin');
  checkSignInDetails(world, input);
  const user = addUser(world, place, input, actor.at.toISOString());
  logActivity(world, actor, 'user_created', `Created the ${user.tenantUserRole} ${fullName(user)}`);
  return user;
}

/** Fields without a change stay the same. */
export function changeUser(world: World, actor: Actor, user: User, changes: Partial<UserInput>): void {
  const { password, ...details } = changes;
  const role = details.tenantUserRole ?? user.tenantUserRole;
  const newRole = role !== user.tenantUserRole;
  if (user.tenantUserRole === 'admin') needAdmin(actor, 'change an admin');
  if (role === 'admin') needAdmin(actor, 'make somebody an admin');
  if (actor.user.tenantUserRole === 'accountant' && (newRole || password !== undefined)) {
    throw new Refusal(403, 'An accountant cannot change a role or a password');
  }
  if (newRole) notOneself(actor, user, 'change the role of');
  if (details.isActive === false) notOneself(actor, user, 'switch off');
  checkSignInDetails(world, changes, user);

  Object.assign(user, details);
  if (password !== undefined) replacePassword(world, user, password, actor.session);
  if (!user.isActive) endSessions(world, user);
  logActivity(world, actor, 'user_updated', `Updated the user ${fullName(user)}`);
}

export function deleteUser(world: World, actor: Actor, user: User): void {
  notOneself(actor, user, 'delete');
  if (user.tenantUserRole === 'admin') needAdmin(actor, 'delete an admin');
  endSessions(world, user);
  world.passwords.delete(user.id);
  world.users.delete(user.id);
  logActivity(world, actor, 'user_deleted', `Deleted the user ${fullName(user)}`);
}

export function changeProfile(world: World, actor: Actor, changes: Partial<Profile>): void {
  Object.assign(actor.user, changes);
  logActivity(world, actor, 'profile_update', 'Updated the profile');
}

function needAdmin({ user }: Actor, deed: string): void {
  if (user.tenantUserRole !== 'admin') throw new Refusal(403, `Only an admin can ${deed}`);
}

function notOneself(actor: Actor, user: User, deed: string): void {
  if (actor.user.id === user.id) throw new Refusal(403, `You cannot ${deed} your own account`);
}

function checkSignInDetails(world: World, { email, password }: Partial<UserInput>, owner?: User): void {
  const holder = email === undefined ? undefined : userByEmail(world, email);
  if (holder && holder !== owner) throw new Refusal(409, 'A user with this email already exists');
  if (password !== undefined && password.length < SHORTEST_PASSWORD) {
    throw new Refusal(400, `The password needs at least ${SHORTEST_PASSWORD} characters`);
  }
}
