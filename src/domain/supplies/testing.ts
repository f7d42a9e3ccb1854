import { readSupply } from './supply';

/** Ten cartons of twelve pieces at 2.00. */
export const TEA = {
  id: 'tea',
  name: 'Tea',
  quantity: 120,
  costPrice: 2,
  sellingPrice: 3,
  unitType: 'packaged',
  unitsPerPackaging: 12,
  allowFractionalQuantity: false,
};

/** An order of that tea on credit, unless the fields say otherwise. */
export const teaSupply = (fields: object = {}) =>
  readSupply({
    id: 'S1',
    suppliedBy: 'Leaf & Co',
    totalAmount: 240,
    status: 'not delivered',
    paymentType: 'credit',
    orderList: [{ product: TEA }],
    ...fields,
  });

/** One delivery of tea: the pieces for each facility. */
export const teaDelivery = (pieces: Record<string, number>) => ({
  items: Object.entries(pieces).map(([facilityId, quantity]) => ({ productId: 'tea', facilityId, quantity })),
});
