import { cellsOf, textOf } from '@/documents/testing';
import { readAdjustment } from '@/domain/adjustments/adjustment';
import { saveTextFile } from '@/platform/files';
import { adjustmentListPage, adjustmentPage } from './adjustmentPages';
import { adjustmentRows } from './adjustmentRows';
import { stockAdjustmentPrintExportService } from './stockAdjustmentPrintExportService';

const OPTIONS = { currency: '$' };
const CARTONS = { unitType: 'packaged', unitsPerPackaging: 12, packagingUnit: 'carton' };
const MIXED = readAdjustment({
  id: 'adjustment-1',
  adjustedList: [
    { product: { name: 'Tea', quantity: 26, amountCP: 13, costPrice: 0.5, ...CARTONS } },
    {},
    { product: { name: 'Rice', quantity: '-1.5', amountCP: '30', baseUnit: 'kilogram' } },
  ],
});

test("the details name each line's own units and skip one without a product", () => {
  const page = adjustmentPage(MIXED, OPTIONS);
  expect(cellsOf(page)).toEqual([
    ...[
      '1',
      'Tea',
      'packaged',
      '12 pcs/carton',
      '+26',
      '$0.50',
      '$0.00',
      '+$13.00',
      '2 cartons and 2 pieces',
    ],
    ...['3', 'Rice', 'simple', 'simple', '-1.5', '$0.00', '$0.00', '-$30.00', '1.5 kilograms'],
    ...['Net Change:', '+24.5', '', '', '-$17.00', ''],
  ]);
  expect(textOf(page)).toMatch(/INCREASE.*Products Adjusted \(3 items\)/);
});

test('the report adds its rows up, and the file has the same figures', () => {
  const page = adjustmentListPage([MIXED, MIXED], OPTIONS);
  expect(cellsOf(page).slice(-8)).toEqual([
    'TOTALS:',
    '6',
    '+52',
    '$26.00',
    '-3',
    '-$60.00',
    '+49',
    '-$34.00',
  ]);
  expect(textOf(page)).toContain('+49 units (-$34.00)');
  expect(Object.values(adjustmentRows([MIXED], OPTIONS)[0] ?? {})).toEqual([
    ...[1, 'adjustment-1', '', 'N/A', '-', 3],
    ...[26, 1.5, 24.5, '$13.00', '$30.00', '-$17.00'],
  ]);
});

test('a file that the documents folder refuses goes through the cache', async () => {
  const showToast = jest.fn();
  jest.mocked(saveTextFile).mockRejectedValueOnce(new Error('Disk full'));
  await stockAdjustmentPrintExportService.exportAdjustmentsToCSVWithFallback([MIXED], {
    ...OPTIONS,
    showToast,
  });
  expect(jest.mocked(saveTextFile).mock.lastCall?.[3]).toBe('cache');
  expect(showToast).toHaveBeenLastCalledWith('CSV exported successfully (cache)', 'success');
});
