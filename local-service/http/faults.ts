import { newId } from '../ids';
import { Refusal } from './refusal';
import type { Method } from './request';

/** Whose requests are affected: a business's, a user's (including the sign-in), or those with a key. */
type FaultScope =
  | { tenantId: string }
  | { email: string }
  /** The value of the header `X-Test-Key`. */
  | { key: string }
  /** Only for a service that a test doesn't share. */
  | { everybody: true };

export type FaultKind =
  | { kind: 'delay'; ms: number }
  | { kind: 'refuse'; status: number; body?: unknown }
  /** The change is made, but the JSON in the response is cut off. */
  | { kind: 'garbled answer' }
  /** Something like a captive portal responds with a web page, and the service never gets the request. */
  | { kind: 'web page' }
  /** No fault, but the response has 1 and 0 for booleans, and texts for numbers. */
  | { kind: 'loose types' }
  /** No fault, but the service answers as another one might: see `manners.ts`. */
  | { kind: 'other manners' }
  /** The connection breaks before the change is made. */
  | { kind: 'lost before' }
  /** The change is made, but the connection breaks before the response. */
  | { kind: 'lost after' };

export type Fault = FaultScope &
  FaultKind & {
    method?: Method;
    /** A pattern: `/products` matches all paths that include it, `/products$` those that end with it. */
    path?: string;
    /** The number of affected requests, by default 1, or a share of them until the fault is removed. */
    next?: number;
    share?: number;
  };

export interface AskedBy {
  method: string;
  path: string;
  tenantId?: string;
  email?: string;
  key?: string;
}

interface ActiveFault {
  id: string;
  fault: Fault;
  left: number;
  /** Adds up the share: a request is affected whenever this reaches the next integer. */
  progress: number;
}

export class Faults {
  private active: ActiveFault[] = [];

  add(fault: Fault): string {
    const scoped = 'tenantId' in fault || 'email' in fault || 'key' in fault || 'everybody' in fault;
    if (!scoped)
      throw new Refusal(400, 'A fault needs a tenantId, an email or a key, so that it disturbs nobody else');
    const id = newId();
    const left = fault.share === undefined ? (fault.next ?? 1) : Number.POSITIVE_INFINITY;
    this.active.push({ id, fault, left, progress: 0 });
    return id;
  }

  remove(id: string): void {
    this.active = this.active.filter((entry) => entry.id !== id);
  }

  /** The faults for this request, in the order in which they were added. */
  take(request: AskedBy): FaultKind[] {
    const hit = this.active.filter((entry) => matches(entry.fault, request) && isDue(entry));
    this.active = this.active.filter((entry) => entry.left > 0);
    return hit.map((entry) => entry.fault);
  }
}

/** Converts a value for `loose types`, except for `success`, which isn't a record's field. */
export function loosely(name: string, value: unknown): unknown {
  if (typeof value === 'boolean' && name !== 'success') return Number(value);
  return typeof value === 'number' ? String(value) : value;
}

function matches(fault: Fault, request: AskedBy): boolean {
  if (fault.method !== undefined && fault.method !== request.method) return false;
  if (fault.path !== undefined && !new RegExp(fault.path).test(request.path)) return false;
  if ('tenantId' in fault) return fault.tenantId === request.tenantId;
  if ('email' in fault) return fault.email.toLowerCase() === request.email?.toLowerCase();
  if ('key' in fault) return fault.key === request.key;
  return true;
}

function isDue(entry: ActiveFault): boolean {
  entry.left -= 1;
  const { share } = entry.fault;
  if (share === undefined) return true;
  const before = Math.floor(entry.progress);
  entry.progress += share;
  return Math.floor(entry.progress) > before;
}
