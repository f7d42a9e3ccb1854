/*
 * Checks the generic table page and its printing: which columns appear, how values become escaped
 * text, the paper orientation, and when a page reaches the printer. The last test relies on
 * printPage being a mock.
 */
import { printPage } from '@/platform/printing';
import { generateDataTableHTML, printDataAsTable } from './dataTable';
import { cellsOf } from './testing';

// Without this, calls from an earlier test could end up in the full call list that the last test
// compares.
beforeEach(() => jest.clearAllMocks());

test('the first row names the columns, and every value is shown as text', () => {
  const page = generateDataTableHTML(
    [
      { 'Name<': '<b>Ada</b>', Flag: false, Zero: 0, None: null, Empty: '', List: ['a', '&'] },
      { 'Name<': 'Obi', More: 'x' },
    ],
    'Customers & more',
    { businessName: 'Tom <& Co>', businessImage: '"><script>' },
  );
  // The second row lacks most of the first row's keys and gets dashes there, while its extra key
  // More makes no column.
  expect(cellsOf(page)).toEqual([
    ...['1', '&lt;b&gt;Ada&lt;/b&gt;', 'false', '0', '—', '', '[&quot;a&quot;,&quot;&amp;&quot;]'],
    ...['2', 'Obi', '—', '—', '—', '—', '—'],
  ]);
  expect(page).toContain('>Name&lt;</th>');
  expect(page).toContain('<title>Customers &amp; more</title>');
  expect(page).toContain('Tom &lt;&amp; Co&gt;');
  expect(page).toContain('src="&quot;&gt;&lt;script&gt;"');
});

test.each([
  [undefined, 'A4 landscape'],
  ['landscape', 'A4 landscape'],
  ['portrait', 'A4 portrait'],
] as const)('the orientation %p gives an %s page', (orientation, paper) => {
  expect(generateDataTableHTML([{ a: 1 }], 'T', { orientation })).toContain(paper);
});

test('a finished page is printed as it is, whatever the rows', async () => {
  // The empty list resolves to false and prints nothing, so the call list below holds the custom
  // page alone.
  await expect(printDataAsTable([], 'T')).resolves.toBe(false);
  await expect(printDataAsTable([], 'T', { customHtml: '<p>Mine</p>' })).resolves.toBe(true);
  expect(jest.mocked(printPage).mock.calls).toEqual([['<p>Mine</p>']]);
});
