import type { User } from './features/session/records';
import { newId } from './ids';

/** The types of stock movements in the stock history. */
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

/** The user who made an entry. */
type Staff = Pick<User, 'fName' | 'lName'>;

export const fullName = ({ fName, lName }: Staff) => `${fName} ${lName}`;

/** Who makes a change, and when: by default now, but the demo and tests also book in the past. */
export interface Act {
  by: User;
  at?: Date;
}

/** An act that only needs a name: changes by the service itself have no user. */
export interface SignedAct {
  by: Staff;
  at?: Date;
}

/** An act in the format of an entry. */
export const signed = ({ by, at = new Date() }: SignedAct) => ({
  by: { fName: by.fName, lName: by.lName },
  at: at.toISOString(),
});

export interface StockEntry {
  id: string;
  productId: string;
  facilityId: string;
  type: StockMovement;
  /** In base units: positive adds to the facility's stock, negative removes from it. */
  quantity: number;
  /** ISO time. */
  at: string;
  by: Staff;
  /** The sale, supply or other record that caused the movement. */
  recordId?: string;
  description?: string;
}

export const incoming = ({ quantity }: StockEntry) => Math.max(0, quantity);
export const outgoing = ({ quantity }: StockEntry) => Math.max(0, -quantity);

export interface MoneyEntry {
  id: string;
  accountId: string;
  /** Positive for deposits, negative for withdrawals. */
  amount: number;
  at: string;
  by: Staff;
  description: string;
  recordId?: string;
}

/**
 * Each change of stock or of a balance is an entry, and these figures aren't stored anywhere else: all
 * reports add up entries, so that they always agree.
 */
class Ledger<Entry extends { id: string; at: string }> {
  private readonly entries = new Map<string, Entry[]>();

  constructor(private readonly subject: (entry: Omit<Entry, 'id'>) => string) {}

  post(entry: Omit<Entry, 'id'>): Entry {
    const subject = this.subject(entry);
    const posted = { id: newId(), ...entry } as Entry;
    const entries = this.entries.get(subject) ?? [];
    // Back-dated entries are inserted in chronological order, so that a history's figures are consistent.
    entries.splice(entries.findLastIndex(({ at }) => at <= posted.at) + 1, 0, posted);
    this.entries.set(subject, entries);
    return posted;
  }

  /** The entries of a product or an account, oldest first. */
  of(subject: string): readonly Entry[] {
    return this.entries.get(subject) ?? [];
  }
}

export class StockLedger extends Ledger<StockEntry> {
  constructor() {
    super((entry) => entry.productId);
  }

  /** A product's stock in one facility, or in all. */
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

/** Adds up without floating-point errors: 0.1 + 0.2 is 0.3. */
export function sum<T>(rows: Iterable<T>, value: (row: T) => number): number {
  let total = 0;
  for (const row of rows) total += value(row);
  return Math.round(total * 1e6) / 1e6;
}

/** Rounds to cents, half away from 0, despite floating-point errors: 1.005 becomes 1.01. */
export const toCents = (amount: number) =>
  (Math.sign(amount) * Math.round(Math.abs(amount) * 100 * (1 + 4 * Number.EPSILON) + 1e-6)) / 100;
