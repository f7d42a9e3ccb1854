/** The user's text that replaces a generated one; null if there is none. */
export type OwnText = { typed: string; over: string } | null;

/**
 * The current text. If the user has only added to the generated text, that part still follows the form's
 * values. If it was edited, the text stays as typed. If it was cleared, the generated text returns when it
 * next changes.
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

/** The props of a text field for such a text. */
export const ownTextField = <Field extends OwnTextField>(field: Field, written: string) => ({
  ...field,
  value: textOver(field.value, written),
  onChange: (typed: string) => field.onChange(typed === written ? null : { typed, over: written }),
});
