import { textOf } from '@/documents/testing';
import { readPriceHistoryEntry, readProduct } from '@/domain/products/product';
import { saveTextFile, shareFile } from '@/platform/files';
import { formatDate, formatDateTime } from '@/utils/values/dates';
import { exportProductReport, shareProductReport } from './productReport';
import { productReportPage } from './productReportPage';
import { productReportRows } from './productReportRows';
import type { ProductReport } from './productReportTexts';

const reportOf = (record: object, rest: Partial<ProductReport> = {}): ProductReport => ({
  product: readProduct(record),
  facilities: [],
  priceHistory: [],
  colors: { background: '#0f172a', primary: '#8fa1ff', border: '#334155' },
  formatCurrency: (amount) => `$${amount}`,
  ...rest,
});
const pageText = (report: ProductReport) => textOf(productReportPage(report));
const fileLines = (report: ProductReport) =>
  productReportRows(report).map((row) => [row.Section, row.Field, row.Value].join('|'));

const crate = {
  name: 'Cola <1.5L>',
  categories: ['Drinks', 'Cold'],
  costPrice: 2,
  sellingPrice: 3,
  wholesalePrice: 1,
  totalQuantity: 26,
  unitType: 'packaged',
  unitsPerPackaging: 12,
  expirationDate: '2027-03-31T00:00:00.000Z',
  lowStockThreshold: 0,
};
const day = formatDate('2027-03-31');
const changedAt = '2026-05-04T10:30:00.000Z';
const full = reportOf(crate, {
  businessName: 'Blue & Co',
  facilities: Object.values(
    readProduct({
      facilityBreakdown: {
        shop: {
          facilityName: 'Shop',
          quantity: 25,
          unitCost: 4,
          batchNumber: 'B1',
          expirationDate: '2027-03-31',
        },
      },
    }).facilityBreakdown,
  ),
  priceHistory: [
    readPriceHistoryEntry({
      createdAt: changedAt,
      changeType: 'manual_price_update',
      oldCostPrice: '1.5',
      newCostPrice: 2,
      newWholesalePrice: 1,
      comment: 'Dearer',
    }),
  ],
});

test('the page shows the product, its stock in each place and its price changes', () => {
  const text = pageText(full);
  for (const part of [
    'Blue &amp; Co | Product Information Report',
    `Product Name: | Cola &lt;1.5L&gt; | Categories: | Drinks, Cold | Status: | Active | Expiration Date: | ${day} |`,
    'Total Quantity: | 2 cartons and 2 pieces | Base Unit: | piece | Unit Type: | Packaged (12 pieces/carton)',
    'Packaging Unit: | carton | Low Stock Threshold: | 5 pieces',
    'Wholesale Price (per piece): | $1 | Wholesale | Price per carton: | $36 | Wholesale per carton: | $12',
    'Total Cost Value: | $52 | Total Retail Value: | $78',
    'Retail Profit: | $26 (50.0%) | Wholesale Profit: | $-26 (-50.0%)',
    'Shop | Quantity: | 2 cartons and 1 piece | Unit Cost: | $4 | Unit Price: | $3 | Wholesale Price: | $1',
    `Batch: | B1 | Expires: | ${day}`,
    `${formatDateTime(changedAt)} | manual price update | $1.5 | $2 | $0 | $0 | — | $1 | system`,
  ]) {
    expect(text).toContain(part);
  }
  expect(text).not.toContain('Dearer');
});

test('the file holds the same facts in sections, and a comment more', () => {
  expect(fileLines(full)).toEqual([
    'PRODUCT INFORMATION||',
    '|Product Name|Cola <1.5L>',
    '|Categories|Drinks, Cold',
    '|Status|Active',
    '|Barcode|N/A',
    '|Batch Number|N/A',
    `|Expiration Date|${day}`,
    '||',
    'STOCK INFORMATION||',
    '|Total Quantity|2 cartons and 2 pieces',
    '|Base Unit|piece',
    '|Unit Type|Packaged (12 pieces/carton)',
    '|Packaging Unit|carton',
    '|Units Per Packaging|12',
    '|Low Stock Threshold|0',
    '||',
    'PRICING||',
    '|Cost Price (per piece)|$2',
    '|Selling Price (per piece)|$3',
    '|Wholesale Price (per piece)|$1',
    '|Price per carton|$36',
    '|Wholesale per carton|$12',
    '||',
    'PROFIT ANALYSIS||',
    '|Total Cost Value|$52',
    '|Total Retail Value|$78',
    '|Retail Profit|$26 (50.0%)',
    '|Wholesale Profit|$-26 (-50.0%)',
    '||',
    'FACILITY DISTRIBUTION||',
    '|Facility Name|Shop',
    '|  - Type|store',
    '|  - Quantity|2 cartons and 1 piece',
    '|  - Unit Cost|$4',
    '|  - Unit Price|$3',
    '|  - Wholesale Price|$1',
    '|  - Batch|B1',
    `|  - Expiration Date|${day}`,
    '||',
    'PRICE HISTORY||',
    `|Date: ${formatDateTime(changedAt)}|`,
    '|  - Change Type|manual price update',
    '|  - Old Cost|$1.5',
    '|  - New Cost|$2',
    '|  - Old Selling|$0',
    '|  - New Selling|$0',
    '|  - Old Wholesale|—',
    '|  - New Wholesale|$1',
    '|  - Changed By|system',
    '|  - Comment|Dearer',
  ]);
});

test('what a product lacks leaves no gap', () => {
  const bare = reportOf({ name: 'Salt', isDeleted: true, categories: 'Food' });
  expect(pageText(bare)).toContain('Uncategorized | Status: | Deleted | Low Stock | Stock Information');
  expect(pageText(bare)).not.toMatch(/Barcode|Wholesale|Packaging|Facility|History/);
  expect(fileLines(bare).slice(-4)).toEqual([
    '|Total Cost Value|$0',
    '|Total Retail Value|$0',
    '|Retail Profit|$0 (0.0%)',
    '||',
  ]);
  const formatCategories = (categories: unknown) => `all ${categories}`;
  expect(fileLines({ ...bare, formatCategories })).toContain('|Categories|all Food');
  expect(fileLines({ ...bare, formatCategories: () => '' })).toContain('|Categories|N/A');
});

test('the files are named after the product', async () => {
  const report = reportOf({ name: 'Cola 1.5L' });
  await expect(shareProductReport(report)).resolves.toBe(true);
  expect(saveTextFile).toHaveBeenLastCalledWith('Cola_1_5L_report.html', expect.any(String), 'text/html');
  expect(shareFile).toHaveBeenLastCalledWith(expect.anything(), 'Share Cola 1.5L Report');
  await exportProductReport(report);
  expect(shareFile).toHaveBeenLastCalledWith(
    expect.objectContaining({ name: expect.stringMatching(/^Cola_1_5L_details_[\d-]{10}\.csv$/) }),
    'Export Cola_1_5L_details',
  );
});
