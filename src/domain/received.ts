import { readRecord } from '@/utils/values/records';

/** Under a symbol it goes into every copy of the record, but into no JSON text. */
const ORIGIN = Symbol('as it came');

interface Origin {
  received: Record<string, unknown>;
  read: object;
}

/** Keeps the record that the service sent beside the one that was read from it, for a change that sends it back whole. */
export function keepReceived<Row extends object>(received: unknown, read: Row): Row {
  const origin: Origin = { received: readRecord(received), read };
  return { ...read, [ORIGIN]: origin };
}

/**
 * The record as the service sent it, with fields that the app doesn't know and in the service's own words. Only what
 * has been changed since the record was read is the app's.
 */
export function asReceived(record: object): object {
  const { [ORIGIN]: origin } = record as { [ORIGIN]?: Origin };
  if (!origin) return record;
  const asRead = new Map(Object.entries(origin.read));
  const changed = Object.entries(record).filter(([name, value]) => value !== asRead.get(name));
  return { ...origin.received, ...Object.fromEntries(changed) };
}
