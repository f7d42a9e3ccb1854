/** The service chooses the type of its ids; the app hands them on unchanged and compares them as text. */
export type Identifier = string | number;

export function sameId(a: Identifier | null | undefined, b: Identifier | null | undefined): boolean {
  return a !== null && a !== undefined && b !== null && b !== undefined && String(a) === String(b);
}

/** A row's key in a list: its id, or its own `key` where records of several kinds may share an id. */
export const keyOf = ({ id, key }: { id: Identifier; key?: string }) => key ?? String(id);
