/*
 * Prints and exports expense entries, as a list or one at a time. Each exported function hands its
 * source, a builder and its messages to the shared expense service, which calls the builder with
 * the source and resolves to a boolean. Lists are printed through reportPage, which adds the
 * filters at the top, while a single entry goes straight to documentPage in portrait. The two CSV
 * exports share their middle columns and differ in the order of the others.
 */
import type { ExpenseEntry } from '@/domain/expenses/expense';
import { totalOf } from '@/domain/expenses/expenseFigures';
import { badge, cards, colored, details, heading, paragraph, table } from '@/utils/documents/documentBlocks';
import { contactLines, documentPage } from '@/utils/documents/documentPage';
import { BADGES, INK } from '@/utils/documents/documentStyles';
import { generatedLine, moneyWriter, shortReference } from '@/utils/documents/documentTexts';
import { formatDate } from '@/utils/values/dates';
import { type ExpenseCsvOptions, type ExpensePrintOptions, paymentColors, reportPage } from './expensePage';
import { expensePrintExportService } from './expensePrintExportService';

/** The entries of a period, of all types or of one. */
export function printExpensesTable(
  entries: readonly ExpenseEntry[] | null | undefined,
  title: string | undefined,
  options: ExpensePrintOptions,
): Promise<boolean> {
  // The title and options stay in the closure, so the service only has to hand the rows back to
  // the builder.
  return expensePrintExportService.printDocument({
    source: entries,
    page: (rows) => entriesPage(rows, title, options),
    empty: 'No expenses to print',
    failure: 'Failed to print expenses table',
    showToast: options.showToast,
  });
}

/**
 * The average divides by the number of rows, so this must be called with at least one entry. An
 * entry whose amount could not be read adds nothing to the total but still counts as a row.
 */
function entriesPage(rows: readonly ExpenseEntry[], title: string | undefined, options: ExpensePrintOptions) {
  const money = moneyWriter(options);
  // Worked out once, so that the total card, the average and the footer agree.
  const total = totalOf(rows);
  const body = [
    cards([
      { label: 'Total Expenses', value: money(total) },
      { label: 'Total Entries', value: rows.length },
      { label: 'Average', value: money(total / rows.length) },
    ]),
    table({
      rows,
      columns: [
        { head: 'Date', cell: ({ date }) => formatDate(date), align: 'center', width: 12 },
        { head: 'Expense Type', cell: ({ expenseType }) => expenseType, width: 18 },
        { head: 'Description', cell: ({ description }) => description, width: 25 },
        {
          head: 'Amount',
          cell: ({ amount }) => colored(money(amount), INK.red),
          align: 'right',
          bold: true,
          width: 12,
        },
        {
          head: 'Payment Type',
          // An unknown payment type has no colours, and undefined is then passed to badge. The
          // page of a single entry falls back on blue instead.
          cell: ({ paymentType }) => badge(paymentType, paymentColors(paymentType)),
          align: 'center',
          width: 15,
        },
        { head: 'Created By', cell: ({ createdBy }) => createdBy, width: 13 },
      ],
    }),
  ];
  // Repeats the count and total of the cards, so two entries worth 1500.50 in euros close with '2
  // entries | €1500.50'.
  const footer = `Total Expenses: ${rows.length} entries | ${money(total)}`;
  // The title may be undefined here and is passed on as it is; the heading on the page stays the
  // same either way.
  return reportPage({ title, heading: 'Expenses Report', prefix: 'EXP-', margin: 10, body, footer }, options);
}

export function printExpenseEntryDetails(
  entry: ExpenseEntry | null | undefined,
  options: ExpensePrintOptions,
): Promise<boolean> {
  return expensePrintExportService.printDocument({
    source: entry,
    page: (record) => entryPage(record, options),
    empty: 'No expense entry to print',
    failure: 'Failed to print expense entry details',
    showToast: options.showToast,
  });
}

/**
 * Shows the last twelve characters of the id as the reference, so abcdef0123456789 reads
 * ef0123456789. The colour fallback applies only to a payment type that paymentColors does not
 * know.
 */
function entryPage(entry: ExpenseEntry, options: ExpensePrintOptions) {
  // The account number is optional: without one, its place in the details holds false and no such
  // line is printed.
  const { paymentType, accountNumber } = entry;
  return documentPage({
    title: 'Expense Entry Details',
    orientation: 'portrait',
    business: options,
    contact: contactLines(options),
    heading: 'Expense Entry Details',
    meta: [generatedLine(), `Reference: ${shortReference(entry.id, 12)}`],
    body: [
      heading('Expense Information'),
      details([
        { label: 'Expense Type', value: entry.expenseType },
        { label: 'Date', value: formatDate(entry.date) },
        { label: 'Payment Type', value: badge(paymentType, paymentColors(paymentType) ?? BADGES.blue) },
        { label: 'Created By', value: entry.createdBy },
      ]),
      heading('Amount Details'),
      details([
        {
          label: 'Amount',
          value: moneyWriter(options)(entry.amount),
          color: INK.red,
          large: true,
          wide: true,
        },
        Boolean(accountNumber) && { label: 'Account Number', value: accountNumber },
      ]),
      heading('Description'),
      paragraph(entry.description),
    ],
  });
}

/** The middle columns, which both files share. */
const spending = (entry: ExpenseEntry, options: ExpenseCsvOptions) => ({
  'Expense Type': entry.expenseType,
  Description: entry.description,
  Amount: moneyWriter(options)(entry.amount),
  'Payment Type': entry.paymentType,
});

/**
 * The order of the keys sets the order of the columns. Here the date comes first and the id last,
 * while the export of one entry starts with the id, so moving the spread or a key changes the
 * file's layout.
 */
export function exportExpensesToCSV(
  entries: readonly ExpenseEntry[] | null | undefined,
  options: ExpenseCsvOptions,
): Promise<boolean> {
  return expensePrintExportService.exportDocument({
    source: entries,
    // Amounts are written as money texts with the currency of the options, not as bare numbers.
    rows: (rows) =>
      rows.map((entry) => ({
        Date: formatDate(entry.date),
        ...spending(entry, options),
        'Created By': entry.createdBy,
        'Reference ID': entry.id,
      })),
    filename: options.filename || 'expenses_export',
    empty: 'No expenses to export',
    failure: 'Failed to export expenses',
    coverage: options.coverage,
    showToast: options.showToast,
  });
}

/**
 * Gives a file of one row, with the entry's id in its default name so that exports of different
 * entries can be told apart.
 */
export function exportSingleExpenseToCSV(
  entry: ExpenseEntry | null | undefined,
  options: ExpenseCsvOptions,
): Promise<boolean> {
  // These arguments are evaluated before the service looks at the source. The file name must
  // therefore cope with a missing entry, and it becomes expense_export in that case.
  return expensePrintExportService.exportDocument({
    source: entry,
    // The service expects a list of rows, so the single record is wrapped in an array.
    rows: (record) => [
      {
        'Reference ID': record.id,
        ...spending(record, options),
        Date: formatDate(record.date),
        'Created By': record.createdBy,
      },
    ],
    filename: options.filename || `expense_${entry?.id || 'export'}`,
    empty: 'No expense to export',
    failure: 'Failed to export expense details',
    showToast: options.showToast,
  });
}
