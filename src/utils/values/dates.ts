const STARTS_WITH_DAY = /^\d{4}-\d{2}-\d{2}/;
const BARE_DAY = /^\d{4}-\d{2}-\d{2}$/;
const NAMES_ZONE = /(Z|[+-]\d{2}:?\d{2})$/i;

/** The calendar day of a point in time as UTC has it, as "YYYY-MM-DD". */
export function utcDay(moment: Date): string {
  return moment.toISOString().slice(0, 10);
}

const DAY = 86_400_000;

/**
 * The first day of a query for what has happened since a moment, whatever time zone the service uses. Empty for 0, which
 * means no limit.
 */
export const dayBefore = (moment: number) => (moment ? utcDay(new Date(moment - DAY)) : '');

/** The last day of such a query: see `dayBefore`. */
export const dayAfter = (moment: number) => (moment ? utcDay(new Date(moment + DAY)) : '');

/** The calendar day of a point in time as the phone has it, as "YYYY-MM-DD". */
export function localDay(moment: Date): string {
  const [month, day] = [moment.getMonth() + 1, moment.getDate()].map((part) => String(part).padStart(2, '0'));
  return `${String(moment.getFullYear()).padStart(4, '0')}-${month}-${day}`;
}

/**
 * The calendar day ("YYYY-MM-DD") that a date from the service stands for, such as an expiry; empty for anything
 * else. Such a day is stored as its midnight in UTC, so the phone's own time zone has no say in it.
 */
export function readDay(value: unknown): string {
  if (typeof value !== 'string' || !STARTS_WITH_DAY.test(value)) return '';
  const day = value.slice(0, 10);
  const moment = new Date(NAMES_ZONE.test(value.slice(10)) ? value : day);
  return Number.isNaN(moment.getTime()) ? '' : utcDay(moment);
}

/** As `readDay`, where the day counts as it is written, whatever time and zone follow it. */
export function readWrittenDay(value: unknown): string {
  return typeof value === 'string' ? readDay(value.slice(0, 10)) : '';
}

/** Reads a day that somebody typed as "YYYY-MM-DD"; null for anything else, the 30th of February included. */
export function parseTypedDay(text: string): string | null {
  const day = text.trim();
  return BARE_DAY.test(day) && readDay(day) === day ? day : null;
}

/** Formatters are slow to create on a phone, and lists format hundreds of dates: each is created once, on first use. */
function keptFormatter(options: Intl.DateTimeFormatOptions) {
  let formatter: Intl.DateTimeFormat | undefined;
  return (value: string) => {
    const moment = new Date(value);
    if (Number.isNaN(moment.getTime())) return '';
    formatter ??= new Intl.DateTimeFormat(undefined, options);
    return formatter.format(moment);
  };
}

const DATE = { year: 'numeric', month: 'numeric', day: 'numeric' } as const;
const CLOCK = { hour: 'numeric', minute: 'numeric', second: 'numeric' } as const;

const formatBareDay = keptFormatter({ ...DATE, timeZone: 'UTC' });
const formatLocalDay = keptFormatter(DATE);

/** A date in the phone's short form, empty when there is none. A bare day stays that day in every time zone. */
export function formatDate(value: string): string {
  return BARE_DAY.test(value) ? formatBareDay(value) : formatLocalDay(value);
}

/** A point in time in the phone's short form, empty when there is none. */
export const formatDateTime = keptFormatter({ ...DATE, ...CLOCK });

/** The time of day in hours and minutes, empty when there is none. */
export const formatTime = keptFormatter({ hour: '2-digit', minute: '2-digit' });

/** The date, a blank and the time without its seconds; empty when there is none. */
export function formatDateAndTime(value: string): string {
  return `${formatDate(value)} ${formatTime(value)}`.trim();
}

/** The milliseconds since a moment. Without the sign, since a clock that was set back would make everything look new. */
export const timeSince = (moment: number) => Math.abs(Date.now() - moment);
