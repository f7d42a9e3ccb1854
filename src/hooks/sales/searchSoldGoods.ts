import type { Sale } from '@/domain/sales/sale';
import { searchProducts } from '@/hooks/products/searchProducts';
import type { Paging } from '@/services/core/listPage';
import { ifKnown } from '@/services/core/lookFirst';
import { readDeletedProducts } from '@/services/products/newestProduct';
import { atOwnPlace } from '@/stores/session/signedInPlace';

const readDeleted = atOwnPlace((tenantId, subLocationId) => readDeletedProducts({ tenantId, subLocationId }));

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
  const deleted = missing.length > 0 ? await ifKnown(readDeleted()) : null;
  return { found, deleted: missing.filter(({ id }) => deleted?.some((one) => one.id === id)) };
}
