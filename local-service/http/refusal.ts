import { toCents } from '../ledgers';

/** A rejected request, with a message for the user. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
    readonly code?: string,
  ) {
    super(message);
  }
}

/** Returns the record, or throws a 404 with what is missing: `found(place.products.get(id), 'Product')`. */
export function found<T>(record: T | undefined, what: string): T {
  if (record === undefined) throw new Refusal(404, `${what} not found`);
  return record;
}

export type Body = Record<string, unknown>;

/** A text in the body, trimmed. Rejects missing or blank ones. */
export function requiredText(body: Body, field: string, label = field): string {
  const text = optionalText(body, field);
  if (text === undefined) throw new Refusal(400, `${label} is required`);
  return text;
}

/** A text in the body, trimmed; undefined if missing or blank. */
export function optionalText(body: Body, field: string): string | undefined {
  const value = body[field];
  const text = typeof value === 'string' || typeof value === 'number' ? String(value).trim() : '';
  return text === '' ? undefined : text;
}

/** A text in the body that must be one of a few values. */
export function oneOf<T extends string>(body: Body, field: string, words: readonly T[], label = field): T {
  const word = words.find((one) => one === body[field]);
  if (word === undefined) throw new Refusal(400, `${label} must be one of: ${words.join(', ')}`);
  return word;
}

/** A number in the body, which forms send as text; undefined if missing. Rejects invalid ones. */
export function optionalNumber(body: Body, field: string, label = field): number | undefined {
  const text = optionalText(body, field);
  if (text === undefined) return undefined;
  const value = Number(text);
  if (!Number.isFinite(value) || value < 0) throw new Refusal(400, `${label} must be a number of 0 or more`);
  return value;
}

export function requiredNumber(body: Body, field: string, label = field): number {
  const value = optionalNumber(body, field, label);
  if (value === undefined) throw new Refusal(400, `${label} is required`);
  return value;
}

/** A positive amount of money, rounded to cents. */
export function requiredAmount(body: Body, field: string, label = 'The amount'): number {
  const amount = toCents(Number(optionalText(body, field)));
  if (!Number.isFinite(amount) || amount <= 0) throw new Refusal(400, `${label} must be more than 0`);
  return amount;
}

/** A time in the body; undefined if missing. Rejects invalid ones. */
export function optionalTime(body: Body, field: string): Date | undefined {
  const text = optionalText(body, field);
  if (text === undefined) return undefined;
  if (Number.isNaN(Date.parse(text))) throw new Refusal(400, `${field} is not a time`);
  return new Date(text);
}

/** A list in the body with at least one record. */
export function requiredRows(body: Body, field: string): Body[] {
  const rows = body[field];
  if (!Array.isArray(rows) || rows.length === 0) throw new Refusal(400, `${field} must not be empty`);
  return rows.map((row) => ({ ...row }));
}
