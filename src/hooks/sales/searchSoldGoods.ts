import type { Product } from '@/domain/products/product';
import type { Sale } from '@/domain/sales/sale';
import { searchProducts } from '@/hooks/products/productSearch';
import { readProductAnew } from '@/hooks/products/useProducts';
import { nullIfMissing } from '@/services/core/client';

/** Finds products for a return, and which of the sale's own the text means that have been deleted since. */
export async function searchSoldGoods(sale: Sale, text: string, most: number) {
  const found = await searchProducts(text, most);
  const wanted = text.trim().toLowerCase();
  const missing = sale.salesList
    .map(({ product }) => product)
    .filter(({ id, name }) => name.toLowerCase().includes(wanted) && !found.some((one) => one.id === id));
  const isGone = (product: Product | null) => !product || product.isDeleted;
  const checks = missing.map(({ id }) => readProductAnew(id).catch(nullIfMissing).then(isGone));
  const gone = await Promise.all(checks);
  return { found, deleted: missing.filter((_, index) => gone[index]) };
}
