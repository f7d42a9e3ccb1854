import type { User } from './features/session/records';
import { newId } from './ids';

/** Kinds of stock movement, as the stock history names them. */
export type StockMovement =
  | 'supply'
  | 'sale'
  | 'return'
  | 'sales return'
  | 'supply return'
  | 'resupplied'
  | 'damaged'
  | 'promo'
  | 'stock_adjustment'
  | 'transfer_in'
  | 'transfer_out';

/** Who made an entry. */
type Staff = Pick<User, 'fName' | 'lName'>;

export const fullName = ({ fName, lName }: Staff) => `${fName} ${lName}`;

/** Who makes a change, and when: now, unless the demo or a test books the past. */
export interface Act {
  by: User;
  at?: Date;
}

/** An act where a name is all that counts: what the service does by itself has no user. */
export interface SignedAct {
  by: Staff;
  at?: Date;
}

/** An act as an entry keeps it. */
export const signed = ({ by, at = new Date() }: SignedAct) => ({
  by: { fName: by.fName, lName: by.lName },
  at: at.toISOString(),
});

export interface StockEntry {
  id: string;
  productId: string;
  facilityId: string;
  type: StockMovement;
  /** Base units: above 0 into the facility, below 0 out of it. */
  quantity: number;
  /** ISO time. */
  at: string;
  by: Staff;
  /** The sale, supply or other record behind the movement. */
  recordId?: string;
  description?: string;
}

export const incoming = ({ quantity }: StockEntry) => Math.max(0, quantity);
export const outgoing = ({ quantity }: StockEntry) => Math.max(0, -quantity);

export interface MoneyEntry {
  id: string;
  accountId: string;
  /** Above 0 a deposit, below 0 a withdrawal. */
  amount: number;
  at: string;
  by: Staff;
  description: string;
  recordId?: string;
}

/**
 * Every change of stock or of an account's balance is one entry, and nothing else holds such a figure: whatever is
 * reported adds up entries, so that all figures agree.
 */
class Ledger<Entry extends { id: string; at: string }> {
  private readonly entries = new Map<string, Entry[]>();

  constructor(private readonly subject: (entry: Omit<Entry, 'id'>) => string) {}

  post(entry: Omit<Entry, 'id'>): Entry {
    const subject = this.subject(entry);
    const posted = { id: newId(), ...entry } as Entry;
    const entries = this.entries.get(subject) ?? [];
    // A back-dated entry takes its place in time, so that the figures of a history follow from each other.
    entries.splice(entries.findLastIndex(({ at }) => at <= posted.at) + 1, 0, posted);
    this.entries.set(subject, entries);
    return posted;
  }

  /** The entries of a product or an account, the oldest first. */
  of(subject: string): readonly Entry[] {
    return this.entries.get(subject) ?? [];
  }
}

export class StockLedger extends Ledger<StockEntry> {
  constructor() {
    super((entry) => entry.productId);
  }

  /** A product's stock in one facility, or in all of them. */
  quantity(productId: string, facilityId?: string): number {
    const entries = this.of(productId).filter(
      (entry) => facilityId === undefined || entry.facilityId === facilityId,
    );
    return sum(entries, (entry) => entry.quantity);
  }
}

export class MoneyLedger extends Ledger<MoneyEntry> {
  constructor() {
    super((entry) => entry.accountId);
  }

  balance(accountId: string): number {
    return sum(this.of(accountId), (entry) => entry.amount);
  }
}

/** Adds up without the dust of binary fractions: 0.1 + 0.2 is 0.3. */
export function sum<T>(rows: Iterable<T>, value: (row: T) => number): number {
  let total = 0;
  for (const row of rows) total += value(row);
  return Math.round(total * 1e6) / 1e6;
}

/** Rounds to cents, a half away from 0 also where binary fractions fall just short of it: 1.005 is 1.01. */
export const toCents = (amount: number) =>
  (Math.sign(amount) * Math.round(Math.abs(amount) * 100 * (1 + 4 * Number.EPSILON) + 1e-6)) / 100;
