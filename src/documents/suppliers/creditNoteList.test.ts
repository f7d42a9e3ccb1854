import { cellsOf, textOf } from '@/documents/testing';
import { readCreditNote, readCreditNoteSummary } from '@/domain/suppliers/creditNote';
import { saveTextFile } from '@/platform/files';
import { formatDate } from '@/utils/values/dates';
import { exportCreditNotesToCSV, generateCreditNotesHTML, printCreditNotes } from './creditNoteList';

const summary = readCreditNoteSummary({
  totalNotes: 37,
  totalAvailable: '1250.5',
  totalUsed: 300,
  activeNotes: 9,
});

test('the cards speak of all notes, the footer of the printed ones', () => {
  const text = textOf(generateCreditNotesHTML([{}, {}], summary, 'All Credit Notes', { currency: 'GHS' }));
  expect(text).toContain('Total Notes | 37 | Available | GHS1250.50 | Used | GHS300.00 | Active | 9');
  expect(text).toContain('Total Notes: 2');
});

test.each([
  [
    {
      '#': 3,
      noteNumber: 'CN-3',
      supplierName: 'Ada <b>',
      totalAmount: '1500.5',
      availableBalance: 1000,
      usedAmount: 'none',
      status: 'active',
      createdDate: '3/1/2026',
      expiryDate: '12/31/2026',
    },
    ['3', 'CN-3', 'Ada &lt;b&gt;', '$1500.50', '$1000.00', '$0.00', 'ACTIVE', '3/1/2026', '12/31/2026'],
  ],
  [{ expiryDate: '' }, ['', '', '', '$0.00', '$0.00', '$0.00', '', '', 'Never']],
])('the row %j is printed as %j', (row, cells) => {
  expect(
    cellsOf(generateCreditNotesHTML([row], undefined, 'All Credit Notes', { currency: undefined })),
  ).toEqual(cells);
});

test('without notes there is nothing to print or to export', async () => {
  const showToast = jest.fn();
  await expect(printCreditNotes([], summary, 'T', { currency: '$', showToast })).resolves.toBe(false);
  expect(showToast.mock.lastCall).toEqual(['No credit notes to print', 'warning']);
  await expect(exportCreditNotesToCSV([], { currency: '$', showToast })).rejects.toThrow(
    'No credit notes to export',
  );
  expect(showToast.mock.lastCall).toEqual(['Failed to export credit notes', 'error']);
});

test('the file has one line for each note, with the currency before each amount', async () => {
  const createdAt = '2026-03-01T12:00:00Z';
  const notes = [
    {
      noteNumber: 'CN-1',
      supplierName: 'Ada, Obi',
      totalAmount: '1500',
      availableBalance: 1200.5,
      usedAmount: 299.5,
      status: 'used',
      createdAt,
      expiryDate: '2026-12-31T00:00:00Z',
      description: 'Broken',
    },
    {},
  ].map(readCreditNote);
  await exportCreditNotesToCSV(notes, { currency: 'NGN' });
  const [name, text] = jest.mocked(saveTextFile).mock.lastCall ?? [];
  expect(name).toMatch(/^credit_notes_export_/);
  expect(text?.split('\n')).toEqual([
    'Note Number,Supplier,Total Amount,Available Balance,Used Amount,Status,Created Date,Expiry Date,Description',
    `CN-1,"Ada, Obi",NGN1500.00,NGN1200.50,NGN299.50,used,${formatDate(createdAt)},${formatDate('2026-12-31')},Broken`,
    'N/A,N/A,NGN0.00,NGN0.00,NGN0.00,N/A,N/A,Never,',
  ]);
});
