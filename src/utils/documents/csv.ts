/** One line of a file. The first row's keys name the columns, in their order. */
export type CsvRow = Record<string, unknown>;

/**
 * Texts that a spreadsheet would run as a formula. Figures can do no harm: "-$1,250.00", "-NGN 12.00", "-27.1%", and
 * telephone numbers such as "+1 555 0201". But USD2 is the name of a cell, and USD2.00 isn't.
 */
const FORMULA = /^(?:[=@]|[+-](?!\s*(?:\p{Sc}|[A-Z]{3}(?=\s|[\d,]+\.))?[\d\s,.]*%?$))/u;

/** The rows as the text of a CSV file, which may end in a line of another kind. */
export function csvText(rows: readonly CsvRow[], lastLine?: string): string {
  const columns = Object.keys(rows[0] ?? {});
  const lines = rows.map((row) => columns.map((column) => csvField(row[column])).join(','));
  return [columns.join(','), ...lines, ...(lastLine ? [csvField(lastLine)] : [])].join('\n');
}

function csvField(value: unknown): string {
  if (value === null || value === undefined) return '';
  if (typeof value === 'object') return quote(JSON.stringify(value));
  // The apostrophe is the spreadsheets' own sign for "this is text".
  return typeof value === 'string' ? quote(FORMULA.test(value) ? `'${value}` : value) : String(value);
}

function quote(text: string): string {
  return /[",\r\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text;
}
