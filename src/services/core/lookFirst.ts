import { ServiceError } from '@/utils/failures/failures';
import { nullIfMissing } from './client';
import { forChange } from './oneRecord';

export const CHANGED_TEXT = 'This was changed meanwhile. Please check it again.';

/** A record on which money or goods are booked. */
export interface Basis<Row> {
  /** As its user sees it. */
  shown: Row;
  /** Asks the service for it; null when it has gone. */
  read: () => Promise<Row | null>;
  /** By which a change is told: what is due, a value, a balance, a status. */
  figures: (row: Row) => readonly unknown[];
  /** Takes the changed record over, for a form that holds it among its entries. */
  renew?: (newest: Row) => void;
}

/**
 * Reads a record anew before anything is booked on it, and fails when it has gone, or when somebody has changed it since
 * its user saw it. Whoever books on a record that exists calls this first: nothing takes back what two people have booked
 * on one debt.
 *
 * @returns the newest record, for a change that sends it back whole: beside its figures something else may have changed
 */
export async function lookFirst<Row>({ shown, read, figures, renew }: Basis<Row>): Promise<Row> {
  const newest = await forChange(read().catch(nullIfMissing));
  if (JSON.stringify(figures(newest)) === JSON.stringify(figures(shown))) return newest;
  renew?.(newest);
  // Counts as the service's own no, after which everything on screen is loaded anew.
  throw new ServiceError(CHANGED_TEXT, 'unknown', undefined, 'refused');
}
