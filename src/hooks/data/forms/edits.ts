import { fillGaps } from '@/domain/received';
import { forChange, ifKnown } from '@/services/core/lookFirst';

/** For forms that edit a record. */
export interface Edits<Values, Row> {
  /** The record that the form was opened with. */
  shown: Row;
  /** Loads it again; null if the service doesn't know it. */
  read: () => Promise<Row | null>;
  /** Converts a record to form values. */
  valuesOf: (record: Row) => Values;
  /** Fields that only make sense together: editing one counts as editing all. */
  together?: readonly (keyof Values)[];
  /** The request includes figures that others change, such as a stock: old ones must not be sent. */
  sendsFigures?: boolean;
}

/**
 * Applies only the edited fields to the newest record, so that other users' changes aren't overwritten.
 * Edited fields are sent as they are, even if they have their old value again.
 */
export async function ontoNewest<Values extends object, Row>(
  { shown, read, valuesOf, together = [], sendsFigures }: Edits<Values, Row>,
  values: Values,
  edited: readonly (keyof Values)[],
) {
  const found = sendsFigures ? await forChange(read) : await ifKnown(read());
  const newest = found ? fillGaps(found, shown) : shown;
  const touched = edited.some((name) => together.includes(name)) ? [...edited, ...together] : edited;
  const own = Object.fromEntries(touched.map((name) => [name, values[name]]));
  return { newest, values: { ...valuesOf(newest), ...own } };
}
