import { readProduct } from '@/domain/products/product';
import { readInventoryHistoryEntry as entryOf } from './inventoryHistory';
import { countLowInReport, formatDisplayQuantity, readInventoryReportItem } from './inventoryReport';
import { lowStockFigures } from './lowStock';
import { periodFigures } from './periodFigures';
import { periodProfit, profitFigures, profitInsight, stockHealth } from './stockFigures';
import { formatHistoryQuantity, formatStockDisplay, getTransactionInsight } from './stockTexts';

const productOf = (fields: object = {}) =>
  readInventoryReportItem({
    unitType: 'packaged',
    unitsPerPackaging: 12,
    unitCostPrice: 2,
    unitSellingPrice: '2.5',
    ...fields,
  });

test.each([
  [25, '2 cartons and 1 piece (25 pieces)'],
  [12, '1 carton (12 pieces)'],
  [7, '7 pieces'],
  [0, '0 pieces'],
  [-5, '-5 pieces'],
])('%d of a packaged product read %s', (quantity, text) => {
  expect(formatStockDisplay(productOf(), quantity)).toBe(text);
});

test('up to five are low, but not a row whose stock the service leaves out', () => {
  expect(countLowInReport([5, 0, 5.5, undefined].map((currentStock) => productOf({ currentStock })))).toBe(2);
});

test('cells follow the unit type of the entry, insights the size of a pack alone', () => {
  const simple = productOf({ unitType: 'simple' });
  const sale = entryOf({ transactionType: 'sale', outgoingQty: 24 });
  expect(formatHistoryQuantity(productOf(), sale, 24)).toBe('24 pieces');
  expect(formatHistoryQuantity(simple, { ...sale, unitType: 'packaged' }, 24)).toBe('2 cartons (24 pieces)');
  expect(getTransactionInsight(sale, simple)).toBe('2 cartons (24 pieces) sold to customer');
});

test.each<[Parameters<typeof formatDisplayQuantity>, string]>([
  [[30, 'packaged', 12, false, 'box'], '2 Boxes 6 pcs'],
  [[12, 'packaged', 12], '1 carton'],
  [[5, 'packaged', 12], '5 pcs'],
  [[7, 'simple', 12, true], '7.00 pcs'],
])('the short wording of %j is %s', (given, text) => {
  expect(formatDisplayQuantity(...given)).toBe(text);
});

test.each([
  [-3, 0, 'critical'],
  [5, 0, 'warning'],
  [6, 0, 'normal'],
  [15, 0, 'good'],
  [16, 20, 'warning'],
])('a stock of %d under the threshold %d is %s', (currentStock, lowStockThreshold, type) => {
  expect(stockHealth(productOf({ currentStock, lowStockThreshold })).type).toBe(type);
});

test.each([
  [0, 5, 'Out of Stock', 0],
  [2, undefined, 'Critical', 40],
  [5, 10, 'Critical', 50],
  [3, 5, 'Low', 60],
  [9, 5, 'Low', 100],
])('a low stock of %d under the threshold %s is %s', (quantity, lowStockThreshold, status, level) => {
  expect(lowStockFigures(readProduct({ quantity, lowStockThreshold }))).toMatchObject({ status, level });
});

test('margins are on cost, and there are none without stock or cost', () => {
  const figures = profitFigures(productOf({ currentStock: 10, unitWholesalePrice: 2.2 }));
  expect(figures).toMatchObject({
    retailProfit: 5,
    retailMargin: 25,
    wholesaleProfit: 2,
  });
  expect(profitInsight(figures)).toContain('Retail offers 15.0% higher margin');
  expect(profitFigures(productOf())).toMatchObject({ retailMargin: 0, wholesaleProfit: 0 });
  expect(profitFigures(productOf({ currentStock: 10, unitCostPrice: 0 }))).toMatchObject({
    retailProfit: 25,
    retailMargin: 0,
  });
});

test("a period's profit is that of its sales less what came back, whatever else went out", () => {
  const moved = (transactionType: string, quantities: object) =>
    entryOf({ transactionType, createdAt: '2026-03-31T12:00:00', ...quantities });
  const entries = [
    moved('sale', { outgoingQty: 9 }),
    moved('return', { incomingQty: 2 }),
    moved('sales return', { incomingQty: 3 }),
    moved('damaged', { outgoingQty: 50 }),
    moved('transfer_out', { outgoingQty: 50 }),
  ];
  const product = productOf({ unitWholesalePrice: 2.25 });
  const { unitsSold } = periodFigures(product, entries, { startDate: '2026-03-01' }, '2026-03-31');
  expect(unitsSold).toBe(4);
  expect(periodProfit(product, unitsSold)).toEqual({
    periodRetailProfit: 2,
    periodWholesaleProfit: 1,
  });
});

test("a period leads from its opening to its closing, by the service's days and with two movements of one moment", () => {
  const loaded = [
    { createdAt: '2026-03-31T23:59:00', openingQty: 10, outgoingQty: 4, closingQty: 6 },
    { createdAt: '2026-03-01T00:00:00', openingQty: 7, incomingQty: 3, closingQty: 10 },
    { createdAt: '2026-03-01T00:00:00', openingQty: 0, incomingQty: 7, closingQty: 7 },
    { createdAt: '2026-02-28T23:59:00', openingQty: 1, outgoingQty: 1, closingQty: 0 },
    { createdAt: 'never', incomingQty: 100 },
  ].map(entryOf);
  expect(periodFigures(productOf(), loaded, { startDate: '2026-03-01' }, '2026-03-31')).toMatchObject({
    openingQty: 1,
    closingQty: 6,
    totalTransactions: 4,
    totalIncomingValue: 25,
    analysis: { text: 'Net stock increase of 5 pieces. 10 pieces added, 5 pieces removed.' },
  });
});

test.each([
  ['a transfer', { outgoingQty: 40 }, { incomingQty: 40 }, [90, 50, 90]],
  ['a sale from two facilities', { outgoingQty: 40 }, { outgoingQty: 20 }, [90, 50, 30]],
  ['a delivery to two facilities', { incomingQty: 40 }, { incomingQty: 20 }, [0, 40, 60]],
])('%s has one time, and its sides may be listed in either order', (_, first, second, stock) => {
  const createdAt = '2026-03-01T10:00:00';
  const [openingQty, between, closingQty] = stock;
  const sides = [
    { createdAt, openingQty, ...first, closingQty: between },
    { createdAt, openingQty: between, ...second, closingQty },
  ].map(entryOf);
  for (const loaded of [sides, sides.toReversed()])
    expect(periodFigures(productOf(), loaded, {}, '2026-03-31')).toMatchObject({ openingQty, closingQty });
});

test.each([
  ['this month', { startDate: '2026-03-01' }, 20],
  ['a past month', { startDate: '2026-01-01', endDate: '2026-01-31' }, undefined],
])('without movements, %s has no figures of the report, whose period may be another', (_, period, stock) => {
  const product = productOf({ currentStock: 20, openingQty: 99, closingQty: 98 });
  expect(periodFigures(product, [], period, '2026-03-31')).toMatchObject({
    openingQty: stock,
    closingQty: stock,
    analysis: { type: 'info' },
  });
});
