import type { Product } from '@/domain/products/product';
import type { Sale } from '@/domain/sales/sale';
import { searchProducts } from '@/hooks/products/productSearch';
import { readProductAnew } from '@/hooks/products/useProducts';
import { nullIfMissing } from '@/services/core/client';
import type { Paging } from '@/services/core/listPage';

/** Finds a page of the products for a return, and with the first which of the sale's own have been deleted since. */
export async function searchSoldGoods(sale: Sale, text: string, paging: Paging) {
  const found = await searchProducts(text, paging);
  if (paging.page > 1) return { found, deleted: [] };
  const wanted = text.trim().toLowerCase();
  const missing = sale.salesList
    .map(({ product }) => product)
    .filter(
      ({ id, name }) => name.toLowerCase().includes(wanted) && !found.data.some((one) => one.id === id),
    );
  const isGone = (product: Product | null) => !product || product.isDeleted;
  const checks = missing.map(({ id }) => readProductAnew(id).catch(nullIfMissing).then(isGone));
  const gone = await Promise.all(checks);
  return { found, deleted: missing.filter((_, index) => gone[index]) };
}
