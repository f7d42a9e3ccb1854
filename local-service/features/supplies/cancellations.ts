import { Refusal } from '../../http/refusal';
import type { Act } from '../../ledgers';
import type { Place } from '../../world';
import { checkMoney, moveMoney } from '../accounts/money';
import { moveStock, takenOut } from '../inventory/stock';
import { issueCreditNote, refundCreditNotes } from '../suppliers/creditNotes';
import type { CreditNote } from '../suppliers/records';
import { checkOpen, deliveredItems, isOpen } from './deliveries';
import { paymentOf } from './orders';
import type { Supply } from './records';

export function cancelEligibility(supply: Supply) {
  const paidAmount = paymentOf(supply)?.amount ?? 0;
  const hasPayment = paidAmount > 0;
  return {
    cancellable: isOpen(supply),
    totalAmount: supply.totalAmount,
    hasPayment,
    paidAmount,
    isCreditPayment: supply.paymentType === 'credit',
    availableOptions: { createCreditNote: hasPayment, refundToAccount: hasPayment },
  };
}

/** Without either option, the supplier keeps the money. */
export interface Cancellation {
  cancelReason: string;
  createCreditNote?: boolean;
  refundToAccount?: boolean;
}

/** Cancels an open supply. Returns the credit note for its payment, if one was requested. */
export function cancelSupply(
  place: Place,
  supply: Supply,
  { cancelReason, createCreditNote, refundToAccount }: Cancellation,
  act: Act,
): CreditNote | undefined {
  checkOpen(supply);
  const paid = paymentOf(supply);
  if (createCreditNote && refundToAccount) throw new Refusal(400, 'Choose either a credit note or a refund');
  if ((createCreditNote || refundToAccount) && !paid) {
    throw new Refusal(400, 'Nothing has been paid for this supply');
  }
  const { id, supplierId, suppliedBy } = supply;
  const description = `Cancelled supply from ${suppliedBy}`;
  const refund = paid && refundToAccount ? [{ ...paid, description }] : [];
  checkMoney(place, refund);

  endSupply(place, supply, 'cancelled', act);
  supply.cancelReason = cancelReason;
  refundCreditNotes(place, id, act);
  moveMoney(place, refund, { ...act, recordId: id });
  if (supply.paymentType === 'credit') supply.paymentType = 'credit_cancelled';
  if (refundToAccount) supply.paymentType = 'refunded';
  if (!paid || !createCreditNote) return undefined;
  supply.paymentType = 'converted_to_credit_note';
  return issueCreditNote(
    place,
    { supplierId, supplierName: suppliedBy, amount: paid.amount, description },
    act,
  );
}

/** Returns an open supply completely. No money moves. */
export function sendSupplyBack(place: Place, supply: Supply, act: Act): void {
  checkOpen(supply);
  endSupply(place, supply, 'returned', act);
}

/** Cancels outstanding deliveries, and removes delivered goods from stock. */
function endSupply(place: Place, supply: Supply, status: 'cancelled' | 'returned', act: Act): void {
  moveStock(place, takenOut(deliveredItems(supply)), { ...act, type: 'supply return', recordId: supply.id });
  supply.outstandingItems = {};
  supply.status = status;
}
