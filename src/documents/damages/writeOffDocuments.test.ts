/*
 * Checks the damage and promotion pages and the CSV rows through their visible cells and text.
 * Both fixtures go through the domain readers first, so the builders get records in the shape they
 * expect.
 */
import { cellsOf, textOf } from '@/documents/testing';
import { readDamage, readPromo } from '@/domain/damages/writeOff';
import { writeOffListPage, writeOffPage, writeOffRows } from './writeOffDocuments';

const OPTIONS = { currency: '$' };
/**
 * The second line is empty on purpose: it still counts as an item, but adds no quantity or amount.
 */
const LINES = [{ product: { name: 'Tea', quantity: '12', sellingPrice: 3, amountSP: 36 } }, {}];
const DAMAGE = readDamage({
  id: 'damage-001',
  status: 'damaged',
  suppliedBy: 'Ada',
  totalAmount: 40,
  damageList: LINES,
});
const PROMO = readPromo({ id: 'p1', totalAmount: 36, promoList: LINES });

test('a report adds its records up', () => {
  const page = writeOffListPage('damage', [DAMAGE, DAMAGE], { ...OPTIONS, startDate: '2026-03-01' });
  expect(textOf(page)).toContain(
    'Total Records | 2 | Total Items | 4 | Total Quantity | 24 | Total Amount | $80.00',
  );
  // The ID column keeps the last eight characters, so damage-001 becomes mage-001.
  expect(cellsOf(page).slice(0, 8)).toEqual(['1', 'mage-001', '', 'N/A', 'Ada', '2', '$40.00', 'damaged']);
  expect(page).not.toContain('Period:');
});

test("a record's page closes with its own total, whatever its lines make", () => {
  // The lines make 36 while the record says 40, and the closing row must show 40.
  expect(cellsOf(writeOffPage('damage', DAMAGE, OPTIONS))).toEqual([
    ...['1', 'Tea', '12', '$3.00', '$36.00'],
    ...['2', 'Unknown', '0', '$0.00', '$0.00'],
    ...['Grand Total:', '$40.00'],
  ]);
});

test('a promotion has a type in place of a status, and no supplier', () => {
  expect(writeOffRows('promo', [PROMO], OPTIONS)).toMatchObject([
    { 'Promo ID': 'p1', Supplier: 'N/A', 'Items Count': 2, Type: 'PROMO' },
  ]);
});
