export function selectText(field: unknown) {
  if (field instanceof HTMLInputElement) field.select();
}

/** See the phone's form. An iPad's browser claims to be a Mac's. */
export const commaIsPoint = () => navigator.userAgent.includes('iPhone');

/** If React replaced the text, the cursor would jump to its end, and the next digits would be typed there. */
export function correctTyped(text: string) {
  const field = document.activeElement;
  if (!(field instanceof HTMLInputElement) || field.value === text) return;
  const cursor = field.selectionStart;
  field.value = text;
  field.setSelectionRange(cursor, cursor);
}

const LETTER_OR_DIGIT = /^[\p{L}\p{N}]$/u;

/** A listener that focuses a field synchronously gets the key typed into it. */
export function onStrayKey(hear: () => void) {
  const follow = ({ key, target, ctrlKey, metaKey, altKey }: KeyboardEvent) => {
    const isInField = target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;
    if (LETTER_OR_DIGIT.test(key) && !isInField && !ctrlKey && !metaKey && !altKey) hear();
  };
  window.addEventListener('keydown', follow);
  return () => window.removeEventListener('keydown', follow);
}
