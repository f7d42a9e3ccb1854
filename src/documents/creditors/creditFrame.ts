import { getPaymentTypeDisplay } from '@/documents/shared/saleBadges';
import { parseSplitPayments } from '@/domain/creditors/creditDisplay';
import type { CreditRecord } from '@/domain/creditors/creditRecord';
import { type BadgeColors, badge, cards, type Figure } from '@/utils/documents/documentBlocks';
import type { Letterhead } from '@/utils/documents/documentPage';
import { INK } from '@/utils/documents/documentStyles';
import { generatedLine, type MoneyOptions } from '@/utils/documents/documentTexts';
import { html } from '@/utils/documents/html';
import type { PrintExportOptions } from '@/utils/documents/printExport';
import type { Money } from '@/utils/values/money';

export type CreditDocumentOptions = PrintExportOptions & MoneyOptions;

const STATUS_COLORS = new Map<string, BadgeColors>([
  ['paid', { bg: '#d4edda', color: '#155724' }],
  ['partial', { bg: '#fff3cd', color: '#856404' }],
  ['credit', { bg: '#f8d7da', color: '#721c24' }],
]);

/** The colours of a debt's status, on screen and on paper. */
export function creditStatusColors(status: string): BadgeColors {
  return STATUS_COLORS.get(status) ?? { bg: '#e2e3e5', color: '#383d41' };
}

export const statusBadge = ({ status }: CreditRecord) => badge(status, creditStatusColors(status));

/** How a debt was paid: its payment type, or those of all parts of a split payment. */
export function paymentMethodOf({ splitPayments, paymentType }: CreditRecord): string {
  const parts = parseSplitPayments(splitPayments).map(({ label }) => getPaymentTypeDisplay(label));
  return parts.join(', ') || getPaymentTypeDisplay(paymentType);
}

/** The header of all credit documents. */
export function buildBusinessHeader(business: Letterhead, idLine: string) {
  const contact = [business.address, business.phone && `Tel: ${business.phone}`].filter(Boolean).join(' | ');
  return { business, contact: [contact], meta: [generatedLine(), idLine] };
}

export const centredHeading = (text: string) => html`<h2 class="center">${text}</h2>`;

export interface Sums {
  totalOriginalAmount: number;
  totalPaidAmount: number;
  totalOutstanding: number;
}

export function summaryCards(sums: Sums, count: Figure, money: Money) {
  return cards([
    { label: 'Total Original', value: money(sums.totalOriginalAmount), color: INK.blue },
    { label: 'Total Paid', value: money(sums.totalPaidAmount), color: INK.green },
    { label: 'Total Outstanding', value: money(sums.totalOutstanding), color: INK.red },
    count,
  ]);
}

export const summaryFooter = (sums: Sums, count: Figure, money: Money) =>
  html`${count.label}: ${count.value} | Total Outstanding: ${money(sums.totalOutstanding)}`;
