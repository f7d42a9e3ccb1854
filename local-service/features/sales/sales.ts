/*
 * Records sales, cancels pending ones and books returns against them, changing the place's stock,
 * money and records together. Both a sale and a return first turn their input lines into a basket,
 * run their checks and draw up the record, and move money and stock only after that. A sale that
 * isn't pending has its payment booked at once; cancelling a pending one only has to undo the
 * stock side. Returns are separate records that point to their sale by `salesId`, and the earlier
 * ones are added up to limit what can still come back.
 */
import { found, Refusal } from '../../http/refusal';
import { type Act, sum } from '../../ledgers';
import type { Place } from '../../world';
import { type BillInput, customerName, drawUpBill } from '../accounts/bills';
import { moveMoney } from '../accounts/money';
import {
  accountFields,
  bookPayment,
  checkPending,
  creditIn,
  drawUpPayment,
  type PaymentInput,
  partsOf,
} from '../accounts/payments';
import { checkStock, moveStock, takenOut } from '../inventory/stock';
import { notify } from '../notifications/notify';
import { fillBasket, type LineInput, stockIn, subtotalOf } from './basket';
import type { Basket, Sale, SalesReturn } from './records';

export const saleOf = (place: Place, id: string) => found(place.sales.get(id), 'Sale');

/** Books a sale completely or not at all: stock decreases, balances increase. */
export function recordSale(place: Place, input: PaymentInput & { lines: LineInput[] }, act: Act): Sale {
  // Somebody has to owe the credit, so a sale without a customer must be paid without it.
  if (!input.customerId && creditIn(partsOf(input)) > 0)
    throw new Refusal(400, 'A sale on credit needs a customer');
  const basket = fillBasket(place, input);
  // The basket's lines serve both directions: they are turned into outgoing moves here, while a
  // cancellation or a return passes them on unchanged to put goods back.
  const moves = takenOut(stockIn(basket));
  // Has to come before the booking: a shortage found later would leave a payment booked for goods
  // that can't be handed over.
  checkStock(place, moves);
  const sale = { ...drawUpPayment(place, input, subtotalOf(basket), act), ...basket };
  // A pending sale leaves the balances alone but still takes its goods out of stock, so they are
  // reserved until it is paid or cancelled.
  if (!input.pending) bookPayment(place, sale, act);
  moveStock(place, moves, {
    ...act,
    type: 'sale',
    recordId: sale.id,
    description: `Sold to ${customerName(sale)}`,
  });
  place.sales.set(sale.id, sale);
  notify(place, sale.paymentType === 'pos deposit' ? 'cardSale' : 'sale', sale, sale.totalAmount, act);
  return sale;
}

/** The payment for a pending sale won't arrive, so its goods return to stock. */
export function cancelSale(place: Place, sale: Sale, reason: string | undefined, act: Act): void {
  // Has to pass before the stock moves, or a second cancellation would put the same goods back
  // again.
  checkPending(sale);
  moveStock(place, stockIn(sale), {
    ...act,
    type: 'return',
    recordId: sale.id,
    description: 'Sale cancelled',
  });
  sale.status = 'cancelled';
  // No money is moved back, because `recordSale` booked no payment for a pending sale.
  sale.outstandingAmount = 0;
  sale.cancelledBy = act.by.id;
  sale.cancelReason = reason;
}

interface ReturnInput extends BillInput, Pick<SalesReturn, 'salesId' | 'facilityId' | 'paymentType'> {
  lines: LineInput[];
}

/** Books a return completely or not at all, with its refund. The original sale stays unchanged. */
export function recordReturn(place: Place, input: ReturnInput, act: Act): SalesReturn {
  const { salesId, facilityId, paymentType } = input;
  const basket = fillBasket(place, input);
  checkReturnable(place, saleOf(place, salesId), basket);
  const bill = drawUpBill(place, input, subtotalOf(basket), act);
  const account = accountFields(place, paymentType, input.accountId);

  const booking = { ...act, recordId: bill.id };
  const description = `Returned by ${customerName(bill)}`;
  // Without an account, only the stock and the records change.
  if (account.accountId) {
    const refund = { account: { id: account.accountId }, amount: -bill.totalAmount, description };
    moveMoney(place, [refund], booking);
  }
  moveStock(place, stockIn(basket), { ...booking, type: 'sales return', description });
  const salesReturn: SalesReturn = {
    ...bill,
    ...basket,
    ...account,
    salesId,
    facilityId,
    paymentType,
    status: 'returned',
  };
  place.salesReturns.set(salesReturn.id, salesReturn);
  notify(place, 'salesReturn', salesReturn, salesReturn.totalAmount, act);
  return salesReturn;
}

function checkReturnable(place: Place, sale: Sale, basket: Basket): void {
  if (sale.status !== 'paid' && sale.status !== 'partial') {
    throw new Refusal(400, `A sale with the status "${sale.status}" cannot be refunded`);
  }
  // The new return isn't stored yet, so these are only the earlier ones and it has to be added
  // separately below.
  const earlier = [...place.salesReturns.values()].filter(({ salesId }) => salesId === sale.id);
  for (const { product } of basket.salesList) {
    // Adds up the product over all lines, so splitting it over several lines or returns doesn't
    // get round the limit.
    const quantityIn = (baskets: Basket[]) =>
      sum(baskets.flatMap(stockIn), (line) => (line.productId === product.id ? line.quantity : 0));
    // With 5 sold and 2 returned earlier, 3 more pass because 5 > 5 is false; 4 more make 6 > 5
    // and are refused with "Only 3".
    if (quantityIn([...earlier, basket]) > quantityIn([sale])) {
      const left = sum([quantityIn([sale]), -quantityIn(earlier)], Number);
      throw new Refusal(400, `Only ${left} of ${product.name} can be returned from this sale`);
    }
  }
}
