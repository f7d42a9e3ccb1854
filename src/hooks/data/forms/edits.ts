import { forChange } from '@/services/core/oneRecord';

/** For forms that edit a record. */
export interface Edits<Values, Row> {
  /** Loads the record; null if it was deleted. */
  read: () => Promise<Row | null>;
  /** Converts a record to form values. */
  valuesOf: (record: Row) => Values;
  /** Fields that only make sense together: editing one counts as editing all. */
  together?: readonly (keyof Values)[];
}

/**
 * Applies only the edited fields to the newest record, so that other users' changes aren't overwritten.
 * Edited fields are sent as they are, even if they have their old value again. Throws if the record can't be
 * loaded.
 */
export async function ontoNewest<Values extends object, Row>(
  { read, valuesOf, together = [] }: Edits<Values, Row>,
  values: Values,
  edited: readonly (keyof Values)[],
) {
  const newest = await forChange(read());
  const touched = edited.some((name) => together.includes(name)) ? [...edited, ...together] : edited;
  const own = Object.fromEntries(touched.map((name) => [name, values[name]]));
  return { newest, values: { ...valuesOf(newest), ...own } };
}
