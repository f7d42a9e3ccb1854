import { withNarrowDigits } from '../fields/typedText';

const isNumber = (target: unknown): target is HTMLInputElement =>
  target instanceof HTMLInputElement && /^(numeric|decimal)$/.test(target.inputMode);

/**
 * The wide digits of Japanese are no number for the app until they are entered, and then plain ones. It may limit a
 * number or cut off decimals, and with another text in the field, Firefox would lose what is composed next.
 */
function narrow(event: Event) {
  const { target } = event;
  if (!isNumber(target) || (event instanceof InputEvent && event.isComposing)) return;
  const text = withNarrowDigits(target.value);
  if (text !== target.value) target.setRangeText(text, 0, text.length, 'end');
}

/** Only Firefox tells that the text has been entered. */
function tell({ target }: Event) {
  if (isNumber(target)) setTimeout(() => target.dispatchEvent(new Event('input', { bubbles: true })));
}

// Before the field's own listeners.
window.addEventListener('input', narrow, true);
window.addEventListener('compositionend', tell, true);
