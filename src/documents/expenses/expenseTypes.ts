/*
 * Prints expense types in two reports and exports them as CSV. Both reports use typesTable but get
 * their figures differently: printExpenseTypes falls back on a type's own balance and count, while
 * printExpenseSummary leaves the figures to withFigures and the summary. The whole behind the
 * shares differs too, so the same type can have another percentage in each report. The CSV file
 * uses the types' own figures alone.
 */
import type { ExpenseSummary, ExpenseType } from '@/domain/expenses/expense';
import { figureOf, type TypeFigures, withFigures } from '@/domain/expenses/expenseFigures';
import { cards, table } from '@/utils/documents/documentBlocks';
import { moneyWriter } from '@/utils/documents/documentTexts';
import { sumMoney } from '@/utils/values/money';
import { percentOf, percentText } from '@/utils/values/numbers';
import { type ExpenseCsvOptions, type ExpensePrintOptions, reportPage } from './expensePage';
import { expensePrintExportService } from './expensePrintExportService';

type Types = readonly ExpenseType[] | null | undefined;

/**
 * Expects rows whose balance, count and share are already filled in, and only formats them. The
 * two headings are parameters because each report names its amount and share columns differently.
 */
function typesTable(
  rows: TypeFigures[],
  heads: { amount: string; share: string },
  options: ExpensePrintOptions,
) {
  const money = moneyWriter(options);
  return table({
    rows,
    columns: [
      { head: 'Expense Type', cell: ({ name }) => name, width: 24 },
      { head: 'Description', cell: ({ description }) => description, width: 32 },
      { head: heads.amount, cell: ({ balance }) => money(balance), align: 'right', bold: true, width: 15 },
      { head: 'Entries', cell: ({ entryCount }) => entryCount, align: 'center', width: 11 },
      { head: heads.share, cell: ({ share }) => percentText(share), align: 'center', width: 14 },
    ],
  });
}

/** The types with the summary's figures, or with their own if it lacks them. */
export function printExpenseTypes(
  types: Types,
  title: string | undefined,
  options: ExpensePrintOptions & { summary?: ExpenseSummary },
): Promise<boolean> {
  const { summary } = options;
  const heading = 'Expense Types Report';
  // This whole is the sum of the summary's amounts by type, not its totalExpenses. It is worked
  // out over all of them, including types missing from the printed list, and is 0 without a
  // summary.
  const total = sumMoney(Object.values(summary?.totalByType ?? {}), (amount) => amount);
  function figures(type: ExpenseType): TypeFigures {
    // Because of ??, a 0 from the summary is kept; only a missing figure falls through to the
    // type's own, and then to 0.
    const balance = figureOf(summary?.totalByType, type.name) ?? type.balance ?? 0;
    const entryCount = figureOf(summary?.entryCountByType, type.name) ?? type.entryCount ?? 0;
    // With a whole of 200, a balance of 100 gives 50.0% and one of 20 gives 10.0%. The new figures
    // come after the spread, so they replace the type's own.
    return { ...type, balance, entryCount, share: percentOf(balance, total) };
  }
  return expensePrintExportService.printDocument({
    source: types,
    page(rows) {
      const body = [typesTable(rows.map(figures), { amount: 'Amount', share: 'Share' }, options)];
      const footer = `Total Expense Types: ${rows.length} | Total: ${moneyWriter(options)(total)}`;
      // A missing title falls back on the heading, while the heading itself stays fixed.
      return reportPage({ title: title ?? heading, heading, prefix: 'EXP-', body, footer }, options);
    },
    empty: 'No expense types to print',
    failure: 'Failed to print expense types',
    showToast: options.showToast,
  });
}

/** A period's totals and each type's share. */
export function printExpenseSummary(
  types: Types,
  summary: ExpenseSummary | null | undefined,
  title: string | undefined,
  options: ExpensePrintOptions,
): Promise<boolean> {
  // Made outside the page builder and used for the cards; typesTable makes its own from the same
  // options.
  const money = moneyWriter(options);
  const name = 'Expense Summary Report';
  // Only the heading names the branch. The default title below uses the plain name.
  const heading = options.isSubLocation ? `${name} (Sub-location)` : name;
  return expensePrintExportService.printDocument({
    source: types,
    page(rows) {
      // Without a summary the first item is null or undefined instead of the cards, and the table
      // follows on its own.
      const body = [
        summary &&
          cards([
            { label: 'Total Expenses', value: money(summary.totalExpenses) },
            { label: 'Average Expense', value: money(summary.averageExpense) },
            { label: 'Largest Expense', value: money(summary.largestExpense) },
            { label: 'Total Entries', value: summary.expenseCount },
          ]),
        typesTable(
          rows.map((type) => withFigures(type, summary)),
          { amount: 'Total Amount', share: 'Percentage' },
          options,
        ),
      ];
      return reportPage({ title: title ?? name, heading, prefix: 'SUM-', body }, options);
    },
    empty: 'No expense types to print',
    failure: 'Failed to print expense summary',
    showToast: options.showToast,
  });
}

export function exportExpenseTypesToCSV(types: Types, options: ExpenseCsvOptions): Promise<boolean> {
  return expensePrintExportService.exportDocument({
    source: types,
    // A type without a count exports 0, while its balance goes to the money writer as it is.
    rows: (rows) =>
      rows.map((type) => ({
        'Expense Type': type.name,
        Description: type.description,
        Balance: moneyWriter(options)(type.balance),
        'Entry Count': type.entryCount ?? 0,
      })),
    filename: options.filename || 'expense_types_export',
    empty: 'No expense types to export',
    failure: 'Failed to export expense types',
    showToast: options.showToast,
  });
}
