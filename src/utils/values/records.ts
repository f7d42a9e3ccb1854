export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** The record that the service sent; empty where it sent anything else. */
export function readRecord(value: unknown): Record<string, unknown> {
  return isRecord(value) ? value : {};
}

/** A text that the service sent, numbers included; empty where it sent none. */
export function readText(value: unknown): string {
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}

/** A yes or no that the service sent, also as 1 or 0; undefined where it sent neither. */
export function readFlag(value: unknown): boolean | undefined {
  if (value === true || value === 1 || value === '1') return true;
  return value === false || value === 0 || value === '0' ? false : undefined;
}

/** What a JSON text holds; null for any other text. */
export function readJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

/** The list that the service sent, bare or as JSON text; empty where it sent anything else. */
export function readList(value: unknown): unknown[] {
  const list = typeof value === 'string' ? readJson(value) : value;
  return Array.isArray(list) ? list : [];
}

/** One of the known words, or any other that the service sends: that one is shown as it arrives. */
export type OrOther<Known extends string> = Known | (string & {});
