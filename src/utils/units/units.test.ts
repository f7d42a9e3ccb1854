import { baseUnitMap, baseUnitPluralMap, packagingUnitMap, pluralMap, singularMap } from './unitNames';
import { hasBrokenUnit, UnitConverter } from './units';

const cartonOf12 = {
  unitType: 'packaged',
  unitsPerPackaging: 12,
  baseUnit: 'piece',
  packagingUnit: 'carton',
};

test.each([
  [1, 'piece', 'piece'],
  [0, 'piece', 'pieces'],
  [1.5, 'PIECE', 'pieces'],
  [-1, 'Piece', 'pieces'],
  [3, 'each', 'each'],
  [2, 'gross', 'gross'],
  [2, 'foot', 'feet'],
  [2, 'loaf', 'loaves'],
  [3, 'metricTon', 'metric tons'],
  [2, 'cup_us', 'cups (us)'],
  [2, 'pack', 'packs'],
  [2, 'case', 'cases'],
  [1, 'widget', 'widget'],
  [2, 'Widget', 'Widgets'],
  [1, 'constructor', 'constructor'],
])('%p of the base unit %p is named %p', (count, key, name) => {
  expect(UnitConverter.getBaseUnitName(count, key)).toBe(name);
});

test.each([
  [1, 'blisterPack', 'blister pack'],
  [2, 'box', 'boxes'],
  [0, 'container_ship', 'shipping containers'],
])('%p of the packaging unit %p is named %p', (count, key, name) => {
  expect(UnitConverter.getPackagingUnitName(count, key)).toBe(name);
});

test.each([
  [25, 12, 'piece', 'carton', 2, 1, '2 cartons and 1 piece'],
  [24, 12, 'piece', 'carton', 2, 0, '2 cartons'],
  [13, 12, 'piece', 'carton', 1, 1, '1 carton and 1 piece'],
  [12, 12, 'piece', 'carton', 1, 0, '1 carton'],
  [11, 12, 'piece', 'carton', 0, 11, '11 pieces'],
  [1, 12, 'piece', 'carton', 0, 1, '1 piece'],
  [0, 12, 'piece', 'carton', 0, 0, '0 pieces'],
  [-5, 12, 'piece', 'carton', -1, -5, '0 pieces'],
  [25.5, 12, 'kilogram', 'bag', 2, 1.5, '2 bags and 1.5 kilograms'],
  [24.3, 12, 'kilogram', 'bag', 2, 0.3, '2 bags and 0.3 kilograms'],
])('%p base units at %p per pack (%s, %s)', (total, perPack, base, pack, packs, rest, text) => {
  expect(UnitConverter.baseToPackagingUnits(total, perPack, base, pack)).toMatchObject({
    packagingUnits: packs,
    remainingBaseUnits: rest,
    totalBaseUnits: total,
    displayString: text,
  });
});

test.each([
  [30, undefined, undefined, '30 pieces'],
  [30, 1, 'carton', '30 pieces'],
  [30, 12, undefined, '30 pieces'],
  [30, 12, 'carton', '2 cartons and 6 pieces'],
  [0.1 + 0.2, undefined, undefined, '0.3 pieces'],
])('%p pieces, %p to a %p, read %p', (quantity, perPack, pack, text) => {
  expect(UnitConverter.formatDisplayQuantity(quantity, 'piece', perPack, pack)).toBe(text);
});

test('converts an entry in packs, an entry in base units and a product without packs', () => {
  const priced = { ...cartonOf12, costPrice: 1.5, sellingPrice: '2' };
  expect(UnitConverter.calculateConversion(2, priced, 'packaging')).toEqual({
    packagingQuantity: 2,
    packagingUnit: 'carton',
    baseQuantity: 24,
    baseUnit: 'piece',
    totalBaseUnits: 24,
    amountCP: 36,
    amountSP: 48,
    displayString: '2 cartons',
    breakdown: expect.objectContaining({
      packagingUnits: 2,
      remainingBaseUnits: 0,
      baseUnitName: 'pieces',
    }),
  });
  expect(UnitConverter.calculateConversion(6, priced)).toMatchObject({
    packagingQuantity: 0.5,
    baseQuantity: 6,
    displayString: '6 pieces',
  });
  const simple = UnitConverter.calculateConversion(
    6,
    { unitType: 'simple', unitsPerPackaging: 12 },
    'packaging',
  );
  expect(simple).toMatchObject({ packagingQuantity: 6, packagingUnit: 'unit', baseQuantity: 6, amountCP: 0 });
  expect(simple.breakdown).toBeUndefined();
});

