import { adjustmentDraft, damageDraft, promoDraft, returnDraft, supplyDraft } from '../demo/drafts';
import { adjustStock } from '../features/adjustments/adjustments';
import { recordDamage, recordPromo } from '../features/damages/writeOffs';
import { addProduct } from '../features/products/catalogue';
import { breakdownOf } from '../features/products/productViews';
import { receiveSupply, restOf } from '../features/supplies/deliveries';
import { orderSupply } from '../features/supplies/orders';
import { returnGoods } from '../features/supplies/returns';
import { found } from '../http/refusal';
import { type OpenCall, openRoute } from '../http/router';
import { placeOf, userByEmail } from '../world';
import type { Books, TestCartons, TestGoods, TestReturn, TestSupply } from './goods';

export const goodsTestRoutes = [
  openRoute('POST', '/_test/cartons', (call) => {
    const { place, act, goods, asked } = readTest<TestCartons>(call);
    return addProduct(place, {
      ...act,
      input: {
        name: asked.name,
        categories: ['Groceries'],
        costPrice: 2,
        sellingPrice: 3,
        baseUnit: 'piece',
        packagingUnit: 'carton',
        unitType: 'packaged',
        unitsPerPackaging: 12,
        allowFractionalQuantity: false,
        lowStockThreshold: 5,
      },
      rows: [{ facilityId: goods.facilityId, quantity: asked.stock, shelf: { unitCost: 2, unitPrice: 3 } }],
    });
  }),

  openRoute('POST', '/_test/adjustments', (call) => {
    const { place, act, goods } = readTest(call);
    return adjustStock(place, adjustmentDraft(place, goods), act);
  }),

  openRoute('POST', '/_test/damages', (call) => {
    const { place, act, goods, supplierId } = readTest(call);
    return recordDamage(place, damageDraft(place, { ...goods, supplierId }), act);
  }),

  openRoute('POST', '/_test/promos', (call) => {
    const { place, act, goods } = readTest(call);
    return recordPromo(place, promoDraft(place, goods), act);
  }),

  openRoute('POST', '/_test/supplies', (call) => {
    const { place, act, goods, supplierId, asked } = readTest<TestSupply>(call);
    const { facilityId, ...ordered } = goods;
    const { paymentType, accountNumber, creditNotes } = asked;
    const draft = supplyDraft(place, { ...ordered, supplierId, paymentType, accountNumber, creditNotes });
    const supply = orderSupply(place, draft, act);
    if (asked.delivered) receiveSupply(place, supply, restOf(supply, facilityId), act);
    return supply;
  }),

  openRoute('POST', '/_test/supply-returns', (call) => {
    const { place, act, goods, supplierId, asked } = readTest<TestReturn>(call);
    const draft = returnDraft(place, { ...goods, supplierId, forCredit: asked.forCredit });
    return returnGoods(place, draft, { ...act, noteExpiry: asked.noteExpiry });
  }),

  openRoute('GET', '/_test/books/:email', ({ world, params }): Books => {
    const place = placeOf(world, found(userByEmail(world, params.email), 'User'));
    const stock = [...place.products.values()].map((product) => {
      const held = Object.values(breakdownOf(place, product)).filter(({ quantity }) => quantity !== 0);
      return [product.name, Object.fromEntries(held.map((one) => [one.facilityName, one.quantity]))];
    });
    const money = [...place.accounts.values()].map(({ id, name }) => [name, place.money.balance(id)]);
    return { stock: Object.fromEntries(stock), money: Object.fromEntries(money) };
  }),
];

/** What a test asks for, with the place's first facility, supplier and product where it names none. */
function readTest<Asked extends TestGoods>({ world, body }: OpenCall) {
  const asked = body as unknown as Asked;
  const by = found(userByEmail(world, asked.email), 'User');
  const place = placeOf(world, by);
  const first = (records: ReadonlyMap<string, unknown>) => records.keys().next().value ?? '';
  const {
    facilityId = first(place.facilities),
    supplierId = first(place.suppliers),
    lines = [{ productId: first(place.products), quantity: 1 }],
    description,
  } = asked;
  const act = { by, at: new Date(asked.at ?? Date.now()) };
  return { asked, place, act, supplierId, goods: { facilityId, lines, description } };
}
