import type { Product } from '@/domain/products/product';
import type { Renewed } from '@/domain/products/renewedLine';
import type { SaleFormType } from './saleEntries';
import { isSoldInPacks, linePrice, packCountOf, type SaleLine, type UnitMode } from './saleLine';

const ENTER_AGAIN = 'The pack size has changed: enter the quantity again';

const packSize = (product: Product) => (isSoldInPacks(product) ? product.unitsPerPackaging : 1);

/** Deleted products get no stock, so that the form marks their lines as invalid. */
const onSale = (product: Product) => (product.isDeleted ? { ...product, facilityBreakdown: {} } : product);

/** Wholesale lines stay wholesale. Returns keep the price of the sale, whatever the product costs now. */
export function renewSaleLine(
  line: SaleLine,
  product: Product,
  { formType, mode }: { formType: SaleFormType; mode: UnitMode },
): Renewed<SaleLine> {
  const renewed = { ...line, product: onSale(product) };
  const { packs, pieces } = packCountOf(line);
  const isInPacks = isSoldInPacks(line.product) && (mode === 'display' || packs !== 0);
  const isRepacked = isInPacks && packSize(product) !== packSize(line.product);
  return {
    line: isRepacked
      ? {
          ...renewed,
          quantity: 0,
          typedCount: { packs: null, pieces },
          refused: { value: null, message: ENTER_AGAIN },
        }
      : renewed,
    isRepriced: formType === 'sale' && linePrice(renewed) !== linePrice(line),
    isRepacked,
  };
}
