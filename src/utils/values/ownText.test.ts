/*
 * Passes typed texts with the generated text they replaced straight to `textOver`, to check which
 * of them follow a new total.
 */
import { textOver } from './ownText';

const WRITTEN = 'Total: $21.50';

test.each([
  ['Total: $21.50 - for the school', 'Total: $53.75 - for the school'],
  ['School. Total: $21.50', 'School. Total: $53.75'],
  ['Total: $20', 'Total: $20'],
  ['For the school', 'For the school'],
  ['', 'Total: $53.75'],
])('"%s" becomes "%s" when the total changes', (typed, text) => {
  const own = { typed, over: WRITTEN };
  // While the generated text is unchanged, even a cleared text stays empty.
  expect(textOver(own, WRITTEN)).toBe(typed);
  expect(textOver(own, 'Total: $53.75')).toBe(text);
});

test('what is typed where the form has written nothing stays', () => {
  expect(textOver({ typed: 'Mine', over: '' }, WRITTEN)).toBe('Mine');
  expect(textOver(null, WRITTEN)).toBe(WRITTEN);
});
