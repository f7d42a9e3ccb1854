import { readFacility } from '@/domain/facilities/facility';
import { readProduct } from './product';
import {
  duplicateError,
  EMPTY_PRODUCT,
  editProductForm,
  openingStockRows,
  type ProductFormData,
  searchedProductForm,
  toProductInput,
  totalOpeningStock,
  validateProductForm,
  withCurrentStock,
} from './productForm';

const facilities = ['Shop', 'Warehouse', 'Kiosk'].map((name) => readFacility({ id: name, name }));
const filled: ProductFormData = {
  ...EMPTY_PRODUCT,
  facilityQuantities: openingStockRows(facilities),
  name: ' Cola ',
  costPrice: '1,000',
  sellingPrice: '1250.50',
};

const packaged = { unitType: 'packaged' } as const;
const stockOf = (quantity: string) => ({
  facilityQuantities: [{ facilityId: 'Shop', facilityName: 'Shop', quantity }],
});

test.each<[Partial<ProductFormData>, ReturnType<typeof validateProductForm>]>([
  [{}, {}],
  [{ name: '  ' }, { name: 'Product name is required' }],
  [{ costPrice: '0' }, { costPrice: 'Valid cost price is required' }],
  [{ costPrice: '12abc' }, { costPrice: 'Valid cost price is required' }],
  [{ sellingPrice: '1,50' }, { sellingPrice: 'Valid selling price is required' }],
  [{ wholesalePrice: '1250.50' }, {}],
  [{ wholesalePrice: '1250.51' }, { wholesalePrice: 'Wholesale price should be less than selling price' }],
  [{ wholesalePrice: 'cheap' }, { wholesalePrice: 'Enter a valid wholesale price, or leave it empty' }],
  [{ ...packaged, unitsPerPackaging: '12' }, {}],
  ...['', '0', 'abc', '12.5'].map((unitsPerPackaging): [Partial<ProductFormData>, object] => [
    { ...packaged, unitsPerPackaging },
    { unitsPerPackaging: 'Valid units per carton is required for packaged items' },
  ]),
  [{ lowStockThreshold: '' }, {}],
  [{ lowStockThreshold: 'few' }, { lowStockThreshold: 'Enter a whole number, or leave it empty' }],
  [{ expirationDate: '2025-02-30' }, { expirationDate: 'Enter a date as YYYY-MM-DD, or leave it empty' }],
  [stockOf('7.9'), { facilityQuantities: 'Enter a whole number for Shop' }],
  [stockOf(''), {}],
])('%j is answered by %j', (change, errors) => {
  expect(validateProductForm({ ...filled, ...change })).toEqual(errors);
});

test('a new product takes the defaults and leaves out what is empty', () => {
  const input = toProductInput({ ...filled, categories: ' Drinks, , Food,', barcode: '  ' });
  expect(JSON.parse(JSON.stringify(input))).toEqual({
    name: 'Cola',
    categories: ['Drinks', 'Food'],
    costPrice: 1000,
    sellingPrice: 1250.5,
    baseUnit: 'piece',
    unitType: 'simple',
    lowStockThreshold: 5,
    allowFractionalQuantity: false,
  });
});

test('opening stock takes the batch, the expiry and the prices of the product', () => {
  const quantities = ['12', '', '1,000'];
  const values = {
    ...filled,
    ...packaged,
    unitsPerPackaging: '12',
    batchNumber: 'B1',
    expirationDate: '2025-03-31',
    facilityQuantities: filled.facilityQuantities.map((row, index) => ({
      ...row,
      quantity: quantities[index] ?? '',
    })),
  };
  expect(totalOpeningStock(values.facilityQuantities)).toBe(1012);
  const input = toProductInput(values);
  expect(input.expirationDate?.toISOString()).toBe('2025-03-31T00:00:00.000Z');
  const shared = {
    batchNumber: 'B1',
    expirationDate: '2025-03-31',
    displayUnit: 'mixed',
    unitCost: 1000,
    unitPrice: 1250.5,
  };
  expect(input.facilityQuantities).toEqual([
    { ...shared, facilityId: 'Shop', quantity: 12 },
    { ...shared, facilityId: 'Kiosk', quantity: 1000 },
  ]);
});

