import { facilitiesOf } from '../../demo/day';
import {
  adjustmentDraft,
  damageDraft,
  type Goods,
  promoDraft,
  returnDraft,
  type SupplyTerms,
  supplyDraft,
} from '../../demo/drafts';
import { adjustStock } from '../../features/adjustments/adjustments';
import { recordDamage, recordPromo } from '../../features/damages/writeOffs';
import { createTransfers, type TransferInput } from '../../features/facilities/transfers';
import { addProduct } from '../../features/products/catalogue';
import type { ProductInput } from '../../features/products/productForm';
import { receiveSupply, restOf } from '../../features/supplies/deliveries';
import { orderSupply } from '../../features/supplies/orders';
import { returnGoods } from '../../features/supplies/returns';
import { found } from '../../http/refusal';
import type { Act } from '../../ledgers';
import type { Place } from '../../world';
import { anyProductInStock } from './trade';

interface TestGoods extends Partial<Goods> {
  /** By default the first facility and supplier, and a single line with one unit of any product. */
  facilityId?: string;
  supplierId?: string;
}

interface TestSupply extends TestGoods, SupplyTerms {
  /** The whole order was delivered to the facility. */
  delivered?: boolean;
}

interface TestReturn extends TestGoods {
  forCredit?: boolean;
  /** The credit note's last day, YYYY-MM-DD. */
  noteExpiry?: string;
}

const CARTONS = {
  categories: ['Groceries'],
  costPrice: 2,
  sellingPrice: 3,
  packagingUnit: 'carton',
  unitsPerPackaging: 12,
};

export const GOODS_DEEDS = {
  addProduct: stockProduct,

  /** A product in cartons of 12 pieces, at a cost of 2.00 and a price of 3.00, in the first facility. */
  addCartons: (place: Place, { name, stock }: { name: string; stock: number }, act: Act) =>
    stockProduct(place, { ...CARTONS, name, stock: [stock] }, act),

  /** A pending transfer, by default of one unit of any product from the shop to the store room. */
  createTransfer(place: Place, transfer: Partial<TransferInput>, act: Act) {
    const { shop: fromFacilityId, storeRoom: toFacilityId } = facilitiesOf(place);
    const input = {
      fromFacilityId,
      toFacilityId,
      productId: anyProductInStock(place),
      quantity: 1,
      ...transfer,
    };
    return found(createTransfers(place, [input], act)[0], 'Transfer');
  },

  adjustStock: (place: Place, asked: TestGoods, act: Act) =>
    adjustStock(place, adjustmentDraft(place, goodsOf(place, asked)), act),

  recordDamage: (place: Place, asked: TestGoods, act: Act) =>
    recordDamage(place, damageDraft(place, suppliedGoodsOf(place, asked)), act),

  recordPromo: (place: Place, asked: TestGoods, act: Act) =>
    recordPromo(place, promoDraft(place, goodsOf(place, asked)), act),

  /** On credit by default. */
  orderSupply(place: Place, { delivered, ...asked }: TestSupply, act: Act) {
    const { facilityId, ...order } = { ...asked, ...suppliedGoodsOf(place, asked) };
    const supply = orderSupply(place, supplyDraft(place, order), act);
    if (delivered) receiveSupply(place, supply, restOf(supply, facilityId), act);
    return supply;
  },

  returnGoods(place: Place, { forCredit, noteExpiry, ...asked }: TestReturn, act: Act) {
    const draft = returnDraft(place, { ...suppliedGoodsOf(place, asked), forCredit });
    return returnGoods(place, draft, { ...act, noteExpiry });
  },
};

/** `stock` has a quantity for each facility, in their order. */
function stockProduct(
  place: Place,
  order: Partial<ProductInput> & { name: string; stock: number[] },
  act: Act,
) {
  const { stock, sellingPrice = 2, costPrice = sellingPrice / 2, ...given } = order;
  const input: ProductInput = {
    categories: [],
    baseUnit: 'piece',
    unitType: given.packagingUnit ? 'packaged' : 'simple',
    allowFractionalQuantity: false,
    lowStockThreshold: 5,
    costPrice,
    sellingPrice,
    ...given,
  };
  const shelf = { unitCost: costPrice, unitPrice: sellingPrice, unitWholesalePrice: input.wholesalePrice };
  const rows = [...place.facilities.keys()].map((facilityId, index) => ({
    facilityId,
    quantity: stock[index] ?? 0,
    shelf,
  }));
  return addProduct(place, { ...act, input, rows: rows.filter(({ quantity }) => quantity > 0) });
}

const firstOf = (records: ReadonlyMap<string, unknown>) => records.keys().next().value ?? '';

const goodsOf = (place: Place, { facilityId, lines, description }: TestGoods) => ({
  facilityId: facilityId ?? firstOf(place.facilities),
  lines: lines ?? [{ productId: firstOf(place.products), quantity: 1 }],
  description,
});

const suppliedGoodsOf = (place: Place, asked: TestGoods) => ({
  ...goodsOf(place, asked),
  supplierId: asked.supplierId ?? firstOf(place.suppliers),
});
