import { cleanFileName } from './fileNames';

test.each([
  ['customers', 'customers'],
  ['Paint 1/2"', 'Paint 1_2_'],
  ['../../etc/passwd', '__.._etc_passwd'],
  ['..', '_'],
  ['a\\b:c\n', 'a_b_c'],
  ['Zoë’s Café', 'Zoë’s Café'],
  [`expense_${'9'.repeat(60)}_2026-12-26.csv`, `expense_${'9'.repeat(41)}_2026-12-26.csv`],
  [`${'€'.repeat(300)}.html`, `${'€'.repeat(60)}.html`],
])('%p names the file %p', (text, name) => {
  expect(cleanFileName(text)).toBe(name);
});
