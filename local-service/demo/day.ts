import { accountsOf } from '../features/accounts/money';
import type { Account, AccountKind } from '../features/accounts/records';
import type { Role, User } from '../features/session/records';
import { found } from '../http/refusal';
import type { Place } from '../world';
import type { Chance } from './random';

/** One day of a generated shop, planned by each feature. */
export interface Day {
  place: Place;
  /** Days before today. Only 0 is certain to be in the current month. */
  ago: number;
  /** The shop's first day. */
  first: boolean;
  /** How much of the usual opening hours has passed: 1, but less today. */
  share: number;
  /** Each feature has its own, so that changes to one don't affect the others' records. */
  chance: Chance;
  /** How many days before this one a record was made. */
  ageOf(record: { timeStamp: string }): number;
  /** Who with this role is at work, or else the admin. */
  staff(role: Role): User;
  /**
   * Schedules work during the day, from 0 (opening) to 1 (closing). The work of all features runs in
   * chronological order, so read stock and money only inside `work`.
   */
  at(part: number, work: (at: Date) => void): void;
}

/** Branches do everything on a smaller scale. */
export const scaleOf = (place: Place) => (place.tenant.subLocationId ? 0.4 : 1);

export const firstAccount = (place: Place, kind: AccountKind): Account =>
  found(accountsOf(place, kind)[0], 'Account');

/** The ids of the first two facilities of all generated shops. */
export function facilitiesOf(place: Place) {
  const [shop = '', storeRoom = ''] = place.facilities.keys();
  return { shop, storeRoom };
}
