import { newId } from './ids';

/** Kinds of stock movement, as the stock history names them. */
export type StockMovement =
  | 'supply'
  | 'sale'
  | 'return'
  | 'sales return'
  | 'resupplied'
  | 'damaged'
  | 'promo'
  | 'stock_adjustment'
  | 'transfer_in'
  | 'transfer_out';

export interface StockEntry {
  id: string;
  productId: string;
  facilityId: string;
  type: StockMovement;
  /** Base units: above 0 into the facility, below 0 out of it. */
  quantity: number;
  /** ISO time. */
  at: string;
  /** Who moved it. */
  by: string;
  /** The sale, supply or other record behind the movement. */
  recordId?: string;
}

export interface MoneyEntry {
  id: string;
  accountId: string;
  /** Above 0 a deposit, below 0 a withdrawal. */
  amount: number;
  at: string;
  by: { fName: string; lName: string };
  description: string;
  recordId?: string;
}

/**
 * Every change of a quantity or a balance is one entry; nothing else holds such a figure. The running sums
 * only save adding up the entries each time.
 */
class Ledger<Entry extends { id: string }> {
  readonly entries: Entry[] = [];
  private readonly sums = new Map<string, number>();

  constructor(
    private readonly key: (entry: Entry) => string,
    private readonly change: (entry: Entry) => number,
  ) {}

  post(entry: Omit<Entry, 'id'>): Entry {
    const posted = { id: newId(), ...entry } as Entry;
    this.entries.push(posted);
    const key = this.key(posted);
    this.sums.set(key, exact((this.sums.get(key) ?? 0) + this.change(posted)));
    return posted;
  }

  protected sum(key: string): number {
    return this.sums.get(key) ?? 0;
  }
}

/** Takes away the dust of binary fractions: 0.1 + 0.2 is 0.3. */
export const exact = (value: number) => Math.round(value * 1e6) / 1e6;

export class StockLedger extends Ledger<StockEntry> {
  constructor() {
    super(
      (entry) => `${entry.productId} ${entry.facilityId}`,
      (entry) => entry.quantity,
    );
  }

  quantity(productId: string, facilityId: string): number {
    return this.sum(`${productId} ${facilityId}`);
  }
}

export class MoneyLedger extends Ledger<MoneyEntry> {
  constructor() {
    super(
      (entry) => entry.accountId,
      (entry) => entry.amount,
    );
  }

  balance(accountId: string): number {
    return this.sum(accountId);
  }
}
