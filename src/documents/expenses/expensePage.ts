/*
 * Holds what the expense reports share: the option types, the payment colours and the page frame.
 * reportPage turns the filters of the options into a banner, puts it above the caller's body and
 * passes the rest to documentPage.
 */
import { expensePayment } from '@/domain/expenses/expensePayments';
import { type BadgeColors, banner } from '@/utils/documents/documentBlocks';
import { contactLines, documentPage, type PrintDocument } from '@/utils/documents/documentPage';
import { BADGES } from '@/utils/documents/documentStyles';
import { generatedLine, type MoneyOptions, reportIdLine } from '@/utils/documents/documentTexts';
import type { CsvOptions, PrintExportOptions } from '@/utils/documents/printExport';
import { periodText } from '@/utils/values/periods';

/** The filters of the printed records. */
interface Narrowing {
  startDate?: string;
  endDate?: string;
  expenseTypeFilter?: string;
  paymentTypeFilter?: string;
  /**
   * Adds a scope line to the banner; it does not narrow the rows here.
   */
  isSubLocation?: boolean;
}

export type ExpensePrintOptions = PrintExportOptions & MoneyOptions & Narrowing;
export type ExpenseCsvOptions = CsvOptions & MoneyOptions;

/**
 * Keyed by the kind that expensePayment finds, not by the payment text of the entry.
 */
const PAYMENT_COLORS = { cash: BADGES.green, bank: BADGES.blue, pos: BADGES.amber };

/** The colours of a payment type, on screen and on paper; none for an unknown one. */
export function paymentColors(paymentType: string): BadgeColors | undefined {
  const payment = expensePayment(paymentType);
  return payment && PAYMENT_COLORS[payment.kind];
}

function buildFilterInfoLines(options: Narrowing): string[] {
  const { expenseTypeFilter, paymentTypeFilter, isSubLocation } = options;
  // The period line comes first even when no dates are set. No dates read 'All time', and a start
  // date alone reads '2026-03-01 → …'.
  const lines = [`Period: ${periodText(options, ' → ')}`];
  if (expenseTypeFilter) lines.push(`Expense Type: ${expenseTypeFilter}`);
  if (paymentTypeFilter) lines.push(`Payment Type: ${paymentTypeFilter}`);
  if (isSubLocation) lines.push('Scope: Sub-location');
  return lines;
}

type Report = Pick<PrintDocument, 'title' | 'heading' | 'margin' | 'body' | 'footer'> & { prefix: string };

/** A page of many records, with their filters at the top. */
export function reportPage({ prefix, body, ...report }: Report, options: ExpensePrintOptions): string {
  return documentPage({
    ...report,
    orientation: 'landscape',
    business: options,
    contact: contactLines(options),
    meta: [generatedLine(), reportIdLine(prefix)],
    body: [banner(buildFilterInfoLines(options).join(' \u00a0|\u00a0 ')), ...body],
  });
}
