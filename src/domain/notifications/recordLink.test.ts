/*
 * Checks how a low-stock warning is cut down to the text to search for.
 */
import { lowStockSearchText } from './recordLink';

// Only whole words are removed, and a dash only directly after them, so "- Rice" keeps its dash.
test.each([
  [{ title: 'Low stock: Sugar 1kg' }, 'Sugar 1kg'],
  [{ title: 'LOW  QUANTITY alert' }, 'alert'],
  [{ title: 'Low stock - Rice' }, '- Rice'],
  [{ title: 'Slow stock items' }, 'Slow stock items'],
  [{ title: 'Low stockings' }, 'Low stockings'],
  [{ title: '', message: 'Low Stock' }, ''],
])('the warning %j is searched as "%s"', (link, text) => {
  expect(lowStockSearchText(link)).toBe(text);
});