const cartonOf10 = { ...cartonOf12, unitsPerPackaging: 10 };
const cartonOf100 = { ...cartonOf12, unitsPerPackaging: 100 };
test.each([
  [0, cartonOf12, 'base', 'Quantity must be greater than 0'],
  [Number.NaN, cartonOf12, 'base', 'Quantity must be greater than 0'],
  [0.5, cartonOf12, 'packaging', undefined],
  [
    0.25,
    cartonOf10,
    'packaging',
    '0.25 packaging units would result in 2.5 base units, which is not allowed',
  ],
  [0.25, { ...cartonOf10, allowFractionalQuantity: true }, 'packaging', undefined],
  // 0.29 * 100 is 28.999999999999996 in floating point.
  [0.29, cartonOf100, 'packaging', undefined],
  [2.5, cartonOf12, 'base', 'Base units must be whole numbers'],
  [2.5, { ...cartonOf12, allowFractionalQuantity: true }, 'base', undefined],
  [2.5, { unitType: 'simple' }, 'packaging', undefined],
] as const)('the quantity %p of %p entered in %s units: %p', (quantity, product, mode, message) => {
  expect(UnitConverter.validateQuantity(quantity, product, mode)).toEqual({ valid: !message, message });
});

test.each([
  [30, false, false],
  [27.6, false, true],
  [0.6, false, true],
  // 0.07 * 100 is 7.000000000000001 in floating point.
  [0.07 * 100, false, false],
  [2.5, true, false],
])(
  '%p base units, sold in fractions %p, have a broken one: %p',
  (quantity, allowFractionalQuantity, isBroken) => {
    expect(hasBrokenUnit({ allowFractionalQuantity }, quantity)).toBe(isBroken);
  },
);

test('prices and entry fields follow the unit that is typed in', () => {
  expect(UnitConverter.getPricePerPackagingUnit(2, 12)).toBe(24);
  expect(UnitConverter.calculatePrice(2, 3, 12, 'packaging')).toBe(72);
  expect(UnitConverter.calculatePrice(2, 3, 12, 'base')).toBe(6);
  expect(UnitConverter.formatInputValue(30, 12, 'packaging')).toBe(2.5);
  expect(UnitConverter.formatInputValue(30, 12, 'base')).toBe(30);
});

test.each([
  ['carton', 'base'],
  ['Pallet', 'packaging'],
  ['widget', 'unknown'],
])('%s is a unit of the kind %s', (key, kind) => {
  expect(UnitConverter.getUnitCategory(key)).toBe(kind);
});

test('all units are named, and the pickers offer only units with a name', () => {
  expect(
    [baseUnitMap, baseUnitPluralMap, packagingUnitMap, singularMap, pluralMap].map((map) => map.size),
  ).toEqual([144, 144, 61, 194, 194]);
  const baseUnits = UnitConverter.getAvailableBaseUnits();
  const packagingUnits = UnitConverter.getAvailablePackagingUnits();
  expect([baseUnits.length, packagingUnits.length]).toEqual([105, 36]);
  expect(baseUnits.filter((unit) => !UnitConverter.isBaseUnit(unit.value))).toEqual([]);
  expect(packagingUnits.filter((unit) => !UnitConverter.isPackagingUnit(unit.value))).toEqual([]);
});

test('picker entries carry their group, an abbreviation or a fuller name', () => {
  const baseUnits = UnitConverter.getAvailableBaseUnits();
  expect(baseUnits[0]).toEqual({
    value: 'piece',
    label: 'Piece',
    plural: 'Pieces',
    category: '📦 General / Retail',
  });
  expect(
    baseUnits.filter((unit) => unit.value === 'gram').map((unit) => [unit.label, unit.category]),
  ).toEqual([
    ['Gram (g)', '🚜 Agriculture / Farming'],
    ['Gram (g)', '⚖️ Weights & Measures'],
  ]);
  expect(baseUnits.find((unit) => unit.value === 'gross')?.label).toBe('Gross (144 pieces)');
});
