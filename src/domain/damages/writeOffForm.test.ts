import { readFacility } from '@/domain/facilities/facility';
import { readProduct } from '@/domain/products/product';
import { packBadge, startLine } from '@/domain/products/stockLine';
import { readSupplier } from '@/domain/suppliers/supplier';
import { toDamage, toPromo, type WriteOffValues, writeOffProblem } from './writeOffForm';

const USER = { tenantId: 't', subLocationId: 'b', fName: '', lName: '' };
const TEA = startLine(
  readProduct({
    name: 'Tea',
    sellingPrice: 3,
    unitType: 'packaged',
    unitsPerPackaging: 12,
    facilityBreakdown: { shop: { quantity: 30 } },
  }),
);
const VALUES: WriteOffValues = {
  facility: readFacility({ id: 'shop', name: 'Shop' }),
  supplier: readSupplier({ id: 's', businessName: 'Ada & Sons' }),
  reason: 'expired',
  lines: [{ ...TEA, quantity: 18 }],
  description: ' Wet ',
};

test.each<[Partial<WriteOffValues>, string | undefined]>([
  [{ lines: [], facility: null }, 'Please add at least one product'],
  [{ facility: null }, 'Please select a facility'],
  [{ supplier: null }, 'Please select a supplier'],
  [{ lines: [{ ...TEA, quantity: null }] }, 'Enter a number for: Tea'],
  [{ lines: [{ ...TEA, quantity: 54006381333931 }] }, 'Check the quantity of: Tea'],
  [{ lines: [{ ...TEA, quantity: 1.5 }] }, 'Enter a whole number for: Tea'],
  [{ facility: readFacility({ id: 'store' }) }, 'Insufficient stock for: Tea'],
  [{ lines: [{ ...TEA, quantity: 0 }] }, 'Quantity cannot be zero for: Tea'],
])('what keeps a damage from being saved, %#', (changes, problem) => {
  expect(writeOffProblem('damage', { ...VALUES, ...changes })).toBe(problem);
});

test('a damage carries its supplier and that it expired; a promotion neither', () => {
  const product = {
    quantity: 18,
    amountSP: 54,
    displayQuantity: 1.5,
    displayUnit: 'carton',
    currentStock: 30,
  };
  expect(toDamage(VALUES, USER, new Date())).toMatchObject({
    fName: 'User',
    subLocationId: 'b',
    facilityName: 'Shop',
    description: 'EXPIRED: Wet',
    suppliedBy: 'Ada & Sons',
    totalAmount: 54,
    damageList: [{ product }],
  });
  const promo = toPromo(VALUES, USER, new Date());
  expect(promo).toMatchObject({
    description: 'Wet',
    supplierId: '',
    suppliedBy: '',
    promoList: [{ product }],
  });
  expect(promo).not.toHaveProperty('facilityName');
});

test('what a pack holds is told beside its line', () => expect(packBadge(TEA)).toBe('12 piece/carton'));
