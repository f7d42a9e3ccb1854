import { printExportService } from '@/documents/printExportService';
import { type AccountTransaction, type TransactionStats, transactionKind } from '@/domain/accounts/account';
import { fullNameOf } from '@/domain/shared/people';
import type { CsvRow } from '@/utils/documents/csv';
import { badge, cards, colored, details, heading, table, totals } from '@/utils/documents/documentBlocks';
import { contactLines, documentPage } from '@/utils/documents/documentPage';
import { BADGES, INK } from '@/utils/documents/documentStyles';
import {
  generatedLine,
  type MoneyOptions,
  moneyWriter,
  periodLine,
  reportIdLine,
  shortReference,
} from '@/utils/documents/documentTexts';
import type { CsvOptions, PrintExportOptions } from '@/utils/documents/printExport';
import { formatDate, formatDateTime } from '@/utils/values/dates';
import { type Money, roundMoney } from '@/utils/values/money';
import { counted, shorten } from '@/utils/values/texts';

export type TransactionOptions = PrintExportOptions & MoneyOptions;

export type TransactionsOptions = TransactionOptions & {
  /** Calendar days, "YYYY-MM-DD". */
  startDate?: string;
  endDate?: string;
};

const LONGEST_DESCRIPTION = 50;

/** The history of one account. */
export function printTransactionsTable(
  transactions: readonly AccountTransaction[] | null | undefined,
  title: string,
  stats: TransactionStats | undefined,
  options: TransactionsOptions,
): Promise<boolean> {
  return printExportService.printDocument({
    source: transactions,
    page: (rows) => generateTransactionsTableHTML(rows, title, stats, options),
    empty: 'No transactions to print',
    failure: 'Failed to print transactions',
    showToast: options.showToast,
  });
}

export function printTransactionDetails(
  transaction: AccountTransaction | null | undefined,
  options: TransactionOptions,
): Promise<boolean> {
  return printExportService.printDocument({
    source: transaction,
    page: (record) => generateTransactionDetailHTML(record, options),
    empty: 'No transaction data to print',
    failure: 'Failed to print transaction details',
    showToast: options.showToast,
  });
}

export function exportTransactionToCSV(
  transaction: AccountTransaction | null | undefined,
  options: CsvOptions = {},
): Promise<boolean> {
  return printExportService.exportDocument({
    source: transaction,
    rows: (record) => [csvRow(record)],
    filename: options.filename || `transaction_${transaction?.id || 'details'}`,
    empty: 'No transaction to export',
    failure: 'Failed to export transaction',
    showToast: options.showToast,
  });
}

export function exportTransactionsToCSV(
  transactions: readonly AccountTransaction[] | null | undefined,
  options: CsvOptions = {},
): Promise<boolean> {
  return printExportService.exportDocument({
    source: transactions,
    rows: (list) => list.map(csvRow),
    filename: options.filename || 'transactions_export',
    empty: 'No transactions to export',
    failure: 'Failed to export transactions',
    coverage: options.coverage,
    showToast: options.showToast,
  });
}

export function generateTransactionsTableHTML(
  transactions: readonly AccountTransaction[],
  title: string,
  stats: TransactionStats | undefined,
  options: TransactionsOptions,
): string {
  const money = moneyWriter(options);
  const [start, end] = [options.startDate, options.endDate].map((day) => formatDate(day ?? ''));
  return documentPage({
    title,
    orientation: 'landscape',
    margin: 10,
    business: options,
    contact: contactLines(options),
    heading: 'Transactions Report',
    meta: [generatedLine(), reportIdLine('TXN-'), periodLine(start, end, ' - ')],
    body: [
      heading(title),
      stats && statsCards(stats, transactions.length, money),
      heading(`Transaction History (${counted(transactions.length, 'Transaction')})`),
      table({
        rows: transactions,
        columns: [
          { head: 'Reference', cell: ({ id }) => shortReference(id) },
          { head: 'Date', cell: ({ timeStamp }) => formatDate(timeStamp) || 'N/A', align: 'center' },
          { head: 'Type', cell: kindBadge, align: 'center' },
          { head: 'Amount', cell: (transaction) => signedAmount(transaction, money), align: 'right' },
          { head: 'Prev Balance', cell: ({ previousBalance }) => money(previousBalance), align: 'right' },
          { head: 'New Balance', cell: ({ newBalance }) => money(newBalance), align: 'right' },
          {
            head: 'Description',
            cell: ({ paymentDescription }) => shorten(paymentDescription, LONGEST_DESCRIPTION) || 'N/A',
            width: 28,
          },
          { head: 'Processed By', cell: fullNameOf },
        ],
        empty: 'No transactions found for the selected period',
      }),
    ],
  });
}

