/*
 * Turns damage and promotion records into a list page, a page for one record, and CSV rows. The
 * kind picks the wording and accent from one table, while the badge depends on the record itself.
 * Both page builders spread a shared frame into documentPage and then add their own title,
 * orientation and body. Amounts go through a money writer made from the options of the call, so
 * cards, cells and totals are written alike. Nothing here prints or saves; the builders return
 * their result to the caller.
 */
import { productsOf, totalQuantity, type WriteOff, type WriteOffKind } from '@/domain/damages/writeOff';
import { fullNameOf } from '@/domain/shared/people';
import type { CsvRow } from '@/utils/documents/csv';
import { badge, cards, details, heading, table } from '@/utils/documents/documentBlocks';
import { contactLines, documentPage, type Letterhead } from '@/utils/documents/documentPage';
import {
  generatedLine,
  generatedOnLine,
  type MoneyOptions,
  moneyWriter,
  periodLine,
  shortReference,
} from '@/utils/documents/documentTexts';
import { formatDate, formatDateTime } from '@/utils/values/dates';
import { sumMoney } from '@/utils/values/money';
import type { DateRange } from '@/utils/values/periods';
import { counted } from '@/utils/values/texts';
import { writeOffBadge } from './writeOffBadge';

export type WriteOffPageOptions = Letterhead & MoneyOptions & Partial<DateRange>;

/**
 * The name starts the titles and the ID label, and badgeHead names the badge column in the list
 * and in the CSV file. A new kind needs an entry here before a builder can use it.
 */
const KINDS = {
  damage: { name: 'Damage', accent: '#dc2626', badgeHead: 'Status' },
  promo: { name: 'Promo', accent: '#f59e0b', badgeHead: 'Type' },
};

/**
 * Holds the settings that both pages share. The builders spread it first, so a key they set
 * afterwards would win over one from here.
 */
function frame(kind: WriteOffKind, business: Letterhead) {
  return { business, contact: contactLines(business), accent: KINDS[kind].accent, isCentered: true };
}

/**
 * Renames background to bg, the name that the document blocks use for the colour.
 */
function badgeOf(record: WriteOff) {
  const { label, color, background } = writeOffBadge(record);
  return badge(label, { color, bg: background });
}

/**
 * The cards add up the records as given, without removing duplicates. Two copies of a record with
 * two lines, a quantity of 12 and a total of 40 give 2 records, 4 items, a quantity of 24 and
 * $80.00. The amount comes from each record's own total and not from its product lines.
 */
export function writeOffListPage(
  kind: WriteOffKind,
  records: readonly WriteOff[],
  options: WriteOffPageOptions,
) {
  const money = moneyWriter(options);
  const title = `${KINDS[kind].name} Records Report`;
  return documentPage({
    ...frame(kind, options),
    title,
    orientation: 'landscape',
    margin: 10,
    heading: title,
    meta: [periodLine(options.startDate, options.endDate, ' to '), generatedLine()],
    body: [
      cards([
        { label: 'Total Records', value: records.length },
        { label: 'Total Items', value: records.flatMap(productsOf).length },
        { label: 'Total Quantity', value: totalQuantity(...records) },
        { label: 'Total Amount', value: money(sumMoney(records, (record) => record.totalAmount)) },
      ]),
      table({
        rows: records,
        columns: [
          { head: 'ID', cell: (record) => shortReference(record.id) },
          { head: 'Created By', cell: fullNameOf },
          { head: 'Date', cell: (record) => formatDate(record.timeStamp) || 'N/A' },
          { head: 'Supplier', cell: (record) => record.suppliedBy },
          { head: 'Products', cell: (record) => productsOf(record).length, align: 'center' },
          { head: 'Amount', cell: (record) => money(record.totalAmount), align: 'right' },
          { head: KINDS[kind].badgeHead, cell: badgeOf, align: 'center' },
        ],
      }),
    ],
    footer: 'Powered by Corvane Inventory System',
  });
}

/**
 * The grand total is the record's own totalAmount, as in the facts above the table. It can differ
 * from the sum of the lines: lines worth 36 under a record of 40 still close with 40.
 */
export function writeOffPage(kind: WriteOffKind, record: WriteOff, options: WriteOffPageOptions) {
  const money = moneyWriter(options);
  const { name } = KINDS[kind];
  const products = productsOf(record);
  // Empty values in this list become N/A when it is handed to details. The quantity is made a
  // string first, because the number 0 would count as empty, while the text '0' is kept and
  // printed.
  const facts = [
    { label: `${name} ID`, value: record.id },
    { label: 'Status', value: badgeOf(record) },
    { label: 'Created By', value: fullNameOf(record) },
    { label: 'Date', value: formatDateTime(record.timeStamp) },
    { label: 'Supplier', value: record.suppliedBy },
    { label: 'Total Amount', value: money(record.totalAmount) },
    { label: 'Total Quantity', value: String(totalQuantity(record)) },
    { label: 'Description', value: record.description },
  ];
  return documentPage({
    ...frame(kind, options),
    title: `${name} Details - ${record.id}`,
    orientation: 'portrait',
    heading: `${name} Details Report`,
    meta: [],
    body: [
      details(
        facts.map(({ label, value }) => ({ label, value: value || 'N/A' })),
        { isInPairs: true },
      ),
      heading(`Products (${counted(products.length, 'item')})`),
      table({
        rows: products,
        columns: [
          { head: 'Product Name', cell: (product) => product.name || 'Unknown' },
          { head: 'Quantity', cell: (product) => product.quantity, align: 'right' },
          { head: 'Unit Price', cell: (product) => money(product.sellingPrice), align: 'right' },
          { head: 'Total', cell: (product) => money(product.amountSP), align: 'right' },
        ],
        total: { label: 'Grand Total:', span: 4, value: money(record.totalAmount) },
      }),
    ],
    footer: generatedOnLine(),
  });
}

/**
 * Each record becomes one row, and the keys become the column names. Two keys depend on the kind,
 * so a promotion gets 'Promo ID' and 'Type' where a damage gets 'Damage ID' and 'Status'. One call
 * takes one kind, which gives its rows the same columns in the same order. The row number is the
 * index plus one.
 */
export function writeOffRows(
  kind: WriteOffKind,
  records: readonly WriteOff[],
  options: MoneyOptions,
): CsvRow[] {
  const money = moneyWriter(options);
  const { name, badgeHead } = KINDS[kind];
  return records.map((record, index) => ({
    '#': index + 1,
    [`${name} ID`]: record.id || 'N/A',
    'Created By': fullNameOf(record) || 'N/A',
    Date: formatDate(record.timeStamp) || 'N/A',
    Supplier: record.suppliedBy || 'N/A',
    'Total Amount': money(record.totalAmount),
    'Items Count': productsOf(record).length,
    [badgeHead]: writeOffBadge(record).label,
    Description: record.description,
  }));
}
