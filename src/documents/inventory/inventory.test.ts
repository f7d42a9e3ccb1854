import { cellsOf, textOf } from '@/documents/testing';
import { readInventoryReportItem } from '@/domain/inventory/inventoryReport';
import { readProduct } from '@/domain/products/product';
import { printPage } from '@/platform/printing';
import { localDay } from '@/utils/values/dates';
import { lowStockRows } from './lowStock';
import { printInventoryTable } from './report';

test('the report adds its rows up, a loss among them, and tells that the stock is of today', async () => {
  const items = [
    {
      productName: 'Tea <b>',
      currentStock: 60,
      unitType: 'packaged',
      unitsPerPackaging: 24,
      unitCostPrice: 1,
      unitSellingPrice: 1.5,
    },
    { productName: 'Salt', currentStock: 5, unitCostPrice: 10, unitSellingPrice: 2 },
  ].map(readInventoryReportItem);
  const period = { startDate: '2026-01-01', endDate: '2026-01-31' };
  await printInventoryTable(items, 'Report', { currency: '€', lowStockOnly: true, ...period });
  const page = jest.mocked(printPage).mock.lastCall?.[0] ?? '';
  expect(textOf(page)).toContain(
    `Total Stock Value | €100.00 | Total Cost | €110.00 | Total Profit | €-10.00 | Low Stock Only | Period: 2026-01-01 to 2026-01-31 | Stock as of ${localDay(new Date())}`,
  );
  expect(cellsOf(page).join(';')).toBe(
    '1;Tea &lt;b&gt;;2 cartons and 12 pieces;€1.00;€1.50;€90.00;€30.00;In Stock;2;Salt;5 pieces;€10.00;€2.00;€10.00;€-40.00;Low Stock',
  );
});

test('a low product keeps its own unit in the file, and has no level without a threshold', () => {
  const rice = readProduct({ baseUnit: 'kilogram', quantity: 2, costPrice: 2, sellingPrice: 3 });
  expect(lowStockRows([rice], String)).toMatchObject([
    {
      'Unit of Measure': 'kilogram',
      'Low Stock Threshold': 5,
      'Stock Level %': '0%',
      Status: 'Critical',
      'Potential Loss': '2',
      'Profit Margin': '50.0%',
    },
  ]);
});
