/** What the user has typed in place of a generated text. Null until they do. */
export type OwnText = { typed: string; over: string } | null;

/**
 * The text as it stands: where what was typed still holds what the form had written, that part follows the entries. One
 * that was changed itself stays as it was typed. Once emptied, the text is the form's again as soon as that has another.
 */
export function textOver(own: OwnText, written: string): string {
  if (!own) return written;
  const { typed, over } = own;
  if (typed === '') return written === over ? '' : written;
  const at = over === '' ? -1 : typed.indexOf(over);
  return at < 0 ? typed : typed.slice(0, at) + written + typed.slice(at + over.length);
}

interface OwnTextField {
  value: OwnText;
  onChange: (own: OwnText) => void;
}

/** The form's field for such a text, as a text field takes it. */
export const ownTextField = <Field extends OwnTextField>(field: Field, written: string) => ({
  ...field,
  value: textOver(field.value, written),
  onChange: (typed: string) => field.onChange({ typed, over: written }),
});
