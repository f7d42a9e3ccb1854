import { found, Refusal } from '../../http/refusal';
import { newId } from '../../ids';
import { type Act, sum, toCents } from '../../ledgers';
import type { Place } from '../../world';
import { type AccountName, accountOf, moveMoney } from '../accounts/money';
import { isWithdrawal, payingAccount } from '../accounts/withdrawals';
import { checkQuantities, type Entered, type GoodsLine, headingOf } from '../inventory/goods';
import { notify } from '../notifications/notify';
import { applyCreditNote, checkApplicable, creditNoteOf } from '../suppliers/creditNotes';
import { supplierOf } from '../suppliers/suppliers';
import type { AppliedCreditNote, Supply } from './records';

export const supplyOf = (place: Place, id: string) => found(place.supplies.get(id), 'Supply');

export type SupplyPayment = Pick<Supply, 'paymentType' | 'accountNumber'>;

export interface SupplyOrder
  extends Omit<Entered<Supply>, 'originalOrderList' | 'deliveryHistory' | 'outstandingItems'> {
  creditNotes?: AppliedCreditNote[];
}

/** Places an order, applies its credit notes and, unless it is on credit, pays the rest. No stock moves. */
export function orderSupply(place: Place, { creditNotes = [], ...order }: SupplyOrder, act: Act): Supply {
  const { supplierId, orderList, amount, totalAmount } = order;
  const supplier = supplierOf(place, supplierId);
  checkPricedLines(place, orderList, totalAmount);
  const applied = sum(creditNotes, (one) => one.appliedAmount);
  if (!sameAmount(amount + applied, totalAmount)) {
    throw new Refusal(400, 'The amount and the credit notes do not add up to the total');
  }
  const notes = creditNotes.map((one) => ({ note: creditNoteOf(place, one.creditNoteId), ...one }));
  if (new Set(notes.map(({ note }) => note)).size < notes.length) {
    throw new Refusal(400, 'A credit note can be applied to an order only once');
  }
  for (const { note, appliedAmount } of notes) checkApplicable(note, appliedAmount, supplierId, act.at);

  const supply: Supply = {
    ...order,
    ...headingOf(place, act),
    id: newId(),
    suppliedBy: supplier.businessName,
    status: 'not delivered',
    originalOrderList: orderList,
    deliveryHistory: [],
    outstandingItems: {},
  };
  for (const { product } of orderList) {
    const baseUnits = sum(orderList, (line) => (line.product.id === product.id ? line.product.quantity : 0));
    supply.outstandingItems[product.id] = { baseUnits };
  }
  // The withdrawal is the last step that can fail, so it is booked first.
  if (order.paymentType !== 'credit') withdraw(place, supply, order, act);
  for (const { note, appliedAmount } of notes) applyCreditNote(note, appliedAmount, supply, act);
  noteCredit(supply, applied);
  place.supplies.set(supply.id, supply);
  notify(place, 'order', supply, supply.totalAmount, act);
  return supply;
}

/** Pays a supply ordered on credit. Its `amount` stays the same. */
export function paySupply(place: Place, supply: Supply, payment: SupplyPayment, act: Act): void {
  checkOwed(supply);
  withdraw(place, supply, payment, act);
  supply.paymentType = payment.paymentType;
  supply.accountNumber = payment.accountNumber;
}

/** Applies a credit note to a supply that isn't paid yet. */
export function creditSupply(place: Place, supply: Supply, applied: AppliedCreditNote, act: Act): void {
  const { creditNoteId, appliedAmount } = applied;
  checkOwed(supply);
  if (toCents(appliedAmount) > toCents(supply.amount)) {
    throw new Refusal(400, 'This is more than is owed for the supply');
  }
  applyCreditNote(creditNoteOf(place, creditNoteId), appliedAmount, supply, act);
  supply.amount = toCents(supply.amount - appliedAmount);
  noteCredit(supply, toCents((supply.creditNoteTotal ?? 0) + appliedAmount));
}

/** The supplier isn't paid yet. */
export const isOwed = ({ paymentType, status }: Supply) =>
  paymentType === 'credit' && status !== 'cancelled' && status !== 'returned';

/** The amount withdrawn for the supply, and its account. */
export function paymentOf(supply: Supply): { amount: number; account: AccountName } | undefined {
  const { paymentType, accountId: id } = supply;
  const amount = toCents(supply.amount);
  if (!isWithdrawal(paymentType) || amount <= 0) return undefined;
  return { amount, account: { ...payingAccount(paymentType), id } };
}

/** Rejects orders and returns with unknown products, empty lines, or a total that doesn't match the lines. */
export function checkPricedLines(place: Place, lines: readonly GoodsLine[], totalAmount: number): void {
  for (const { product } of lines) found(place.products.get(product.id), 'Product');
  checkQuantities(lines, (quantity) => quantity > 0);
  if (!sameAmount(costOf(lines), totalAmount)) throw new Refusal(400, 'The lines do not add up to the total');
}

export const costOf = (lines: readonly GoodsLine[]) =>
  sum(lines, ({ product }) => product.quantity * product.costPrice);

/** One of the two may be rounded to cents. */
const sameAmount = (a: number, b: number) => Math.abs(a - b) < 0.006;

function checkOwed(supply: Supply): void {
  if (isOwed(supply)) return;
  const ended = supply.status === 'cancelled' || supply.status === 'returned';
  throw new Refusal(409, `This supply has already been ${ended ? supply.status : 'paid'}`);
}

function withdraw(place: Place, supply: Supply, { paymentType, accountNumber }: SupplyPayment, act: Act) {
  if (!isWithdrawal(paymentType)) throw new Refusal(400, `A supply cannot be paid by "${paymentType}"`);
  const account = accountOf(place, payingAccount(paymentType, accountNumber));
  const description = `Supply from ${supply.suppliedBy}`;
  moveMoney(place, [{ account, amount: -supply.amount, description }], { ...act, recordId: supply.id });
  // With the id, a refund finds the account even if its number has changed.
  supply.accountId = account.kind === 'cash' ? undefined : account.id;
}

function noteCredit(supply: Supply, creditNoteTotal: number): void {
  supply.creditNoteTotal = creditNoteTotal || undefined;
  if (creditNoteTotal > 0 && toCents(supply.amount) === 0) supply.paymentType = 'credit_note_fully_paid';
}