test('an edit starts from the product, and sends the stock of this moment', () => {
  const opened = readProduct({
    name: 'Cola',
    categories: ['Drinks', 'Food, dried'],
    costPrice: 2,
    sellingPrice: '3.5',
    expirationDate: '2025-03-31T23:30:00-02:00',
    facilityBreakdown: { shop: { quantity: 9 }, kiosk: { quantity: 5 } },
  });
  const values = editProductForm(opened);
  expect(values).toMatchObject({
    categories: 'Drinks, Food, dried',
    sellingPrice: '3.5',
    wholesalePrice: '',
    expirationDate: '2025-04-01',
    lowStockThreshold: '5',
  });
  expect(validateProductForm(values)).toEqual({});

  // Another user has sold some.
  const current = readProduct({
    facilityBreakdown: { shop: { quantity: 1.5, batchNumber: 'B7' }, kiosk: {} },
  });
  const edit = toProductInput({ ...values, sellingPrice: '4' });
  expect(withCurrentStock(edit, current).facilityQuantities).toEqual([
    {
      facilityId: 'shop',
      quantity: 1.5,
      batchNumber: 'B7',
      expirationDate: '2025-04-01',
      displayUnit: 'unit',
      unitCost: 2,
      unitPrice: 4,
    },
  ]);
});

test('an edit keeps the categories that it does not touch, whatever their names', () => {
  const product = readProduct({ name: 'Beans', categories: ['Food, dried'], costPrice: 1, sellingPrice: 2 });
  const values = editProductForm(product);
  expect(toProductInput({ ...values, sellingPrice: '3' }, product).categories).toEqual(['Food, dried']);
  expect(toProductInput({ ...values, categories: 'Food, Tins' }, product).categories).toEqual([
    'Food',
    'Tins',
  ]);
});

test('a corrected batch and expiry reach the facilities that had the old ones, and no others', () => {
  const current = readProduct({
    name: 'Milk',
    batchNumber: 'B1',
    expirationDate: '2025-03-31',
    facilityBreakdown: {
      shop: { quantity: 1, batchNumber: 'B1', expirationDate: '2025-03-31' },
      kiosk: { quantity: 1, batchNumber: 'B7', expirationDate: '2025-06-30' },
    },
  });
  const sent = (edit: Partial<ProductFormData>) =>
    withCurrentStock(toProductInput({ ...editProductForm(current), ...edit }), current).facilityQuantities;
  const own = { batchNumber: 'B7', expirationDate: '2025-06-30' };
  const corrected = { batchNumber: 'B2', expirationDate: '2025-04-30' };
  expect(sent(corrected)).toMatchObject([corrected, own]);
  expect(sent({ batchNumber: '', expirationDate: '' })).toMatchObject([
    { batchNumber: undefined, expirationDate: undefined },
    own,
  ]);
});

const nameTaken = { name: '"Cola" already exists. Please use a different name.' };
test.each([
  ['Product name already exists', undefined, nameTaken],
  ['Taken', 'DUPLICATE_PRODUCT_NAME', nameTaken],
  ['Barcode already exists', undefined, { barcode: 'Barcode already exists' }],
  ['Taken', 'DUPLICATE_BARCODE', { barcode: 'Taken' }],
  ['The service is busy', undefined, {}],
])('the refusal %p (%p) belongs to %j', (message, code, errors) => {
  expect(duplicateError(message, ' Cola ', code)).toEqual(errors);
});

test('a product that a search by name or by barcode did not find starts with what was typed', () => {
  expect(searchedProductForm(' Cola 50 cl ')).toMatchObject({ name: 'Cola 50 cl', barcode: '' });
  expect(searchedProductForm('5449000000996')).toMatchObject({ name: '', barcode: '5449000000996' });
});
