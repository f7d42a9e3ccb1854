import { createContext, use } from 'react';

/** A field's error or hint, with the id of its text. */
export interface FieldNote {
  id: string;
  text: string;
}

/** The errors or hints of all surrounding fields, innermost first. */
export const FieldNotes = createContext<readonly FieldNote[]>([]);

/** Links a control to its field's error or hint: by id in browsers, as text on phones. */
export function useDescription() {
  const notes = use(FieldNotes);
  if (notes.length === 0) return undefined;
  return {
    'aria-describedby': notes.map(({ id }) => id).join(' '),
    accessibilityHint: notes.map(({ text }) => text).join('. '),
  };
}
