import { ProductService } from '@/services/products/product.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';

/** Finds the first products, by name, that match a text: 20 unless said. No screen's list hears of it. */
export const searchProducts = atOwnPlace(async (tenantId, branch, searchTerm: string, limit?: number) => {
  const first = { page: 1, limit: limit ?? 20, sortBy: 'name', sortOrder: 'asc' } as const;
  return (await ProductService.getProducts(tenantId, branch, first, { searchTerm })).data;
});

/** Finds the one product with a barcode; null when there is none. */
export const findByBarcode = atOwnPlace((tenantId, branch, barcode: string) =>
  ProductService.getProductByBarcode(tenantId, barcode, branch),
);
