import type { Sale } from '@/domain/sales/sale';
import { searchProducts } from '@/hooks/products/searchProducts';
import type { Paging } from '@/services/core/listPage';
import { ifKnown } from '@/services/core/lookFirst';
import { ProductService } from '@/services/products/product.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';

const readProduct = atOwnPlace((tenantId, branch, productId: string) =>
  ProductService.getProductById(tenantId, productId, branch),
);

/** Loads a page of products for a return. The first also tells which of the sale's products were deleted. */
export async function searchSoldGoods(sale: Sale, text: string, paging: Paging) {
  const found = await searchProducts(text, paging);
  if (paging.page > 1) return { found, deleted: [] };
  const wanted = text.trim().toLowerCase();
  const missing = sale.salesList
    .map(({ product }) => product)
    .filter(
      ({ id, name }) => name.toLowerCase().includes(wanted) && !found.data.some((one) => one.id === id),
    );
  const newest = await Promise.all(missing.map((sold) => ifKnown(readProduct(sold.id))));
  return { found, deleted: missing.filter((_, index) => newest[index]?.isDeleted) };
}
