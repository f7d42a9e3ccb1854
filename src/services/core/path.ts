import type { Identifier } from '@/domain/identifier';
import { localDay, utcDay } from '@/utils/values/dates';

/** Builds a path in which every inserted value is percent-encoded, so that it stays one segment. */
export function path(parts: TemplateStringsArray, ...values: Identifier[]): string {
  return parts.reduce((text, part, i) => text + encodeURIComponent(String(values[i - 1])) + part);
}

export type Query = Record<string, string | number | boolean | null | undefined>;

/** Adds the values that are set, in the order given; an absent, null or empty one is left out. */
export function withQuery(address: string, query: Query = {}): string {
  const set = Object.entries(query).filter(
    ([, value]) => value !== undefined && value !== null && value !== '',
  );
  const text = set.map(([key, value]) => `${key}=${encodeURIComponent(String(value))}`).join('&');
  return text ? `${address}?${text}` : address;
}

/**
 * A period up to today means up to now. Where the service counts its days in a zone ahead of the phone's, now can lie on
 * its tomorrow: what has just been booked would be missing, and might be booked again.
 */
export function upToNow(query: Query = {}, now = new Date()): Query {
  const day = utcDay(now);
  return query.endDate === localDay(now) && day > query.endDate ? { ...query, endDate: day } : query;
}

/**
 * Joins the two forms of a path, the main location's and a branch's. The branch's counts whenever a branch is given.
 */
export function atPlace<Rest extends Identifier[]>(
  main: (tenantId: Identifier, ...rest: Rest) => string,
  branch: (tenantId: Identifier, subLocationId: Identifier, ...rest: Rest) => string,
) {
  return (tenantId: Identifier, subLocationId: Identifier | null | undefined, ...rest: Rest) =>
    subLocationId ? branch(tenantId, subLocationId, ...rest) : main(tenantId, ...rest);
}
