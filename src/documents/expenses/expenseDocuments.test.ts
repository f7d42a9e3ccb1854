/*
 * Runs the expense print and export functions from start to finish and reads what reached the
 * mocked printer and file saver. The fixtures are chosen so that figures from the summary, from a
 * type and from the entries differ, which shows the source of each printed number.
 */
import { cellsOf, textOf } from '@/documents/testing';
import { readExpenseEntry, readExpenseSummary, readExpenseType } from '@/domain/expenses/expense';
import { saveTextFile } from '@/platform/files';
import { printPage } from '@/platform/printing';
import { exportSingleExpenseToCSV, printExpenseEntryDetails, printExpensesTable } from './expenseEntries';
import { printExpenseSummary, printExpenseTypes } from './expenseTypes';

const OPTIONS = { currency: '€' };
/**
 * 'constructor' is also the name of a property that plain objects inherit. A careless lookup by
 * name in the summary would find that instead of nothing.
 */
const TYPES = [
  { name: 'Rent', balance: 999, entryCount: 9 },
  { name: 'constructor', balance: 20, entryCount: 2 },
].map(readExpenseType);
/**
 * The amounts by type make 200 while totalExpenses is 400, so the two reports must show different
 * shares. Gone has no matching type, but its 100 still counts in the sum.
 */
const SUMMARY = readExpenseSummary({
  totalExpenses: '400',
  totalByType: { Rent: '100', Gone: 100 },
  entryCountByType: { Rent: 1 },
});
const ENTRY = readExpenseEntry({
  id: 'abcdef0123456789',
  expenseType: 'Rent',
  amount: '1500.50',
  paymentType: 'cash withdrawal',
});

const lastPage = () => jest.mocked(printPage).mock.lastCall?.[0] ?? '';

test('the types report shares out the types’ sum, and falls back on a type’s own figures', async () => {
  await printExpenseTypes(TYPES, undefined, { ...OPTIONS, summary: SUMMARY });
  // Rent is 100 of 200. The other type is not in the summary, so its own balance of 20 is used,
  // which makes 10%.
  expect(cellsOf(lastPage()).join()).toBe('1,Rent,,€100.00,1,50.0%,2,constructor,,€20.00,2,10.0%');
  expect(textOf(lastPage())).toMatch(/Period: All time.*Total Expense Types: 2 \| Total: €200.00/);
});

test('the summary report goes by the summary alone, and names a branch', async () => {
  await printExpenseSummary(TYPES, SUMMARY, undefined, { ...OPTIONS, isSubLocation: true });
  // Here the whole is 400, so Rent has 25%, and a type that the summary lacks shows zero and not
  // its own 20.
  expect(cellsOf(lastPage()).join()).toBe('1,Rent,,€100.00,1,25.0%,2,constructor,,€0.00,0,0.0%');
  expect(textOf(lastPage())).toMatch(
    /Report \(Sub-location\).*Scope: Sub-location.*Total Expenses \| €400.00/,
  );
});

test('a list says what it was narrowed down to, and an unreadable amount adds nothing', async () => {
  // The unreadable entry still counts in the average: 1500.50 over two entries is 750.25.
  const entries = [ENTRY, readExpenseEntry({ amount: 'some' })];
  await printExpensesTable(entries, 'History', {
    ...OPTIONS,
    startDate: '2026-03-01',
    expenseTypeFilter: 'R&D',
  });
  expect(textOf(lastPage())).toMatch(
    /Period: 2026-03-01 → … \s\|\s Expense Type: R&amp;D.*Average \| €750.25.*2 entries \| €1500.50/,
  );
});

test('one entry, on paper and as a file', async () => {
  await printExpenseEntryDetails(ENTRY, OPTIONS);
  // The printed reference is the last twelve characters of the id, while the file below carries it
  // in full.
  expect(textOf(lastPage())).toMatch(/Reference: ef0123456789.*cash withdrawal.*€1500.50/);
  expect(lastPage()).not.toContain('Account Number');

  await exportSingleExpenseToCSV(ENTRY, OPTIONS);
  const [name, text] = jest.mocked(saveTextFile).mock.lastCall ?? [];
  expect(name).toMatch(/^expense_abcdef0123456789_/);
  expect(text).toMatch(
    /Reference ID,Expense Type,Description,Amount,Payment Type,Date,Created By\s+abcdef0123456789,Rent,,€1500.50,/,
  );
});
