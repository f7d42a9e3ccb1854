import type { IncomingHttpHeaders } from 'node:http';
import type { User } from '../features/session/records';
import { type Place, placeOf, userByEmail, type World } from '../world';
import type { AskedBy } from './faults';
import { type Body, found, optionalText, Refusal } from './refusal';
import type { Call, Route, Rule, ServiceRequest } from './router';

export function bearerToken(headers: IncomingHttpHeaders): string {
  return /^Bearer (\S+)$/i.exec(headers.authorization ?? '')?.[1] ?? '';
}

/** The signed-in user whom the token stands for; a missing, foreign or ended one is refused. */
export function userOfToken(world: World, headers: IncomingHttpHeaders): User {
  const session = world.sessions.get(bearerToken(headers));
  const user = session && session.expiresAt > Date.now() ? world.users.get(session.userId) : undefined;
  if (!user) throw new Refusal(401, 'Your session has ended. Please log in again.');
  return user;
}

export function checkRole(user: User, { roles }: Rule): void {
  if (roles && !roles.includes(user.tenantUserRole)) {
    throw new Refusal(403, `This is not open to the role ${user.tenantUserRole}`);
  }
}

/**
 * The main location or branch that a path names, if the user may work there: in the own one, and from the main
 * location as admin or manager in every branch. A path that names none means the user's own.
 */
export function placeOfPath(world: World, user: User, params: Record<string, string>, rule: Rule): Place {
  const { tenantId = user.tenantId, subLocationId } = params;
  if (tenantId !== user.tenantId) throw new Refusal(403, 'This business is not yours');
  const own = placeOf(world, user);
  if (subLocationId === undefined) {
    if (user.subLocationId && params.tenantId !== undefined && !rule.branchUsersToo) {
      throw new Refusal(403, 'This is not open to branch users');
    }
    return own;
  }
  if (subLocationId === user.subLocationId) return own;
  if (user.subLocationId || !['admin', 'manager'].includes(user.tenantUserRole)) {
    throw new Refusal(403, 'This branch is not yours');
  }
  return found(world.businesses.get(tenantId)?.branches.get(subLocationId), 'Branch');
}

/** The same for a request that names business and branch in its query or body. */
export function placeNamedIn({ world, user }: Call<never>, values: Body): Place {
  const tenantId = optionalText(values, 'tenantId') ?? user.tenantId;
  const subLocationId = optionalText(values, 'subLocationId');
  return placeOfPath(world, user, subLocationId ? { tenantId, subLocationId } : { tenantId }, {});
}

/** Whose request it is, as far as token, path or a typed e-mail address tell. */
export function askedBy(
  world: World,
  { method }: Route,
  { path, params, body, headers }: ServiceRequest,
): AskedBy {
  const session = world.sessions.get(bearerToken(headers));
  const typed = [params.email, body.email, body.userEmail].find((email) => typeof email === 'string');
  const user = session ? world.users.get(session.userId) : userByEmail(world, typed ?? '');
  return {
    method,
    path,
    tenantId: user?.tenantId ?? params.tenantId,
    email: user?.email ?? typed,
    key: headers['x-test-key']?.toString(),
  };
}

/** Everybody sees oneself, admins and managers all users of their place, from the main location the branches' too. */
export function maySeeUser(user: User, asked: User): boolean {
  if (user.id === asked.id) return true;
  const sameTeam = !user.subLocationId || user.subLocationId === asked.subLocationId;
  return ['admin', 'manager'].includes(user.tenantUserRole) && user.tenantId === asked.tenantId && sameTeam;
}
