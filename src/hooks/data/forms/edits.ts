import { forChange } from '@/services/core/oneRecord';

/** What a form that changes a record has to know of it. */
export interface Edits<Values, Row> {
  /** Reads the record anew. Null where it has gone. */
  read: () => Promise<Row | null>;
  /** The form's entries for a record. */
  valuesOf: (record: Row) => Values;
  /** Entries that make sense only together: who sets one of them has set all. */
  together?: readonly (keyof Values)[];
}

/**
 * Lays what a user has touched over the newest record, or an edit would undo what others have changed since the form
 * opened. What was touched is sent as it stands, even if that is the old value again. Without the newest record nothing
 * may be sent.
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
