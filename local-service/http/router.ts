import type { IncomingHttpHeaders } from 'node:http';
import type { Role, User } from '../features/session/records';
import type { Place, World } from '../world';
import { Refusal } from './refusal';
import type { Method, UploadedFile } from './request';

type ParamNames<Path extends string> = Path extends `${string}:${infer Name}/${infer Rest}`
  ? Name | ParamNames<Rest>
  : Path extends `${string}:${infer Name}`
    ? Name
    : never;

/** A request as received. */
export interface ServiceRequest<Name extends string = string> {
  path: string;
  /** The parameters in the path, decoded. */
  params: Record<Name, string>;
  query: URLSearchParams;
  body: Record<string, unknown>;
  files: Record<string, UploadedFile>;
  headers: IncomingHttpHeaders;
  /** The client's IP address. */
  address: string;
}

/** The argument of all handlers. */
export interface OpenCall<Name extends string = string> extends ServiceRequest<Name> {
  world: World;
}

/** The argument of handlers for signed-in users. */
export interface Call<Name extends string = string> extends OpenCall<Name> {
  user: User;
  /** The main location or branch that the request is for. */
  place: Place;
}

export interface Rule {
  /** The roles with access; by default all. */
  roles?: readonly Role[];
  /** The path has no branch form: branch users use the main one for their branch. */
  branchUsersToo?: boolean;
}

export const LEADERS: Rule = { roles: ['admin', 'manager'] };
/** The roles that manage the accounts. */
export const OFFICE: Rule = { roles: ['admin', 'manager', 'accountant'] };
/** The roles that can confirm payments. */
export const CASHIERS: Rule = { roles: ['admin', 'manager', 'accountant', 'supervisor'] };

export type Route = { method: Method; path: string } & (
  | { open: true; handle(call: OpenCall): unknown }
  | { open: false; handle(call: Call): unknown; rule: Rule }
);

/** A route for signed-in users. Several paths are the main and the branch form of the same request. */
export function route<const Path extends string>(
  method: Method,
  paths: Path | readonly Path[],
  handle: (call: Call<ParamNames<Path>>) => unknown,
  rule: Rule = {},
): Route[] {
  return listOf(paths).map((path) => ({ method, path, open: false, handle, rule }));
}

/** A route without a sign-in: for signing in, resetting passwords, the health check, pictures and tests. */
export function openRoute<const Path extends string>(
  method: Method,
  paths: Path | readonly Path[],
  handle: (call: OpenCall<ParamNames<Path>>) => unknown,
): Route[] {
  return listOf(paths).map((path) => ({ method, path, open: true, handle }));
}

/** The main and the branch form of a path with the usual pattern: `at('/customers')`. */
export function at<const Tail extends string>(tail: Tail) {
  return [
    `/api/tenants/:tenantId${tail}`,
    `/api/tenants/:tenantId/sub-location/:subLocationId${tail}`,
  ] as const;
}

/** The same for paths with the branch at the end: `atEnd('/suppliers')`. */
export function atEnd<const Tail extends string>(tail: Tail) {
  return [
    `/api/tenants/:tenantId${tail}`,
    `/api/tenants/:tenantId${tail}/sub-location/:subLocationId`,
  ] as const;
}

/** The same for paths with the branch's segment in the plural: `atPlural('/facilities')`. */
export function atPlural<const Tail extends string>(tail: Tail) {
  return [
    `/api/tenants/:tenantId${tail}`,
    `/api/tenants/:tenantId/sub-locations/:subLocationId${tail}`,
  ] as const;
}

const listOf = <T extends string>(one: T | readonly T[]): readonly T[] =>
  typeof one === 'string' ? [one] : one;

export interface Match {
  route: Route;
  params: Record<string, string>;
}

/** Finds the route for a path. Literal segments take precedence over parameters. */
export function createRouter(routes: readonly Route[]) {
  const known = routes
    .map((entry) => ({ entry, segments: entry.path.split('/') }))
    .sort((a, b) => rank(a.segments).localeCompare(rank(b.segments)));

  return (method: string, path: string): Match => {
    const asked = path.split('/').map(decodeSegment);
    for (const { entry, segments } of known) {
      if (entry.method !== method || segments.length !== asked.length) continue;
      const params = matchSegments(segments, asked);
      if (params) return { route: entry, params };
    }
    // Not 404, which the app reads as an empty list.
    throw new Refusal(501, `The local service has no ${method} ${path}`);
  };
}

const rank = (segments: readonly string[]) =>
  segments.map((segment) => (segment.startsWith(':') ? '1' : '0')).join('');

function decodeSegment(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    throw new Refusal(400, 'The address is not properly encoded');
  }
}

function matchSegments(segments: readonly string[], asked: readonly string[]) {
  const params: Record<string, string> = {};
  for (const [index, segment] of segments.entries()) {
    const value = asked[index] ?? '';
    if (segment.startsWith(':') && value !== '') params[segment.slice(1)] = value;
    else if (segment !== value) return undefined;
  }
  return params;
}
