import { printExportService } from '@/documents/printExportService';
import { paragraph, table } from '@/utils/documents/documentBlocks';
import { contactLines, documentPage } from '@/utils/documents/documentPage';
import { generatedLine, type MoneyOptions, moneyWriter, reportIdLine } from '@/utils/documents/documentTexts';
import type { PrintExportOptions } from '@/utils/documents/printExport';

/** The balance of one money account. */
export interface AccountSummaryRow {
  /** "Cash", "Debt", "Bank" or "Card". */
  accountType: string;
  accountName: string;
  balance: number | string;
}

type AccountSummaryOptions = PrintExportOptions &
  MoneyOptions & {
    /** The same as on screen, so without the debt account. */
    total: number;
  };

/** All money accounts with their balances and total. */
export function printAccountSummaryTable(
  accounts: readonly AccountSummaryRow[] | null | undefined,
  title: string,
  options: AccountSummaryOptions,
): Promise<boolean> {
  const money = moneyWriter(options);
  return printExportService.printDocument({
    source: accounts,
    page: (rows) =>
      documentPage({
        title,
        orientation: options.orientation ?? 'landscape',
        business: options,
        contact: contactLines(options),
        heading: title,
        meta: [generatedLine(), reportIdLine()],
        body: [
          table({
            rows,
            columns: [
              { head: 'Account Type', cell: (row) => row.accountType },
              { head: 'Account Name', cell: (row) => row.accountName },
              { head: 'Balance', cell: (row) => money(row.balance), align: 'right' },
            ],
            total: { label: 'Total Balance', span: 3, value: money(options.total) },
          }),
          paragraph('The debt account is what customers owe. The total leaves it out.'),
        ],
      }),
    empty: 'No data to print',
    failure: 'Failed to print account summary',
    showToast: options.showToast,
  });
}
