import type { Product } from '@/domain/products/product';
import { sumOf } from '@/utils/values/numbers';
import { addSaleItem, type BasketChange, type Place, renewItems } from './basket';
import type { SaleEntries } from './saleEntries';
import type { SaleLine } from './saleLine';

/** How often each barcode was scanned whose product is still being looked for, without what is in the basket already. */
export type Scans = ReadonlyMap<string, number>;

/**
 * What is in the basket already is counted at once, so that a quantity typed after the scan counts. Only its newest
 * price is looked for.
 */
export function scan(entries: SaleEntries, code: string, facilities: Place[]): BasketChange {
  const { saleItems, scans } = entries;
  const held = saleItems.find(({ product }) => product.barcode === code);
  const more = held && addSaleItem(entries, held.product, 1, facilities);
  // Its quantity has to be entered again, and what is typed then counts.
  if (held?.refused) return { alert: more?.alert };
  const isCounted = more?.alert?.type === 'success';
  const waiting = (scans.get(code) ?? 0) + (isCounted ? 0 : 1);
  return { ...(isCounted && more), scans: new Map(scans).set(code, waiting) };
}

/** Adds as many as there are, and says why not all. */
function addUpTo(count: number, entries: SaleEntries, product: Product, facilities: Place[]): BasketChange {
  const change = addSaleItem(entries, product, count, facilities);
  if (count === 1 || change.alert?.type !== 'error') return change;
  return { ...addUpTo(count - 1, entries, product, facilities), alert: change.alert };
}

/** Adds a product as often as it was scanned; not at all if the basket was emptied meanwhile. */
export function settleScans(
  entries: SaleEntries,
  code: string,
  product: Product,
  facilities: Place[],
): BasketChange {
  const count = entries.scans.get(code);
  if (count === undefined) return {};
  const change =
    count > 0 ? addUpTo(count, entries, product, facilities) : renewCounted(entries, code, product);
  return { ...change, scans: without(entries.scans, code) };
}

/** Takes over the newest price. A colleague may also have given the code to another product since it was added. */
function renewCounted(entries: SaleEntries, code: string, product: Product): BasketChange {
  const { saleItems } = entries;
  const isOther = ({ product: held }: SaleLine) => held.barcode === code && held.id !== product.id;
  const other = saleItems.find(isOther);
  if (!other) return renewItems(entries, product);
  const message = `${code} is ${product.name} by now: check ${other.product.name}, and scan again`;
  const cleared = (line: SaleLine) => ({ ...line, product: { ...line.product, barcode: '' } });
  return {
    renewedItems: saleItems.map((line) => (isOther(line) ? cleared(line) : line)),
    alert: { type: 'warning', message },
  };
}

/** Tells about a scanned product that isn't in the basket yet. */
export const ifAwaited = ({ scans }: SaleEntries, code: string, message: string): BasketChange =>
  scans.get(code) ? { alert: { type: 'warning', message } } : {};

/** Says why nothing is added, unless all was counted at once. */
export function giveUpScans(entries: SaleEntries, code: string, message: string): BasketChange {
  const { scans } = entries;
  return scans.has(code) ? { scans: without(scans, code), ...ifAwaited(entries, code, message) } : {};
}

/** Whether a scanned product isn't in the basket yet. */
export const isAwaited = (scans: Scans): boolean => [...scans.values()].some((count) => count > 0);

/** For the seller, who may otherwise scan once more what isn't in the basket yet. */
export function waitingText(scans: Scans): string {
  const count = sumOf([...scans.values()], (times) => times);
  return count > 1
    ? `${count} scanned products are still being looked for`
    : 'The scanned product is still being looked for';
}

function without(scans: Scans, code: string): Scans {
  const rest = new Map(scans);
  rest.delete(code);
  return rest;
}
