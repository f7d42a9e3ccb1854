import { fullNameOf } from '@/domain/shared/people';
import type { OrderRecord, Supply, SupplyReturn } from '@/domain/supplies/supply';
import { amountDue, creditApplied, supplyPaymentLabel } from '@/domain/supplies/supplyRules';
import { type BadgeColors, badge } from '@/utils/documents/documentBlocks';
import { BADGES } from '@/utils/documents/documentStyles';
import type { MoneyOptions } from '@/utils/documents/documentTexts';
import type { CsvOptions, PrintExportOptions } from '@/utils/documents/printExport';
import { formatDate } from '@/utils/values/dates';
import type { Money } from '@/utils/values/money';

export type OrderPrintOptions = PrintExportOptions & MoneyOptions & { facilityName?: string };
export type OrderCsvOptions = CsvOptions & MoneyOptions;

const STATUS_COLORS = new Map<string, BadgeColors>([
  ['delivered', { bg: '#dcfce7', color: '#16a34a' }],
  ['not delivered', { bg: '#fef3c7', color: '#d97706' }],
  ['returned', { bg: '#fecaca', color: '#dc2626' }],
  ['resupplied', { bg: '#dbeafe', color: '#1d4ed8' }],
  ['cancelled', { bg: '#f3f4f6', color: '#6b7280' }],
]);

const PAYMENT_COLORS = new Map([
  ['cash withdrawal', BADGES.green],
  ['bank withdrawal', BADGES.blue],
  ['pos withdrawal', BADGES.amber],
  ['credit', BADGES.indigo],
  ['credit_note_fully_paid', BADGES.green],
]);

const getStatusBadgeClass = (status: string) => STATUS_COLORS.get(status);
const getPaymentTypeClass = (paymentType: string) => PAYMENT_COLORS.get(paymentType);

/** @param plain the status without colours on this page */
export const statusBadge = ({ status }: OrderRecord, plain?: string) =>
  badge(status, status === plain ? undefined : getStatusBadgeClass(status));

/** @param plain the payment type without colours on this page */
export const paymentBadge = ({ paymentType }: Supply, plain?: string) =>
  badge(
    supplyPaymentLabel(paymentType),
    paymentType === plain ? undefined : getPaymentTypeClass(paymentType),
  );

/** On paper, an amount of 0 alone doesn't imply that credit notes were applied. */
export const printedCredit = (supply: Supply) =>
  supply.amount === 0 && !supply.creditNoteTotal ? 0 : creditApplied(supply);

export const isForCredit = ({ paymentType }: SupplyReturn) => paymentType === 'credit';

/** The texts that all documents show of a record, each in its own order. */
export function recordTexts(record: OrderRecord) {
  return {
    id: record.id || 'N/A',
    date: formatDate(record.timeStamp),
    author: fullNameOf(record),
    last: { Facility: record.facilityId, Description: record.description },
  };
}

export function supplyAmountCells(supply: Supply, money: Money) {
  const credit = printedCredit(supply);
  return {
    'Total Amount': money(supply.totalAmount),
    'Credit Note Applied': credit > 0 ? money(credit) : '',
    'Payable Amount': money(amountDue(supply)),
  };
}

export const supplyStateCells = ({ status, paymentType }: Supply) => ({
  Status: status,
  'Payment Type': supplyPaymentLabel(paymentType),
});

export const returnStateCells = (record: SupplyReturn) => ({
  Status: record.status,
  'Return Type': isForCredit(record) ? 'Credit Note Return' : 'Exchange Return',
});
