import { newId } from '../ids';
import { Refusal } from './refusal';
import type { Method } from './request';

/** Whose requests go wrong: one business's, one user's (sign-in included), or those sent with a key of one's own. */
type FaultScope =
  | { tenantId: string }
  | { email: string }
  /** The value of the header `X-Test-Key`. */
  | { key: string }
  /** Only for a service that a test has to itself. */
  | { everybody: true };

export type FaultKind =
  | { kind: 'delay'; ms: number }
  | { kind: 'refuse'; status: number; body?: unknown }
  /** The change is made, and the answer is JSON cut short. */
  | { kind: 'garbled answer' }
  /** A network's sign-in page or the like answers in place of the service: nothing has happened. */
  | { kind: 'web page' }
  /** Nothing goes wrong, but the answer says yes and no as 1 and 0, and writes its numbers as text. */
  | { kind: 'loose types' }
  /** The connection breaks before anything has happened. */
  | { kind: 'lost before' }
  /** The change is made, but the connection breaks before the answer. */
  | { kind: 'lost after' };

export type Fault = FaultScope &
  FaultKind & {
    method?: Method;
    /** A pattern: `/products` hits every path that holds it, `/products$` those that end so. */
    path?: string;
    /** How many requests it hits, 1 unless said; or which share of them, evenly spread, until it is switched off. */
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
  /** Adds up the share; a request is hit whenever this reaches the next whole number. */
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

  /** The faults that hit this request, in the order in which they were asked for. */
  take(request: AskedBy): FaultKind[] {
    const hit = this.active.filter((entry) => matches(entry.fault, request) && isDue(entry));
    this.active = this.active.filter((entry) => entry.left > 0);
    return hit.map((entry) => entry.fault);
  }
}

/** Writes an answer's values as `loose types` asks; `success` is no record's flag and stays. */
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
