import type { User } from '../features/session/records';
import { Refusal } from './refusal';
import type { Call, OpenCall, Route } from './router';

/** For the fault `other manners`: the route as another service might answer it. */
export function inOtherManners(route: Route): Route {
  if (!route.open) return { ...route, handle: (call: Call) => withoutBlanks(answer(route, call)) };
  // Without a sign-in, only pictures and pages are read.
  if (route.method === 'GET') return route;
  return { ...route, handle: (call: OpenCall) => withoutBlanks(route.handle(call)) };
}

const MAX_ROWS = 50;

const BROKEN = /\/(products|suppliers|assets|credit-notes)\/:\w+$/;
const OFFICE_ONLY = /\/(credit-sales-services|aggregated-creditors|credits\/adjustments|credit-notes)\b/;
const EMPTY_LISTS = /\/(facilities|contributions|contributions\/history)$/;
/** Everybody's, of which the app drops what isn't for its user. */
const FOR_ALL = /\/notifications$/;
/** Changes whose new id the app shows, and questions that are sent like changes. */
const ANSWERED_IN_FULL = /\/(createSale|salesReturn|products\/scan|credit-notes\/validate)$/;

function answer({ method, path, handle }: Route & { open: false }, call: Call): unknown {
  if (['attendant', 'storekeeper'].includes(call.user.tenantUserRole) && OFFICE_ONLY.test(path)) {
    throw new Refusal(403, 'Access denied');
  }
  if (method !== 'GET') {
    const result = handle(call);
    return ANSWERED_IN_FULL.test(path) ? result : { success: true };
  }
  if (BROKEN.test(path)) throw new Refusal(500, 'Internal server error');
  if (Number(call.query.get('limit')) > MAX_ROWS) call.query.set('limit', String(MAX_ROWS));
  const user: User = FOR_ALL.test(path) ? { ...call.user, tenantUserRole: 'admin' } : call.user;
  const result = handle({ ...call, user });
  if (rowsOf(result)?.length === 0 && !EMPTY_LISTS.test(path)) throw new Refusal(404, 'No records found');
  return result;
}

/** The rows of a list; undefined for other answers. */
function rowsOf(result: unknown): unknown[] | undefined {
  const { data, records, accountNumbers, users } = Object(result);
  return [result, data, records, accountNumbers, users].find(Array.isArray);
}

const NEVER_LEFT_OUT = ['success', 'isActive', 'enabled', 'soundEnabled'];

function withoutBlanks(result: unknown): unknown {
  const write = (name: string, value: unknown) =>
    [null, false, ''].some((blank) => value === blank) && !NEVER_LEFT_OUT.includes(name) ? undefined : value;
  return JSON.parse(JSON.stringify(result, write));
}
