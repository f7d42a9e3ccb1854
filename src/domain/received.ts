import { readRecord } from '@/utils/values/records';

/** A symbol key: copies of the record include it, JSON doesn't. */
const ORIGIN = Symbol('as it came');

interface Origin {
  received: Record<string, unknown>;
  read: object;
}

/** Attaches the service's original record to the parsed one, for changes that have to send it back. */
export function keepReceived<Row extends object>(received: unknown, read: Row): Row {
  const origin: Origin = { received: readRecord(received), read };
  return { ...read, [ORIGIN]: origin };
}

/** A newer version of a record. Fields that the service has left out keep their former values. */
export function laidOver<Row>(newer: Row, former: Row): Row {
  const { [ORIGIN]: origin } = newer as { [ORIGIN]?: Origin };
  if (!origin) return newer;
  const leftOut = Object.entries(former as object).filter(([name]) => origin.received[name] === undefined);
  return { ...newer, ...Object.fromEntries(leftOut) };
}

/**
 * The service's original record, including fields that the app doesn't know. Only values that were changed
 * since it was parsed are replaced.
 */
export function asReceived(record: object): object {
  const { [ORIGIN]: origin } = record as { [ORIGIN]?: Origin };
  if (!origin) return record;
  const asRead = new Map(Object.entries(origin.read));
  const changed = Object.entries(record).filter(([name, value]) => value !== asRead.get(name));
  return { ...origin.received, ...Object.fromEntries(changed) };
}
