import { withNarrowDigits } from '../fields/typedText';

const isNumber = (target: unknown): target is HTMLInputElement =>
  target instanceof HTMLInputElement && /^(numeric|decimal)$/.test(target.inputMode);

/** So many digits were probably scanned, and a barcode has to stay refused. */
const CODE = /\d{8}/;

/** Whether a text is being composed. Changes to the field would double or lose what is typed next. */
let isComposing = false;

/** The wide digits of Japanese are no number for the app until they are entered, and then plain ones. */
function narrow(field: HTMLInputElement) {
  const { value, selectionStart, selectionEnd } = field;
  const text = withNarrowDigits(value);
  if (isComposing || text === value || CODE.test(text)) return;
  field.setRangeText(text, 0, text.length);
  // In Safari, this would also focus the field.
  if (document.activeElement === field) field.setSelectionRange(selectionStart, selectionEnd);
  field.dispatchEvent(new Event('input', { bubbles: true }));
}

function follow({ type, target }: Event) {
  if (type !== 'input') isComposing = type === 'compositionstart';
  // Not at once: the next key may go on composing.
  if (!isComposing && isNumber(target)) setTimeout(() => narrow(target));
}

for (const type of ['compositionstart', 'compositionend', 'input'])
  window.addEventListener(type, follow, true);
