import { toCents } from '@/utils/values/money';
import { exact, sumOf } from '@/utils/values/numbers';
import type { Sale, SaleItem } from './sale';
import { lineTotalOf, quantityOf } from './saleFigures';

/** A sale whose goods are returned, with its earlier returns, oldest first. */
export interface OriginalSale {
  sale: Sale;
  returns: readonly Sale[];
}

/** A quantity of a product, in base units, that was sold from a facility or is returned to it. */
interface Goods {
  product: { id: string };
  facilityId: string;
  quantity: number;
}

const goodsOf = (line: SaleItem) => ({ ...line, quantity: quantityOf(line) });

/**
 * Matches returned goods with the sold pieces and removes those, so that no piece is returned twice. Each
 * line first gets pieces that its own facility has sold.
 *
 * @param sold what is left of the sale; modified here
 * @returns for each line, how many pieces were matched and what was paid for them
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

/** Only the final sum is rounded: what a return adds must be exactly what the next one subtracts. */
function unroundedSum<Item>(items: readonly Item[], figureOf: (item: Item) => number): number {
  return items.reduce((sum, item) => sum + figureOf(item), 0);
}

/** The goods that haven't been returned yet, and the original price of those that have. */
function afterReturns({ sale, returns }: OriginalSale) {
  const left = sale.salesList.map((line) => ({ ...goodsOf(line), price: line.product.sellingPrice }));
  const takings = returns.flatMap(({ salesList }) => takeBack(left, salesList.map(goodsOf)));
  return { left, amount: unroundedSum(takings, ({ amount }) => amount) };
}

/** How much of a product can still be returned, in base units. */
export function leftToReturn(original: OriginalSale, productId: string): number {
  return sumOf(afterReturns(original).left, ({ product, quantity }) =>
    product.id === productId ? quantity : 0,
  );
}

/** What was paid for goods that make up `amount` of a sale's subtotal. The result is in cents. */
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
 * The refund for returned goods: what was paid for them, with their share of the sale's tax and discount,
 * whatever prices and tax are now. It is the amount paid for all goods returned so far, minus that for
 * earlier returns, both rounded to the cent. So when everything is returned, the refunds add up exactly to
 * what was paid.
 */
export function worthOfReturn(original: OriginalSale, goods: readonly Goods[]) {
  const { left, amount: before } = afterReturns(original);
  const takings = takeBack(left, goods);
  const after = before + unroundedSum(takings, ({ amount }) => amount);
  const [paid, paidBefore] = [paidFor(original.sale, after), paidFor(original.sale, before)];
  const total = paid.total - paidBefore.total;
  const subtotal = paid.subtotal - paidBefore.subtotal;
  // Rounded separately, the parts may miss the total by a cent, which goes to the tax or else to the
  // discount.
  const rest = total - subtotal + paid.discount - paidBefore.discount;
  const tax = original.sale.salesTaxAmount > 0 ? Math.max(0, rest) : 0;
  const discount = Math.max(0, subtotal + tax - total);
  return {
    lines: takings.map(({ quantity, amount }) => ({
      price: quantity && exact(amount / quantity, 9),
      amount,
    })),
    subtotal: (total + discount - tax) / 100,
    tax: tax / 100,
    discount: discount / 100,
    total: total / 100,
  };
}
