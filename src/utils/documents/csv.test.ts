import { csvText } from './csv';

test('the first row names the columns, and each row fills them', () => {
  const rows = [
    { Name: 'Rice', Qty: 2 },
    { Qty: 3, Price: 9 },
  ];
  expect(csvText(rows)).toBe('Name,Qty\nRice,2\n,3');
});

test.each([
  ['plain', 'plain'],
  ['a,b', '"a,b"'],
  ['say "hi"', '"say ""hi"""'],
  ['two\nlines', '"two\nlines"'],
  ['Zoë', 'Zoë'],
  [12.5, '12.5'],
  [-3, '-3'],
  [Number.NaN, 'NaN'],
  [false, 'false'],
  [null, ''],
  [['a', 'b'], '"[""a"",""b""]"'],
])('%p is written as %p', (value, field) => {
  expect(csvText([{ Value: value }])).toBe(`Value\n${field}`);
});

test.each([
  ['=1+1', "'=1+1"],
  ['@SUM(A1)', "'@SUM(A1)"],
  ['-2+A1', "'-2+A1"],
  ['Soap;=1+1', `"Soap;'=1+1"`],
  ['Soap\r=1+1', `"Soap\r'=1+1"`],
  ['\t@A1;-3;B1', `"\t'@A1;-3;B1"`],
  [['a;=1'], `"[""a;'=1""]"`],
  ['+12 pieces', '+12 pieces'],
  ['-2 Cartons, 3 Pieces', '"-2 Cartons, 3 Pieces"'],
  ['+6 A1', "'+6 A1"],
  ['-rate', "'-rate"],
  ['-$12.50 (-25.0%)', '-$12.50 (-25.0%)'],
  ['-5 (A1)', "'-5 (A1)"],
  ['=HYPERLINK("x","y")', `"'=HYPERLINK(""x"",""y"")"`],
  ['-', '-'],
  ['-1,250.00', '"-1,250.00"'],
  ['-$3.00', '-$3.00'],
  ['-27.1%', '-27.1%'],
  ['+2348031234567', '+2348031234567'],
  ['+1 555 0201', '+1 555 0201'],
  ['-USD2.00', '-USD2.00'],
  ['-NGN 1,412.00', '"-NGN 1,412.00"'],
  ['-USD2', "'-USD2"],
  ['-2+3', "'-2+3"],
])('a spreadsheet runs no formula in %p', (value, field) => {
  expect(csvText([{ Value: value }])).toBe(`Value\n${field}`);
});

test('a long note of blanks holds up no export', () => {
  const blanks = ' '.repeat(50_000);
  const note = `-${blanks}1${blanks}!`;
  expect(csvText([{ Value: note }])).toBe(`Value\n'${note}`);
});
