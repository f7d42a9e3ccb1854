import { cellsOf, textOf } from '@/documents/testing';
import { readCreditNote, readCreditNoteTransaction } from '@/domain/suppliers/creditNote';
import { saveTextFile } from '@/platform/files';
import { formatDate } from '@/utils/values/dates';
import {
  exportCreditNoteTransactionsToCSV,
  generateCreditNoteDetailHTML,
  printCreditNoteDetail,
} from './creditNoteDetail';

const page = (note: object, movements: object[] = []) =>
  generateCreditNoteDetailHTML(
    readCreditNote(note),
    movements.map(readCreditNoteTransaction),
    'Credit Note - CN-7',
    {
      currency: undefined,
    },
  );

test('shows the note with its amounts and dates', () => {
  const createdAt = '2026-03-01T12:00:00Z';
  const text = textOf(
    page({
      noteNumber: 'CN-7',
      supplierName: 'Ada <b>',
      status: 'active',
      totalAmount: 1000,
      availableBalance: '750',
      usedAmount: 250,
      originalAmount: 0,
      createdAt,
    }),
  );
  expect(text).toContain('CN-7 | Supplier | Ada &lt;b&gt; | Return ID | N/A | Status | ACTIVE');
  expect(text).toContain('$1000.00 | Available Balance | $750.00 | Used Amount | $250.00 | Original Amount');
  expect(text).toContain('Original Amount | $1000.00 | 25.0% Used');
  expect(text).toContain(
    `Created Date | ${formatDate(createdAt)} | Last Updated | N/A | Expiry Date | Never`,
  );
  expect(text).not.toMatch(/Description|Transaction History|Credit Note - CN-7/);
});

test.each([
  [1200, 1000, '100.0%'],
  [50, 0, '100.0%'],
  [0, 0, '0.0%'],
  [1, 3, '33.3%'],
])('%p used of %p is %s', (usedAmount, totalAmount, share) => {
  expect(textOf(page({ usedAmount, totalAmount }))).toContain(` | ${share} Used`);
});

test('the history names each kind of movement', () => {
  const types = ['creation', 'application', 'adjustment', 'refund', 'transfer', undefined];
  const printed = page(
    {},
    types.map((transactionType) => ({ transactionType, amount: '5' })),
  );
  expect(textOf(printed)).toContain('Transaction History (6)');
  const cells = cellsOf(printed);
  expect(cells.slice(0, 6)).toEqual(['N/A', 'Created', '$5.00', '$0.00', '$0.00', '']);
  expect(cells.filter((_cell, index) => index % 6 === 1)).toEqual([
    'Created',
    'Applied to Supply',
    'Status Adjusted',
    'Refunded',
    'transfer',
    'Unknown',
  ]);
});

test('without a note or movements there is nothing to print or to export', async () => {
  const showToast = jest.fn();
  await expect(printCreditNoteDetail(null, [], 'T', { currency: '$', showToast })).resolves.toBe(false);
  expect(showToast.mock.lastCall).toEqual(['No credit note data to print', 'warning']);
  await expect(exportCreditNoteTransactionsToCSV([], 'CN-7', { currency: '$', showToast })).rejects.toThrow(
    'No transactions to export',
  );
  expect(showToast.mock.lastCall).toEqual(['Failed to export transactions', 'error']);
});

test('the file of movements bears the number of the note', async () => {
  const movement = readCreditNoteTransaction({
    transactionType: 'application',
    amount: 5,
    previousBalance: 10,
    newBalance: 5,
    supplyId: 'S1',
  });
  await exportCreditNoteTransactionsToCSV([movement], 'CN-0007', { currency: 'GHS' });
  const [name, text] = jest.mocked(saveTextFile).mock.lastCall ?? [];
  expect(name).toMatch(/^credit_note_CN-0007_transactions_/);
  expect(text?.split('\n')).toEqual([
    'Transaction Type,Amount,Previous Balance,New Balance,Supply ID,Description,Created By,Date',
    'Applied to Supply,GHS5.00,GHS10.00,GHS5.00,S1,,System,N/A',
  ]);
});
