import type { IncomingHttpHeaders } from 'node:http';
import type { User } from '../features/session/records';
import { type Place, placeOf, userByEmail, type World } from '../world';
import type { AskedBy } from './faults';
import { type Body, found, optionalText, Refusal } from './refusal';
import type { Call, Route, Rule, ServiceRequest } from './router';

export function bearerToken(headers: IncomingHttpHeaders): string {
  return /^Bearer (\S+)$/i.exec(headers.authorization ?? '')?.[1] ?? '';
}

/** The signed-in user of a token. Rejects missing, invalid and expired ones. */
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
 * The main location or branch in a path, if the user has access: everybody at their own, and admins and
 * managers of the main location at all branches. Without one in the path, it is the user's own.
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

/** The same for requests with the business and branch in the query or body. */
export function placeNamedIn({ world, user }: Call<never>, values: Body): Place {
  const tenantId = optionalText(values, 'tenantId') ?? user.tenantId;
  const subLocationId = optionalText(values, 'subLocationId');
  return placeOfPath(world, user, subLocationId ? { tenantId, subLocationId } : { tenantId }, {});
}

/** The user or business of a request, as far as token, path or email address tell. */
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

/** Users can see themselves; admins and managers their place's users and, from the main location, all. */
export function maySeeUser(user: User, asked: User): boolean {
  if (user.id === asked.id) return true;
  const sameTeam = !user.subLocationId || user.subLocationId === asked.subLocationId;
  return ['admin', 'manager'].includes(user.tenantUserRole) && user.tenantId === asked.tenantId && sameTeam;
}
