import { ServiceError } from '@/utils/failures/failures';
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
  if (JSON.stringify(figures(newest)) === JSON.stringify(figures(shown))) return newest;
  renew?.(newest);
  // Treated like a rejection by the service, after which everything on screen is reloaded.
  throw new ServiceError(CHANGED_TEXT, 'unknown', undefined, 'refused');
}
