import type { Goods, SupplyTerms } from '../demo/drafts';
import type { StockAdjustment } from '../features/adjustments/records';
import type { DamageRecord, PromoRecord } from '../features/damages/records';
import type { Product } from '../features/products/records';
import type { CreditNote } from '../features/suppliers/records';
import type { Supply, SupplyReturn } from '../features/supplies/records';

/** A record about goods, made without the app by a user at that user's place. */
export interface TestGoods extends Partial<Goods> {
  email: string;
  /** The place's first one when left out, as are the supplier and, with one unit, the product of the only line. */
  facilityId?: string;
  supplierId?: string;
  /** ISO time; now when left out. */
  at?: string;
}

export interface TestSupply extends TestGoods, SupplyTerms {
  /** The whole order has come into the facility. */
  delivered?: boolean;
}

export interface TestReturn extends TestGoods {
  forCredit?: boolean;
  /** The credit note's last day, YYYY-MM-DD. */
  noteExpiry?: string;
}

export interface TestCartons {
  email: string;
  name: string;
  /** Pieces in the place's first facility. */
  stock: number;
}

/** All that a place's ledgers add up to. */
export interface Books {
  /** By the product's name and then the facility's; a facility that holds none is left out. */
  stock: Record<string, Record<string, number>>;
  /** By the account's name. */
  money: Record<string, number>;
}

export function goodsTesting(ask: <T>(method: string, path: string, body?: unknown) => Promise<T>) {
  return {
    /** A product in cartons of 12 pieces, which cost 2.00 and sell for 3.00. */
    addCartons: (cartons: TestCartons) => ask<Product>('POST', '/cartons', cartons),
    adjustStock: (goods: TestGoods) => ask<StockAdjustment>('POST', '/adjustments', goods),
    recordDamage: (goods: TestGoods) => ask<DamageRecord>('POST', '/damages', goods),
    recordPromo: (goods: TestGoods) => ask<PromoRecord>('POST', '/promos', goods),
    /** On credit unless said. */
    orderSupply: (supply: TestSupply) => ask<Supply>('POST', '/supplies', supply),
    returnGoods: (goods: TestReturn) =>
      ask<{ supplyReturn: SupplyReturn; creditNote?: CreditNote }>('POST', '/supply-returns', goods),
    /** Stock and money at a user's place: to compare before and after. */
    books: (email: string) => ask<Books>('GET', `/books/${encodeURIComponent(email)}`),
  };
}
