/*
 * Turns a list of plain objects into a printable table without knowing their fields. Columns come
 * from the first row, each value is turned into text, and a column's alignment depends on its
 * values in all the rows. printDataAsTable sends either that page or a ready-made one through the
 * shared print service.
 */
import { type Column, table } from '@/utils/documents/documentBlocks';
import { documentPage } from '@/utils/documents/documentPage';
import { generatedLine, reportIdLine } from '@/utils/documents/documentTexts';
import type { PrintExportOptions } from '@/utils/documents/printExport';
import { printExportService } from './printExportService';

type DataRow = Record<string, unknown>;

export interface DataTableOptions extends PrintExportOptions {
  /** A finished page, printed instead of the rows. */
  customHtml?: string;
}

/**
 * Up to eight characters that are not digits may come before the amount, which must end in a point
 * and two decimals. '$1,234.50' matches, while '12' does not.
 */
const FIGURE = /^[^\d]{0,8}\d[\d,]*\.\d\d$/;

/**
 * Only null and undefined become a dash; 0, false and an empty text are kept as they are.
 */
function cellText(value: unknown): string {
  if (value === null || value === undefined) return '—';
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
}

/** Amounts are already formatted texts. A column that has only those is aligned as numbers. */
function holdsFigures(rows: readonly DataRow[], key: string): boolean {
  // One missing value is enough to fail this test, since its dash is neither a number nor an
  // amount.
  return rows.every((row) => typeof row[key] === 'number' || FIGURE.test(cellText(row[key])));
}

/** Any list of records as a table. The first row's keys name the columns. */
export function generateDataTableHTML(
  rows: readonly DataRow[],
  title?: string,
  options: DataTableOptions = {},
): string {
  // With no rows there are no keys to read, so the page gets a table without columns.
  const columns = Object.keys(rows[0] ?? {}).map(
    (key): Column<DataRow> => ({
      head: key,
      cell: (row) => cellText(row[key]),
      align: holdsFigures(rows, key) ? 'right' : undefined,
    }),
  );
  return documentPage({
    title,
    orientation: options.orientation ?? 'landscape',
    business: options,
    heading: title ?? '',
    meta: [generatedLine(), reportIdLine()],
    body: [table({ rows, columns })],
    footer: 'This is a computer-generated document.',
  });
}

export function printDataAsTable(
  rows: readonly DataRow[] | null | undefined,
  title?: string,
  options: DataTableOptions = {},
): Promise<boolean> {
  // A custom page takes the place of the rows as the source, so it prints even when the list is
  // empty. An empty customHtml falls back on the rows.
  return printExportService.printDocument({
    source: options.customHtml || rows,
    page: (source) => (typeof source === 'string' ? source : generateDataTableHTML(source, title, options)),
    empty: 'No data to print',
    failure: 'Failed to print data',
    showToast: options.showToast,
  });
}
