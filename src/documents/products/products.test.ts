import { cellsOf, textOf } from '@/documents/testing';
import { readProduct } from '@/domain/products/product';
import { generateProductsHTML, printProducts, productRows } from './products';

const page = (records: object[], options = {}) =>
  generateProductsHTML(records.map(readProduct), 'Products Report', { currency: undefined, ...options });

test('the figures follow from stock and prices, and a loss counts as one', () => {
  const text = textOf(
    page([
      { name: 'Rice <b>', totalQuantity: 10, costPrice: 2, sellingPrice: 3 },
      { name: 'Oil', totalQuantity: 0, quantity: 5, costPrice: 4, sellingPrice: 3 },
    ]),
  );
  expect(text).toContain(
    'Total Products | 2 | Stock Value (Cost) | $40.00 | Retail Value | $45.00 | Total Profit | $5.00',
  );
  expect(text).toContain('1 | Rice &lt;b&gt; | N/A | 10 | Simple | $2.00 | $3.00 | $10.00');
  expect(text).toContain('2 | Oil | N/A | 5 | Simple | $4.00 | $3.00 | $-5.00');
});

test.each([
  [{ categories: ['Drinks', 'Food'] }, 'Drinks, Food', 'Simple'],
  [{ categories: 'Drinks', unitType: 'packaged', unitsPerPackaging: 24 }, 'Drinks', 'unit (24 pcs)'],
  [{ categories: [], unitType: 'packaged', packagingUnit: 'carton' }, '', 'carton'],
])('%j reads %p and %p', (record, categories, unitType) => {
  const cells = cellsOf(page([record]));
  expect([cells[2], cells[4]]).toEqual([categories, unitType]);
});

test('amounts and quantities are written the way of the caller', () => {
  const cells = cellsOf(
    page([{ totalQuantity: 12.5, costPrice: 3 }], {
      formatCurrency: (amount: number) => `${amount} cedis`,
      formatQuantity: (_product: unknown, quantity: number) => `${quantity} kg`,
    }),
  );
  expect(cells.slice(3, 6)).toEqual(['12.5 kg', 'Simple', '3 cedis']);
});

test('without products there is nothing to print', async () => {
  const showToast = jest.fn();
  await expect(printProducts([], undefined, { currency: '$', showToast })).resolves.toBe(false);
  expect(showToast).toHaveBeenCalledWith('No products to print', 'warning');
});

test('in a file, each product has its stock in words and its own unit', () => {
  const records = [
    {
      name: 'Water',
      unitType: 'packaged',
      unitsPerPackaging: 12,
      baseUnit: 'bottle',
      packagingUnit: 'crate',
    },
    { name: 'Cheese', baseUnit: 'kilogram', sellingPrice: 9, lowStockThreshold: 3 },
  ].map((record) => readProduct({ totalQuantity: 30, costPrice: 0, ...record }));
  const [water, cheese] = productRows(records, (amount) => `$${amount}`);
  expect(water).toMatchObject({
    'S/N': 1,
    Categories: 'N/A',
    'Stock Quantity': '2 crates and 6 bottles',
    'Unit of Measure': 'crate',
    'Pieces Per Container': 12,
    'Low Stock Threshold': 5,
  });
  expect(cheese).toMatchObject({
    'Stock Quantity': '30 kilograms',
    'Unit of Measure': 'kilogram',
    Profit: '$270',
    'Profit Margin': '0.0%',
    Barcode: 'N/A',
    'Low Stock Threshold': 3,
  });
});
