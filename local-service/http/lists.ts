import { type Body, optionalNumber, optionalText, Refusal } from './refusal';

/** How to search, sort and page a list, with the app's names for the query's parameters. */
interface ListOptions<Row, Shown> {
  query: URLSearchParams;
  /** The texts to search. */
  search(row: Row): (string | undefined)[];
  sortBy: string;
  sortOrder?: 'asc' | 'desc';
  /** The sort value, if it isn't a field of the row. */
  sortValue?(row: Row, key: string): unknown;
  /** Converts a row for the response. Only called for the rows of the page. */
  show(row: Row): Shown;
}

const collator = new Intl.Collator('en', { numeric: true, sensitivity: 'base' });

export function listPage<Row extends object, Shown>(rows: Iterable<Row>, options: ListOptions<Row, Shown>) {
  const { query, search, show } = options;
  const wanted = (query.get('searchTerm') ?? query.get('search') ?? '').trim().toLowerCase();
  const found = [...rows].filter((row) =>
    search(row).some((text) => wanted === '' || text?.toLowerCase().includes(wanted)),
  );

  const key = query.get('sortBy') || options.sortBy;
  const direction = (query.get('sortOrder') || options.sortOrder) === 'desc' ? -1 : 1;
  const sortValue = options.sortValue ?? ((row: Row) => (row as Record<string, unknown>)[key]);
  const sorted = found
    .map((row) => ({ row, value: sortValue(row, key) }))
    .sort((a, b) => direction * compare(a.value, b.value));

  const page = wholeNumber(query.get('page'), 1);
  const limit = wholeNumber(query.get('limit'), 10);
  const total = found.length;
  const totalPages = Math.ceil(total / limit);
  return {
    success: true,
    data: sorted.slice((page - 1) * limit, page * limit).map(({ row }) => show(row)),
    total,
    page,
    limit,
    totalPages,
    pagination: { totalItems: total, total, page, limit, totalPages },
  };
}

/** A page of a list without a search, newest first by this field; if equal, the later row comes first. */
export function newestFirst<Row extends object>(
  rows: Iterable<Row>,
  query: URLSearchParams,
  sortBy: keyof Row & string,
) {
  return listPage([...rows].reverse(), {
    query,
    search: () => [''],
    sortBy,
    sortOrder: 'desc',
    show: (row) => row,
  });
}

function compare(a: unknown, b: unknown): number {
  return typeof a === 'number' && typeof b === 'number'
    ? a - b
    : collator.compare(String(a ?? ''), String(b ?? ''));
}

function wholeNumber(text: string | null, otherwise: number): number {
  const value = Number(text);
  return Number.isInteger(value) && value > 0 ? value : otherwise;
}

/** Whether a value matches the query's parameter, or the query doesn't have it. */
export function asked(query: URLSearchParams, name: string, value: string | undefined): boolean {
  const wanted = query.get(name)?.trim();
  return !wanted || wanted === value;
}

/** Returns whether a number is between the query's parameters, if set. */
export function askedRange(query: URLSearchParams, least: string, most: string): (value: number) => boolean {
  const limits = Object.fromEntries(query);
  const from = optionalNumber(limits, least) ?? 0;
  const to = optionalNumber(limits, most) ?? Number.POSITIVE_INFINITY;
  return (value) => value >= from && value <= to;
}

/**
 * The days from `startDate` to `endDate`, both included, in the service's time zone, as texts that can be
 * compared with ISO times. Without a start date, `period` applies.
 */
export function periodOf(query: URLSearchParams) {
  const start = query.get('startDate')?.slice(0, 10) || startOf(query.get('period'));
  const end = query.get('endDate')?.slice(0, 10);
  return {
    from: start ? startOfDay(start).toISOString() : '',
    until: end ? startOfDay(end, 1).toISOString() : '~',
  };
}

/** Returns whether a time is in the query's period. */
export function inPeriod(query: URLSearchParams): (moment: string) => boolean {
  const { from, until } = periodOf(query);
  return (moment) => moment >= from && moment < until;
}

/** The start of a calendar day. Rejects invalid dates, such as 31 April. */
export function startOfDay(day: string, daysLater = 0): Date {
  const [year = 0, month = 1, date = 1] = day.split('-').map(Number);
  if (dayOf(new Date(year, month - 1, date)) !== day || !year) throw new Refusal(400, `${day} is not a date`);
  return new Date(year, month - 1, date + daysLater);
}

/** A calendar day in the body, without a time after it; undefined if missing or blank. */
export function optionalDay(body: Body, field: string): string | undefined {
  const [day] = optionalText(body, field)?.split('T') ?? [];
  return day === undefined ? undefined : dayOf(startOfDay(day));
}

/** The first day of a period that ends today. */
export function startOf(period: string | null): string | undefined {
  const now = new Date();
  const [year, month, date] = [now.getFullYear(), now.getMonth(), now.getDate()];
  const starts: Record<string, Date> = {
    today: new Date(year, month, date),
    day: new Date(year, month, date),
    week: new Date(year, month, date - 7),
    month: new Date(year, month, 1),
    quarter: new Date(year, month - (month % 3), 1),
    year: new Date(year, 0, 1),
  };
  const start = starts[period ?? ''];
  return start && dayOf(start);
}

/** The calendar day of a time, YYYY-MM-DD. */
export function dayOf(moment: Date): string {
  const two = (value: number) => String(value).padStart(2, '0');
  return `${moment.getFullYear()}-${two(moment.getMonth() + 1)}-${two(moment.getDate())}`;
}
