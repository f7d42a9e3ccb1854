/*
 * Feeds raw records through the readers and checks what the product code makes of them, from stock
 * texts and low-stock warnings to profits, categories and search. Because the products come from
 * readProduct and not from hand-made objects, the expected results also rest on its defaults for
 * the fields that a case leaves out.
 */
import { readFacility } from '@/domain/facilities/facility';
import { readPriceHistoryEntry, readProduct } from './product';
import { categoriesOf, formatCategories } from './productCategories';
import { stockFigures } from './productFigures';
import { matchesSearch } from './productSearch';
import { compactStock, facilityLine, isLowStock, packagingText, stockText, totalStock } from './productStock';

const crate = { unitType: 'packaged', unitsPerPackaging: 12, baseUnit: 'piece', packagingUnit: 'carton' };

test('reads what the service sends, texts and gaps included', () => {
  const product = readProduct({
    id: 7,
    name: 'Cola',
    costPrice: '1,250.50',
    expirationDate: '2025-03-31T00:00:00.000Z',
    totalQuantity: '4',
    facilityBreakdown: { 'facility-one': { quantity: '4' }, 'sold-out': { quantity: 24.3 - 24 - 0.3 } },
  });
  expect(product).toMatchObject({
    id: '7',
    costPrice: 1250.5,
    sellingPrice: 0,
    barcode: '',
    expirationDate: '2025-03-31',
    unitType: 'simple',
    lowStockThreshold: undefined,
    totalQuantity: 4,
  });
  // The entry has no name or type, so the name is the first eight characters of its key,
  // "facility", and the type falls back to "store".
  expect(product.facilityBreakdown['facility-one']).toMatchObject({
    facilityId: 'facility-one',
    facilityName: 'facility',
    facilityType: 'store',
    quantity: 4,
  });
  // In binary fractions 24.3 - 24 - 0.3 leaves a tiny remainder instead of 0. Without exact in
  // readFacilityStock, a sold-out facility would seem to hold stock.
  expect(product.facilityBreakdown['sold-out']?.quantity).toBe(0);
  expect(readProduct(null).facilityBreakdown).toEqual({});
  expect(readPriceHistoryEntry({ oldCostPrice: '2.5', newCostPrice: 'abc' })).toMatchObject({
    oldCostPrice: 2.5,
    newCostPrice: 0,
  });
  expect(readFacility({ id: 'f1', name: 'Shop' })).toMatchObject({ address: '', isActive: true });
});

// With packs of 12, a stock of 25 is 2 cartons and 1 piece, while 5 fills no carton and is given
// in pieces. A pack of one unit is treated as no pack, even if the type says "packaged". The sum
// 0.1 + 0.2 isn't exactly 0.3 and must not show its extra digits.
test.each([
  [{ ...crate, totalQuantity: 25 }, '2 cartons and 1 piece', '2c+1', '12 pieces/carton'],
  [{ ...crate, totalQuantity: 24 }, '2 cartons', '2c', '12 pieces/carton'],
  [{ ...crate, totalQuantity: 5 }, '5 pieces', '5p', '12 pieces/carton'],
  [{ ...crate, totalQuantity: 0 }, '0 pieces', '0p', '12 pieces/carton'],
  [{ ...crate, unitsPerPackaging: 1, totalQuantity: 7 }, '7 pieces', '7', ''],
  [{ baseUnit: 'kilogram', totalQuantity: 0, quantity: 7 }, '7 kilograms', '7', ''],
  [{ baseUnit: 'kilogram', totalQuantity: 0.1 + 0.2 }, '0.3 kilograms', '0.3', ''],
])('the stock of %j reads %p, in short %p', (record, text, short, packaging) => {
  const product = readProduct(record);
  expect([stockText(product), compactStock(product), packagingText(product, '/')]).toEqual([
    text,
    short,
    packaging,
  ]);
});

