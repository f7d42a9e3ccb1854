import type { OrderRecord, Supply, SupplyReturn } from '@/domain/supplies/supply';
import { amountDue, listedLines, totalUnits } from '@/domain/supplies/supplyRules';
import type { CsvRow } from '@/utils/documents/csv';
import {
  badge,
  type Column,
  cards,
  colored,
  type Figure,
  filterLine,
  table,
} from '@/utils/documents/documentBlocks';
import { contactLines, documentPage } from '@/utils/documents/documentPage';
import { BADGES, INK } from '@/utils/documents/documentStyles';
import { generatedLine, moneyWriter, periodLine, reportIdLine } from '@/utils/documents/documentTexts';
import { formatDate } from '@/utils/values/dates';
import { sumMoney } from '@/utils/values/money';
import { minus } from '@/utils/values/numbers';
import {
  isForCredit,
  type OrderCsvOptions,
  type OrderPrintOptions,
  paymentBadge,
  printedCredit,
  recordTexts,
  returnStateCells,
  statusBadge,
  supplyAmountCells,
  supplyStateCells,
} from './orderTexts';
import { supplyPrintExportService } from './supplyPrintExportService';

/** The list's filters. */
export type ReportOptions = OrderPrintOptions & {
  supplierFilter?: string;
  statusFilter?: string;
  startDate?: string;
  endDate?: string;
};

type Records<Row> = readonly Row[] | null | undefined;

interface Report<Row> {
  /** The cards after the one with the count. */
  figures: Figure[];
  /** The columns after the supplier's. */
  columns: Column<Row>[];
  /** The footer's text after the count. */
  sums: string;
}

const WORDS = {
  supplies: { name: 'Supplies', prefix: 'SUP-', id: 'Order ID' },
  returns: { name: 'Returns', prefix: 'RET-', id: 'Return ID' },
};

const totalOf = (records: readonly OrderRecord[]) => sumMoney(records, (record) => record.totalAmount);

function narrowing({ supplierFilter, statusFilter, startDate, endDate, facilityName }: ReportOptions) {
  return filterLine([
    supplierFilter && `Supplier: ${supplierFilter}`,
    statusFilter && `Status: ${statusFilter}`,
    periodLine(startDate, endDate, ' to '),
    facilityName && `Facility: ${facilityName}`,
  ]);
}

function printReport<Row extends OrderRecord>(
  kind: keyof typeof WORDS,
  source: Records<Row>,
  title: string,
  options: ReportOptions,
  describe: (records: readonly Row[]) => Report<Row>,
) {
  const { name, prefix } = WORDS[kind];
  const page = (rows: readonly Row[]) => {
    const { figures, columns, sums } = describe(rows);
    return documentPage({
      title,
      orientation: 'landscape',
      margin: 10,
      business: options,
      contact: contactLines(options),
      heading: `${name} Report`,
      meta: [generatedLine(), reportIdLine(prefix)],
      body: [
        cards([{ label: `Total ${name}`, value: rows.length }, ...figures]),
        narrowing(options),
        table({
          rows,
          columns: [
            { head: 'Date', cell: (row) => formatDate(row.timeStamp) },
            { head: 'ID', cell: (row) => row.id || 'N/A' },
            { head: 'Supplier', cell: (row) => row.suppliedBy },
            ...columns,
          ],
        }),
      ],
      footer: `Total ${name}: ${rows.length} entries | ${sums}`,
    });
  };
  return supplyPrintExportService.printDocument({
    source,
    page,
    empty: `No ${kind} to print`,
    failure: `Failed to print ${kind} table`,
    showToast: options.showToast,
  });
}

export function printSuppliesTable(supplies: Records<Supply>, title: string, options: ReportOptions) {
  const money = moneyWriter(options);
  return printReport('supplies', supplies, title, options, (rows) => {
    const total = money(totalOf(rows));
    const payable = money(sumMoney(rows, amountDue));
    return {
      figures: [
        { label: 'Total Amount', value: total },
        { label: 'Total Payable', value: payable },
      ],
      columns: [
        { head: 'Total', cell: (row) => money(row.totalAmount), align: 'right' },
        { head: 'Credit', cell: (row) => colored(minus(money(printedCredit(row))), INK.red), align: 'right' },
        {
          head: 'Payable',
          cell: (row) => colored(money(amountDue(row)), INK.green),
          align: 'right',
          bold: true,
        },
        { head: 'Status', cell: (row) => statusBadge(row, 'cancelled'), align: 'center' },
        { head: 'Payment', cell: (row) => paymentBadge(row, 'credit_note_fully_paid'), align: 'center' },
      ],
      sums: `Total Amount: ${total} | Total Payable: ${payable}`,
    };
  });
}

export function printReturnsTable(returns: Records<SupplyReturn>, title: string, options: ReportOptions) {
  const money = moneyWriter(options);
  const typeBadge = (row: SupplyReturn) =>
    isForCredit(row) ? badge('Credit Note', BADGES.green) : badge('Exchange', BADGES.amber);
  return printReport('returns', returns, title, options, (rows) => ({
    figures: [{ label: 'Total Return Amount', value: money(totalOf(rows)) }],
    columns: [
      { head: 'Amount', cell: (row) => money(row.totalAmount), align: 'right', bold: true },
      { head: 'Status', cell: (row) => statusBadge(row, 'cancelled'), align: 'center' },
      { head: 'Type', cell: typeBadge, align: 'center' },
    ],
    sums: `Total Amount: ${money(totalOf(rows))}`,
  }));
}

function exportList<Row extends OrderRecord>(
  kind: keyof typeof WORDS,
  source: Records<Row>,
  options: OrderCsvOptions,
  own: { amounts: (record: Row) => CsvRow; state: (record: Row) => CsvRow },
) {
  const rowOf = (record: Row) => {
    const { id, date, author, last } = recordTexts(record);
    const lines = listedLines(record);
    return {
      Date: date,
      [WORDS[kind].id]: id,
      Supplier: record.suppliedBy,
      'Created By': author,
      ...own.amounts(record),
      'Items Count': lines.length,
      'Total Pieces': totalUnits(lines),
      ...own.state(record),
      ...last,
    };
  };
  return supplyPrintExportService.exportDocument({
    source,
    rows: (records) => records.map(rowOf),
    filename: options.filename || `${kind}_export`,
    empty: `No ${kind} to export`,
    failure: `Failed to export ${kind}`,
    coverage: options.coverage,
    showToast: options.showToast,
  });
}

export function exportSuppliesToCSV(supplies: Records<Supply>, options: OrderCsvOptions) {
  return exportList('supplies', supplies, options, {
    amounts: (supply) => supplyAmountCells(supply, moneyWriter(options)),
    state: supplyStateCells,
  });
}

export function exportReturnsToCSV(returns: Records<SupplyReturn>, options: OrderCsvOptions) {
  return exportList('returns', returns, options, {
    amounts: (record) => ({ 'Total Amount': moneyWriter(options)(record.totalAmount) }),
    state: returnStateCells,
  });
}
