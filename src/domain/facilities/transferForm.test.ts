/*
 * Checks which errors the transfer form reports and what request it produces. The lines are built
 * with the real line helpers instead of literals, so pack splitting and adding up take part in
 * each result. Both tests start from one route between two facilities and vary the mode, the lines
 * or the notes.
 */
import { readProduct } from '@/domain/products/product';
import {
  EMPTY_TRANSFER_FORM,
  type TransferFormValues,
  toTransferPayload,
  validateTransferForm,
} from './transferForm';
import { newLine, type TransferLine, toTransferOption, withProduct, withTotal } from './transferLine';

/**
 * No base unit is given, so toTransferOption fills in "piece", which the payload test expects as
 * `displayUnit`.
 */
const cola = toTransferOption(
  readProduct({ id: 'cola', unitType: 'packaged', packagingUnit: 'carton', unitsPerPackaging: 12 }),
);
/**
 * The product has to be set before the total, because withTotal looks at the line's product to
 * decide whether to split into packs. A null total stands for input that could not be read.
 */
const lineOf = (total: number | null) => withTotal(withProduct(newLine(), cola), total);
const route = { ...EMPTY_TRANSFER_FORM, fromFacilityId: 'store', toFacilityId: 'shop' };
const several = (...lines: TransferLine[]): TransferFormValues => ({ ...route, mode: 'multiple', lines });
/**
 * The stock of 30 is 2 cartons of 12 plus 6 pieces.
 */
const TOO_MUCH = 'Insufficient stock. Available: 2 cartons and 6 pieces';

test.each<[string, TransferFormValues, object]>([
  [
    'a fresh form',
    EMPTY_TRANSFER_FORM,
    {
      fromFacilityId: 'Source facility is required',
      toFacilityId: 'Destination facility is required',
      productId: 'Product is required',
    },
  ],
  [
    'one facility twice',
    { ...route, toFacilityId: 'store', single: lineOf(1) },
    { toFacilityId: 'Source and destination cannot be the same' },
  ],
  [
    'the whole stock, whatever the other mode holds',
    { ...route, single: lineOf(30), lines: [lineOf(5)] },
    {},
  ],
  ['one more', { ...route, single: lineOf(31) }, { quantity: TOO_MUCH }],
  ['nothing', { ...route, single: lineOf(0) }, { quantity: 'Quantity must be at least 1' }],
  ['a refused text', { ...route, single: lineOf(null) }, { quantity: 'Enter a whole number' }],
  ['no lines', several(), { items: 'At least one product with valid quantity is required' }],
  [
    'unfinished lines beside a good one',
    several(lineOf(1), newLine(), lineOf(0)),
    { item_1_product: 'Product is required', item_2_quantity: 'Quantity must be greater than 0' },
  ],
  [
    'two lines that are too much together',
    several(lineOf(20), lineOf(11)),
    { item_0_quantity: TOO_MUCH, item_1_quantity: TOO_MUCH },
  ],
])('the check of %s', (_, values, errors) => {
  // toEqual ignores keys whose value is undefined. That matters here, as a good line leaves its
  // quantity key set to undefined and still has to equal `{}`.
  expect(validateTransferForm(values, () => 30)).toEqual(errors);
});

test('one product is sent as an object and the lines as a list, each with the notes of its own mode', () => {
  // 2 packs of 12 and 3 pieces make the 27 expected below.
  const line = { ...withProduct(newLine(), cola), packs: 2, pieces: 3, batchNumber: 'B-1' };
  // Both modes hold the same line but different notes, so the result shows which mode was read.
  const values = { ...route, single: line, notes: 'one', lines: [line], sharedNotes: 'all' };
  const request = {
    fromFacilityId: 'store',
    toFacilityId: 'shop',
    productId: 'cola',
    quantity: 27,
    displayQuantity: 27,
    displayUnit: 'piece',
    batchNumber: 'B-1',
    initiatedBy: 'Ada Obi',
  };
  expect(toTransferPayload(values, 'Ada Obi')).toEqual({ ...request, notes: 'one' });
  expect(toTransferPayload({ ...values, mode: 'multiple' }, 'Ada Obi')).toEqual([
    { ...request, notes: 'all' },
  ]);
});