export function generateTransactionDetailHTML(
  transaction: AccountTransaction,
  options: TransactionOptions,
): string {
  const money = moneyWriter(options);
  const { id, accountNumber } = transaction;
  return documentPage({
    title: 'Transaction Details',
    orientation: 'portrait',
    margin: 12,
    business: options,
    contact: contactLines(options),
    heading: 'Transaction Details',
    meta: [generatedLine(), `Transaction ID: ${shortReference(id, 12)}`],
    body: [
      heading('Transaction Information'),
      details([
        { label: 'Transaction ID', value: id || 'N/A' },
        { label: 'Date & Time', value: formatDateTime(transaction.timeStamp) || 'N/A' },
        { label: 'Transaction Type', value: kindBadge(transaction) },
        { label: 'Processed By', value: fullNameOf(transaction) },
      ]),
      heading('Amount Details'),
      totals([
        { label: 'Amount', value: signedAmount(transaction, money), large: true },
        { label: 'Previous Balance', value: money(transaction.previousBalance) },
        { label: 'New Balance', value: money(transaction.newBalance) },
      ]),
      heading('Additional Information'),
      details([
        { label: 'Description', value: transaction.paymentDescription || 'N/A', wide: true },
        accountNumber !== '' && { label: 'Account Number', value: accountNumber },
        { label: 'Tenant ID', value: shortReference(transaction.tenantId) },
      ]),
    ],
  });
}

function statsCards(stats: TransactionStats, count: number, money: Money) {
  // A value that rounds to 0 isn't a decrease.
  const hasGrown = stats.netChange > -0.005;
  return cards([
    {
      label: 'Total Deposits',
      value: stats.totalDeposits,
      color: INK.green,
      note: money(stats.totalDepositAmount),
    },
    {
      label: 'Total Withdrawals',
      value: stats.totalWithdrawals,
      color: INK.red,
      note: money(stats.totalWithdrawalAmount),
    },
    {
      label: 'Net Change',
      value: money(Math.abs(stats.netChange)),
      color: hasGrown ? INK.green : INK.red,
      note: hasGrown ? 'Increase' : 'Decrease',
    },
    { label: 'Total Transactions', value: count },
  ]);
}

function colorsOf(transaction: AccountTransaction) {
  return transactionKind(transaction).isDeposit ? BADGES.green : { ...BADGES.red, color: INK.red };
}

function kindBadge(transaction: AccountTransaction) {
  return badge(transactionKind(transaction).label, colorsOf(transaction));
}

function signedAmount(transaction: AccountTransaction, money: Money) {
  const { sign } = transactionKind(transaction);
  const { color } = colorsOf(transaction);
  return colored(`${sign} ${money(Math.abs(transaction.amount))}`, color);
}

function csvRow(transaction: AccountTransaction): CsvRow {
  return {
    'Transaction ID': transaction.id || 'N/A',
    Date: formatDateTime(transaction.timeStamp) || 'N/A',
    'Transaction Type': transaction.transactionType || 'N/A',
    Amount: roundMoney(transaction.amount),
    'Previous Balance': roundMoney(transaction.previousBalance),
    'New Balance': roundMoney(transaction.newBalance),
    Description: transaction.paymentDescription || 'N/A',
    'Processed By': fullNameOf(transaction) || 'N/A',
    'Account Number': transaction.accountNumber || 'N/A',
    'Tenant ID': transaction.tenantId || 'N/A',
  };
}
