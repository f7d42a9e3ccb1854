import { printExportService } from '@/documents/printExportService';
import { table } from '@/utils/documents/documentBlocks';
import { contactLines, documentPage } from '@/utils/documents/documentPage';
import { generatedLine, type MoneyOptions, moneyWriter, reportIdLine } from '@/utils/documents/documentTexts';
import type { PrintExportOptions } from '@/utils/documents/printExport';
import { sumMoney } from '@/utils/values/money';
import { safeNumber } from '@/utils/values/numbers';

/** The balance of one money account. */
export interface AccountSummaryRow {
  /** "Cash", "Debt", "Bank" or "Card". */
  accountType: string;
  accountName: string;
  balance: number | string;
}

/** All money accounts with their balances and total. */
export function printAccountSummaryTable(
  accounts: readonly AccountSummaryRow[] | null | undefined,
  title: string,
  options: PrintExportOptions & MoneyOptions,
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
            total: {
              label: 'Total Balance',
              span: 3,
              value: money(sumMoney(rows, (row) => safeNumber(row.balance))),
            },
          }),
        ],
      }),
    empty: 'No data to print',
    failure: 'Failed to print account summary',
    showToast: options.showToast,
  });
}