// A type that was sent decides alone. Without one, the product needs a pack unit other than "unit"
// and more than one unit in it, where the text "12" counts as a number.
test.each([
  [undefined, 'carton', '12', 'packaged'],
  [null, 'unit', 12, 'simple'],
  [undefined, 'carton', 1, 'simple'],
  ['simple', 'carton', 12, 'simple'],
])(
  'a product of the type %p with the pack %p of %p is %s',
  (unitType, packagingUnit, unitsPerPackaging, read) => {
    expect(readProduct({ unitType, packagingUnit, unitsPerPackaging }).unitType).toBe(read);
  },
);

// The name "warehous" is the key cut to eight characters, and 24 pieces make 2 cartons. Facility c
// counts among the others although it has no quantity.
test('names the first facility and counts the others', () => {
  const facilityBreakdown = { 'warehouse-1': { quantity: 24 }, b: { quantity: 1 }, c: {} };
  expect(facilityLine(readProduct({ ...crate, facilityBreakdown }))).toBe('warehous: 2 cartons (+2 more)');
  expect(facilityLine(readProduct(crate))).toBe('');
});

// A stock equal to its threshold is already low, as with 3 and 3. A threshold of 0 doesn't switch
// the warning off: 10 is still low.
test.each([
  [8, undefined, true],
  [10, 0, true],
  [11, undefined, false],
  [3, 3, true],
  [4, 3, false],
])('a stock of %p with the threshold %p is low: %p', (totalQuantity, lowStockThreshold, low) => {
  expect(isLowStock(readProduct({ totalQuantity, lowStockThreshold }))).toBe(low);
});

test('works out what the stock costs and brings', () => {
  const priced = { ...crate, totalQuantity: 10, costPrice: 2, sellingPrice: 3 };
  // The wholesale price of 1 is below the cost of 2, so 10 pieces lose 10, which is -50 per cent
  // of the cost. A pack brings 12 times the price: 36 retail and 12 wholesale.
  expect(stockFigures(readProduct({ ...priced, wholesalePrice: 1 }))).toEqual({
    costValue: 20,
    retailValue: 30,
    retailProfit: { amount: 10, margin: 50 },
    wholesaleProfit: { amount: -10, margin: -50 },
    pricePerPack: 36,
    wholesalePerPack: 12,
  });
  // Without a cost the margin is 0, not infinite. The wholesale and pack figures are undefined
  // here, which toEqual treats like missing keys.
  expect(stockFigures(readProduct({ totalQuantity: 10, sellingPrice: 3 }))).toEqual({
    costValue: 0,
    retailValue: 30,
    retailProfit: { amount: 30, margin: 0 },
  });
  // 202.92 minus 144.69, although the exact difference is 58.235.
  const weighed = readProduct({ totalQuantity: 2.375, costPrice: 60.92, sellingPrice: 85.44 });
  expect(stockFigures(weighed).retailProfit.amount).toBe(58.23);
});

test.each([
  [['Drinks', 'Food'], 'Drinks, Food'],
  ['["Drinks","Food"]', 'Drinks, Food'],
  ['Drinks', 'Drinks'],
  [[], 'N/A'],
  [undefined, 'N/A'],
])('the categories %j read %p', (categories, text) => {
  expect(formatCategories(readProduct({ categories }).categories, 'N/A')).toBe(text);
});

test('offers each category once', () => {
  // The comma after "C" leaves an empty name, which is dropped, as is the second "a". The default
  // sort puts capitals before small letters, hence "C" first.
  const products = [{ categories: ['b', 'a'] }, { categories: 'a, C,' }, {}].map(readProduct);
  expect(categoriesOf(products)).toEqual(['C', 'a', 'b']);
});

// A blank search accepts the product. Otherwise part of the name, barcode or category is enough,
// whatever the case of the letters.
test.each([
  ['  ', true],
  ['GREEN', true],
  ['4006', true],
  ['hot dr', true],
  ['coffee', false],
])('a search for %p finds the green tea: %p', (text, found) => {
  const tea = readProduct({ id: 'x1', name: 'Green Tea', barcode: '4006381', categories: ['Hot Drinks'] });
  expect(matchesSearch(tea, text)).toBe(found);
});

test('takes the first stock figure that isn’t zero', () => {
  expect(totalStock(readProduct({ totalQuantity: 0, quantity: 4 }))).toBe(4);
});
