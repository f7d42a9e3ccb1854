import { createContext, use } from 'react';

/** What the line below a field says of it, and the id of that line. */
export interface FieldNote {
  id: string;
  text: string;
}

/** The notes of the fields in which something lies, the nearest first. */
export const FieldNotes = createContext<readonly FieldNote[]>([]);

/** Ties a control to what its field says of it: browsers find the line by its id, phones are given its text. */
export function useDescription() {
  const notes = use(FieldNotes);
  if (notes.length === 0) return undefined;
  return {
    'aria-describedby': notes.map(({ id }) => id).join(' '),
    accessibilityHint: notes.map(({ text }) => text).join('. '),
  };
}
