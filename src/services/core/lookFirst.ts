import { overtaken } from '@/utils/failures/failures';
import { sameData } from '@/utils/values/records';
import { nullIfMissing } from './client';
import { forChange } from './oneRecord';

export const CHANGED_TEXT = 'This was changed meanwhile. Please check it again.';

/** The record that a booking of money or goods is based on. */
export interface Basis<Row> {
  /** As displayed to the user. */
  shown: Row;
  /** Loads it again; null if it was deleted. */
  read: () => Promise<Row | null>;
  /** The values to compare: the amount due, a balance, a status. */
  figures: (row: Row) => readonly unknown[];
  /** Updates a form that has the record among its values. */
  renew?: (newest: Row) => void;
}

/**
 * Loads a record again before anything is booked on it. Throws if it was deleted, or changed since the user
 * saw it. All bookings on existing records have to call this first: if two users pay the same debt, nothing
 * corrects it.
 *
 * @returns the newest record, for changes that send the whole record: fields other than `figures` may have
 *   changed
 */
export async function lookFirst<Row>({ shown, read, figures, renew }: Basis<Row>): Promise<Row> {
  const newest = await forChange(read().catch(nullIfMissing));
  if (sameData(figures(newest), figures(shown))) return newest;
  renew?.(newest);
  throw overtaken(CHANGED_TEXT);
}

/** Loads the records that a new one refers to. Throws if some of them were deleted. */
export async function lookForAll<Shown, Row>(
  shown: readonly Shown[],
  read: (one: Shown) => Promise<Row | null>,
  goneText: (gone: Shown[]) => string,
): Promise<Row[]> {
  const found = await forChange(Promise.all(shown.map((one) => read(one).catch(nullIfMissing))));
  const gone = shown.filter((_, index) => found[index] === null);
  if (gone.length > 0) throw overtaken(goneText(gone));
  return found.filter((row) => row !== null);
}
