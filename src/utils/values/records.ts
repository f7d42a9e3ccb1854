export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** Compares records, lists and plain values by their JSON. */
export const sameData = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b);

/** A record from the service; empty for anything else. */
export function readRecord(value: unknown): Record<string, unknown> {
  return isRecord(value) ? value : {};
}

/** A text or number from the service as text; otherwise empty. */
export function readText(value: unknown): string {
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}

/** A boolean from the service, possibly as 1 or 0; otherwise undefined. */
export function readFlag(value: unknown): boolean | undefined {
  if (value === true || value === 1 || value === '1') return true;
  return value === false || value === 0 || value === '0' ? false : undefined;
}

/** Parses JSON; null if it is invalid. */
export function readJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

/** A list from the service, possibly as JSON text; empty for anything else. */
export function readList(value: unknown): unknown[] {
  const list = typeof value === 'string' ? readJson(value) : value;
  return Array.isArray(list) ? list : [];
}

/** One of the known values, or another text from the service, which is displayed unchanged. */
export type OrOther<Known extends string> = Known | (string & {});
