const STARTS_WITH_DAY = /^\d{4}-\d{2}-\d{2}/;
const BARE_DAY = /^\d{4}-\d{2}-\d{2}$/;
/** Years of today's Islamic, Persian and Buddhist calendars: 2026 is 1405 in Iran and 2569 in Thailand. */
const OTHER_YEAR = /^(?:1[345]|2[56])/;
const NAMES_ZONE = /(Z|[+-]\d{2}:?\d{2})$/i;

/** The calendar day in UTC, as "YYYY-MM-DD". */
export function utcDay(moment: Date): string {
  return moment.toISOString().slice(0, 10);
}

const DAY = 86_400_000;

/**
 * The first day of a query for everything since a time, in any time zone. Empty for 0, which means no limit.
 */
export const dayBefore = (moment: number) => (moment ? utcDay(new Date(moment - DAY)) : '');

/** The last day of such a query: see `dayBefore`. */
export const dayAfter = (moment: number) => (moment ? utcDay(new Date(moment + DAY)) : '');

/** The calendar day in the phone's time zone, as "YYYY-MM-DD". */
export function localDay(moment: Date): string {
  const [month, day] = [moment.getMonth() + 1, moment.getDate()].map((part) => String(part).padStart(2, '0'));
  return `${String(moment.getFullYear()).padStart(4, '0')}-${month}-${day}`;
}

/**
 * The calendar day ("YYYY-MM-DD") of a date from the service, such as an expiry date; empty for anything
 * else. It is stored as midnight in UTC, so the phone's time zone is ignored.
 */
export function readDay(value: unknown): string {
  if (typeof value !== 'string' || !STARTS_WITH_DAY.test(value)) return '';
  const day = value.slice(0, 10);
  const moment = new Date(NAMES_ZONE.test(value.slice(10)) ? value : day);
  return Number.isNaN(moment.getTime()) ? '' : utcDay(moment);
}

/** A moment from the service, in milliseconds; NaN without a time zone, as it could then be hours off. */
export const readMoment = (text: string) => (NAMES_ZONE.test(text) ? Date.parse(text) : Number.NaN);

/** Like `readDay`, but takes the written day, whatever time and zone follow. */
export function readWrittenDay(value: unknown): string {
  return typeof value === 'string' ? readDay(value.slice(0, 10)) : '';
}

/** Parses a typed day, "YYYY-MM-DD". Null if invalid, such as 30 February, or of another calendar. */
export function parseTypedDay(text: string): string | null {
  const day = text.trim();
  return BARE_DAY.test(day) && !OTHER_YEAR.test(day) && readDay(day) === day ? day : null;
}

/** Formatters are slow to create, and lists format hundreds of dates, so each is created only once. */
const formatters = new Map<Intl.DateTimeFormatOptions, Intl.DateTimeFormat>();

function keptFormatter(options: Intl.DateTimeFormatOptions, language?: string) {
  return (value: string) => {
    const moment = new Date(value);
    if (Number.isNaN(moment.getTime())) return '';
    const formatter = formatters.get(options) ?? new Intl.DateTimeFormat(language, options);
    formatters.set(options, formatter);
    return formatter.format(moment);
  };
}

/**
 * Call it when the user may have travelled. Formatters keep the time zone that they were created in, and the
 * phone's engine keeps the offset of each time that it has seen: only one that it hasn't makes it look again.
 */
export function renewTimeZone() {
  formatters.clear();
  new Date(Math.random() * 2e12).getHours();
}

const DATE = { year: 'numeric', month: 'numeric', day: 'numeric' } as const;
const CLOCK = { hour: 'numeric', minute: 'numeric', second: 'numeric' } as const;

const formatBareDay = keptFormatter({ ...DATE, timeZone: 'UTC' });
const formatLocalDay = keptFormatter(DATE);

/** A date in the phone's short format; empty if missing. Plain dates stay the same in every time zone. */
export function formatDate(value: string): string {
  return BARE_DAY.test(value) ? formatBareDay(value) : formatLocalDay(value);
}

/** A bare day with its month's name. */
export const formatLongDay = keptFormatter({ dateStyle: 'long', timeZone: 'UTC' });

/** A day in the date picker, which is always Gregorian: some languages write dates by another calendar. */
export const formatPickedDay = keptFormatter({ dateStyle: 'long', timeZone: 'UTC' }, 'en-US');

/** A month in the date picker. */
export const formatPickedMonth = keptFormatter({ month: 'long', year: 'numeric', timeZone: 'UTC' }, 'en-US');

/** Date and time in the phone's short format; empty if missing. */
export const formatDateTime = keptFormatter({ ...DATE, ...CLOCK });

/** Hours and minutes; empty if missing. */
export const formatTime = keptFormatter({ hour: '2-digit', minute: '2-digit' });

/** The date, a space and the time without seconds; empty if missing. */
export function formatDateAndTime(value: string): string {
  return `${formatDate(value)} ${formatTime(value)}`.trim();
}

/** The milliseconds since a time. Absolute, or everything would seem new after the clock was set back. */
export const timeSince = (moment: number) => Math.abs(Date.now() - moment);
