/** One line of a file. The first row's keys name the columns, in their order. */
export type CsvRow = Record<string, unknown>;

/**
 * A spreadsheet runs a text as a formula that begins with "=", "@" or a sign. A signed figure can do no harm, also with a
 * share or a unit behind it: "-$1,250.00", "-NGN 12.00 (-25.0%)", "+6 pieces", and "+1 555 0201". But USD2 is the name of a
 * cell, and USD2.00 isn't.
 */
const FORMULA = /^[=@+-]/;
const FIGURE =
  /^[+-](?:\s*(?:\p{Sc}|[A-Z]{3}(?=\s|[\d,]+\.))?\s*[\d.][\d\s,.]*%?(?:\s\([+-]?[\d,.]+%\)|(?:[\d\s,.]*(?<=\s)\p{L}+(?![\p{L}\d]))*))?$/u;

/** Some spreadsheets split a line here as well, whatever is quoted. */
const BREAK = /([;\t\r\n])/;

/** The rows as the text of a CSV file, which may end in a line of another kind. */
export function csvText(rows: readonly CsvRow[], lastLine?: string): string {
  const columns = Object.keys(rows[0] ?? {});
  const lines = rows.map((row) => columns.map((column) => csvField(row[column])).join(','));
  return [columns.join(','), ...lines, ...(lastLine ? [csvField(lastLine)] : [])].join('\n');
}

function csvField(value: unknown): string {
  if (value === null || value === undefined) return '';
  if (typeof value === 'object') return quote(asText(JSON.stringify(value)));
  return typeof value === 'string' ? quote(asText(value)) : String(value);
}

/** The apostrophe is the spreadsheets' own sign for "this is text". */
function asText(text: string): string {
  const parts = text.split(BREAK);
  return parts.map((part) => (FORMULA.test(part) && !FIGURE.test(part) ? `'${part}` : part)).join('');
}

function quote(text: string): string {
  return /[",;\t\r\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text;
}
