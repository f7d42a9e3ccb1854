import { accountsOf } from '../features/accounts/money';
import type { Account, AccountKind } from '../features/accounts/records';
import type { Role, User } from '../features/session/records';
import { found } from '../http/refusal';
import type { Place } from '../world';
import type { Chance } from './random';

/** One day of a made-up shop, as a feature plans it. */
export interface Day {
  place: Place;
  /** Days before today: 0 is today, the only one that surely lies in the current month. */
  ago: number;
  /** The shop's first day of trade. */
  first: boolean;
  /** The feature's own, so that its records don't change with those of another. */
  chance: Chance;
  /** The place's user of that role; its admin where it has none. */
  staff(role: Role): User;
  /**
   * Plans work for a moment of the day, from 0 for opening to 1 for closing. The work of all features is done in
   * the order of time, so it looks at stock and money only when its turn comes.
   */
  at(part: number, work: (at: Date) => void): void;
}

/** A branch does in small what the main location does. */
export const scaleOf = (place: Place) => (place.tenant.subLocationId ? 0.4 : 1);

export const firstAccount = (place: Place, kind: AccountKind): Account =>
  found(accountsOf(place, kind)[0], 'Account');

/** The ids of the facilities that every made-up shop opens with. */
export function facilitiesOf(place: Place) {
  const [shop = '', storeRoom = '', warehouse = ''] = place.facilities.keys();
  return { shop, storeRoom, warehouse };
}
