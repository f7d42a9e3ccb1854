import type { Identifier } from '@/domain/identifier';
import { localDay, utcDay } from '@/utils/values/dates';

/** Builds a path and percent-encodes the inserted values, so that each stays one segment. */
export function path(parts: TemplateStringsArray, ...values: Identifier[]): string {
  return parts.reduce((text, part, i) => text + encodeURIComponent(String(values[i - 1])) + part);
}

export type Query = Record<string, string | number | boolean | null | undefined>;

/** Adds the query parameters in the given order, without those that are undefined, null or empty. */
export function withQuery(address: string, query: Query = {}): string {
  const set = Object.entries(query).filter(
    ([, value]) => value !== undefined && value !== null && value !== '',
  );
  const text = set.map(([key, value]) => `${key}=${encodeURIComponent(String(value))}`).join('&');
  return text ? `${address}?${text}` : address;
}

/**
 * A period that ends today has to include everything until now. If the service's time zone is ahead of the
 * phone's, it may already be tomorrow there: a new record would be missing, and might be entered again.
 */
export function upToNow(query: Query = {}, now = new Date()): Query {
  const day = utcDay(now);
  return query.endDate === localDay(now) && day > query.endDate ? { ...query, endDate: day } : query;
}

/** Combines the paths for the main location and for a branch. A given branch decides. */
export function atPlace<Rest extends Identifier[]>(
  main: (tenantId: Identifier, ...rest: Rest) => string,
  branch: (tenantId: Identifier, subLocationId: Identifier, ...rest: Rest) => string,
) {
  return (tenantId: Identifier, subLocationId: Identifier | null | undefined, ...rest: Rest) =>
    subLocationId ? branch(tenantId, subLocationId, ...rest) : main(tenantId, ...rest);
}
