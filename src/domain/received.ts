import { readRecord } from '@/utils/values/records';

/** A symbol key: copies of the record include it, JSON doesn't. */
const ORIGIN = Symbol('as it came');

interface Origin {
  received: Record<string, unknown>;
  read: object;
  optional: readonly PropertyKey[];
}

const originOf = (record: unknown) => (record as { [ORIGIN]?: Origin })[ORIGIN];

/**
 * Attaches the service's original record to the parsed one, for changes that have to send it back.
 *
 * @param optional fields that the service leaves out when they are empty. By default those that its parser has named
 */
export function keepReceived<Row extends object>(
  received: unknown,
  read: Row,
  optional?: readonly (keyof Row)[],
): Row {
  const origin: Origin = {
    received: readRecord(received),
    read,
    optional: optional ?? originOf(read)?.optional ?? [],
  };
  return { ...read, [ORIGIN]: origin };
}

/**
 * A newer version of a record, in which fields that the service didn't tell have their former values. Optional
 * ones count as cleared, unless all of several are missing: then the service has only sent a short form.
 *
 * @param newer from `keepReceived`, which notes what was told: any other record is returned unchanged
 */
export function fillGaps<Row>(newer: Row, former: Row): Row {
  const origin = originOf(newer);
  if (!origin) return newer;
  const { received, optional } = origin;
  const isShort = optional.length > 1 && !Object.keys(received).some((name) => optional.includes(name));
  const untold = Object.entries(former as object).filter(
    ([name]) => received[name] === undefined && (isShort || !optional.includes(name)),
  );
  return { ...newer, ...Object.fromEntries(untold) };
}

/**
 * The service's original record, including fields that the app doesn't know. Only values that were changed
 * since it was parsed are replaced.
 */
export function asReceived(record: object): object {
  const origin = originOf(record);
  if (!origin) return record;
  const asRead = new Map(Object.entries(origin.read));
  const changed = Object.entries(record).filter(([name, value]) => value !== asRead.get(name));
  return { ...origin.received, ...Object.fromEntries(changed) };
}
