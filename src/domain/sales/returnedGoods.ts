import { toCents } from '@/utils/values/money';
import { exact, sumOf } from '@/utils/values/numbers';
import type { Sale, SaleItem } from './sale';
import { lineTotalOf, quantityOf } from './saleFigures';

/** A sale of which goods come back, with its earlier returns from the first to the last. */
export interface OriginalSale {
  sale: Sale;
  returns: readonly Sale[];
}

/** So much of a product, in base units, that left a facility or comes back to it. */
interface Goods {
  product: { id: string };
  facilityId: string;
  quantity: number;
}

const goodsOf = (line: SaleItem) => ({ ...line, quantity: quantityOf(line) });

/**
 * Finds for goods that come back the pieces as which they were sold, and takes those away: no piece comes back twice. The
 * pieces that a line's own facility has sold are the line's before any other's.
 *
 * @param sold what is left of the sale; it is changed
 * @returns for each line, how many pieces it got and what they cost
 */
function takeBack(sold: (Goods & { price: number })[], lines: readonly Goods[]) {
  const takings = lines.map((line) => ({ line, quantity: 0, amount: 0 }));
  for (const isOwn of [true, false]) {
    for (const taking of takings) {
      const { product, facilityId, quantity } = taking.line;
      for (const batch of sold) {
        if (batch.product.id !== product.id || (batch.facilityId === facilityId) !== isOwn) continue;
        const taken = Math.min(batch.quantity, exact(quantity - taking.quantity));
        batch.quantity = exact(batch.quantity - taken);
        taking.quantity = exact(taking.quantity + taken);
        taking.amount += taken * batch.price;
      }
    }
  }
  return takings;
}

/**
 * Only the end of all sums is rounded: what one return counts as its own has to be, to the last digit, what the next one
 * finds before it.
 */
function unroundedSum<Item>(items: readonly Item[], figureOf: (item: Item) => number): number {
  return items.reduce((sum, item) => sum + figureOf(item), 0);
}

/** The goods that haven't come back yet, and what the others were sold for. */
function afterReturns({ sale, returns }: OriginalSale) {
  const left = sale.salesList.map((line) => ({ ...goodsOf(line), price: line.product.sellingPrice }));
  const takings = returns.flatMap(({ salesList }) => takeBack(left, salesList.map(goodsOf)));
  return { left, amount: unroundedSum(takings, ({ amount }) => amount) };
}

/** How much of a product can still come back, in base units. */
export function leftToReturn(original: OriginalSale, productId: string): number {
  return sumOf(afterReturns(original).left, ({ product, quantity }) =>
    product.id === productId ? quantity : 0,
  );
}

/** In cents, what goods of a sale came to that stood in it for so much. */
function paidFor({ salesList, salesTaxAmount, discount }: Sale, amount: number) {
  const subtotal = unroundedSum(salesList, lineTotalOf);
  const share = subtotal > 0 ? amount / subtotal : 0;
  return {
    subtotal: toCents(amount),
    discount: toCents(discount * share),
    total: toCents(Math.max(0, subtotal + salesTaxAmount - discount) * share),
  };
}

/**
 * What goods that come back are worth: what was paid for them, with their share of the sale's tax and discount, whatever
 * they cost and are taxed by now. It is what all goods returned so far were paid with, less those before, each rounded to
 * the cent: when everything has come back, the refunds are what was paid.
 */
export function worthOfReturn(original: OriginalSale, goods: readonly Goods[]) {
  const { left, amount: before } = afterReturns(original);
  const takings = takeBack(left, goods);
  const after = before + unroundedSum(takings, ({ amount }) => amount);
  const [paid, paidBefore] = [paidFor(original.sale, after), paidFor(original.sale, before)];
  const total = paid.total - paidBefore.total;
  const subtotal = paid.subtotal - paidBefore.subtotal;
  // Rounded each for itself, they could miss the total by a cent: that goes to the tax, or else to the discount.
  const rest = total - subtotal + paid.discount - paidBefore.discount;
  const tax = original.sale.salesTaxAmount > 0 ? Math.max(0, rest) : 0;
  const discount = Math.max(0, subtotal + tax - total);
  return {
    lines: takings.map(({ quantity, amount }) => ({ price: quantity && amount / quantity, amount })),
    subtotal: (total + discount - tax) / 100,
    tax: tax / 100,
    discount: discount / 100,
    total: total / 100,
  };
}
