import { exceeds } from '@/utils/values/money';
import { exact, sumOf } from '@/utils/values/numbers';
import type { AppliedCreditNote, Supply, SupplyDelivery, SupplyItem, SupplyReturn } from './supply';

type Amounts = Pick<Supply, 'totalAmount' | 'amount' | 'creditNoteTotal'>;

export const isSupplyReturn = (record: Supply | SupplyReturn): record is SupplyReturn =>
  'returnList' in record;

/** What was sent back, or what was first ordered. */
export function linesOf(record: Supply | SupplyReturn): SupplyItem[] {
  return isSupplyReturn(record) ? record.returnList : (record.originalOrderList ?? record.orderList);
}

/** The lines as the record lists them now. */
export const listedLines = (record: Supply | SupplyReturn) =>
  isSupplyReturn(record) ? record.returnList : record.orderList;

/** The base units of all lines together. */
export const totalUnits = (lines: readonly SupplyItem[]) => sumOf(lines, ({ product }) => product.quantity);

export const lineTotal = ({ product }: SupplyItem) => product.quantity * product.costPrice;

/** The amounts of a new supply; without notes also those of a new return. */
export function orderAmounts(lines: readonly SupplyItem[], notes: readonly AppliedCreditNote[] = []) {
  const totalAmount = sumOf(lines, lineTotal);
  const applied = sumOf(notes, (note) => note.appliedAmount);
  return {
    totalAmount,
    // Notes pay whole cents: what they leave of a cent must not stand as a debt.
    amount: applied > 0 && !exceeds(totalAmount, applied) ? 0 : exact(totalAmount - applied),
    creditNoteTotal: applied > 0 ? applied : undefined,
  };
}

/** What a supply costs after its credit notes. Paying doesn't lower it: only `paymentType` tells that. */
export function payableAmount({ totalAmount, amount, creditNoteTotal = 0 }: Amounts): number {
  return amount ?? exact(totalAmount - Math.max(0, creditNoteTotal));
}

/** How much of a supply its credit notes cover. */
export function creditApplied({ totalAmount, amount = totalAmount, creditNoteTotal = 0 }: Amounts): number {
  return creditNoteTotal > 0 ? creditNoteTotal : exact(totalAmount - amount);
}

/** Status and payment type in small letters, however the service wrote them: the details offer their steps by these. */
export const plainly = <Row extends Supply | SupplyReturn>(record: Row): Row => ({
  ...record,
  status: record.status.toLowerCase(),
  paymentType: record.paymentType.toLowerCase(),
});

/** An open supply still takes deliveries, and can be cancelled or marked as returned. */
export const isOpenSupply = ({ status }: Pick<Supply, 'status'>) =>
  status === 'not delivered' || status === 'partial';

/** An open supply can move on, and so can a return until it has been re-supplied. */
export const canUpdateStatus = (record: Supply | SupplyReturn) =>
  isSupplyReturn(record) ? record.status === 'returned' : isOpenSupply(record);

export const canCancelSupply = (record: Supply | SupplyReturn) =>
  !isSupplyReturn(record) && isOpenSupply(record);

/** A cancelled order expects nothing any more, nor does one that went back, whatever had come by then. */
export function isStanding({ status }: Pick<Supply, 'status'>): boolean {
  return !['cancelled', 'returned'].includes(status.toLowerCase());
}

/** Something is still owed for it, whether or not its goods have come, and however the service writes its status. */
export function isUnpaid(record: Supply | SupplyReturn): boolean {
  const isCredit = record.paymentType.toLowerCase() === 'credit';
  return !isSupplyReturn(record) && isStanding(record) && isCredit && payableAmount(record) > 0;
}

/** What is still to be paid for a supply, whatever it cost. */
export const amountDue = (supply: Supply) => (isUnpaid(supply) ? payableAmount(supply) : 0);

/** A row of the list offers the payment only once all has been delivered. */
export const canPaySupply = (record: Supply | SupplyReturn) =>
  record.status === 'delivered' && isUnpaid(record);

/** The base units of a product that the service still expects; 0 where it names none. */
export function outstandingUnits(supply: Supply, productId: string): number {
  const { outstandingItems } = supply;
  if (!isStanding(supply)) return 0;
  return sumOf(Object.values(outstandingItems?.[productId] ?? {}), (count) => count);
}

/** The base units of a product that all deliveries have brought, into whichever facilities. */
export function deliveredUnits({ deliveryHistory = [] }: Supply, productId: string): number {
  const items = deliveryHistory.flatMap((delivery) => delivery.items);
  const own = items.filter((item) => item.productId === productId);
  return sumOf(own, (item) => item.quantity);
}

/** The facility that stands for a delivery, though its items may have gone into several. */
export function deliveryFacilityId(supply: Supply, delivery: SupplyDelivery): string | undefined {
  return delivery.facilityId || delivery.items[0]?.facilityId || supply.facilityId;
}

const PAYMENT_TYPE_LABELS = new Map([
  ['credit', 'Credit'],
  ['cash withdrawal', 'Cash'],
  ['bank withdrawal', 'Bank Transfer'],
  ['pos withdrawal', 'Card Payment'],
  ['credit_note_fully_paid', 'Credit Note Fully Paid'],
  ['credit_cancelled', 'Credit (Cancelled)'],
  ['converted_to_credit_note', 'Converted to Credit Note'],
  ['refunded', 'Refunded'],
  ['none', 'None'],
]);

/** A payment type as the details of a supply name it. One without a name of its own keeps its text. */
export const supplyPaymentLabel = (type: string) => PAYMENT_TYPE_LABELS.get(type) ?? type;
