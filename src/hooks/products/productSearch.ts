import { ProductService } from '@/services/products/product.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';

/** Finds the one product with a barcode; null when there is none. */
export const findByBarcode = atOwnPlace((tenantId, branch, barcode: string) =>
  ProductService.getProductByBarcode(tenantId, barcode, branch),
);

/**
 * Finds the first products, by name, that match a text: 20 unless said. A typed barcode may be a part of more others than
 * that: its own product then comes first. No screen's list hears of it.
 */
export const searchProducts = atOwnPlace(async (tenantId, branch, searchTerm: string, most?: number) => {
  const limit = most ?? 20;
  const first = { page: 1, limit, sortBy: 'name', sortOrder: 'asc' } as const;
  const { data: found } = await ProductService.getProducts(tenantId, branch, first, { searchTerm });
  const code = searchTerm.trim();
  const mayBeCutOff = /^\d+$/.test(code) && found.length >= limit;
  if (!mayBeCutOff || found.some(({ barcode }) => barcode === code)) return found;
  const exact = await findByBarcode(code);
  return exact ? [exact, ...found] : found;
});
