import type { Product } from '@/domain/products/product';
import { type Paging, readAllPages } from '@/services/core/listPage';
import type { Place } from '@/services/core/place';
import { classifyNetworkError } from '@/utils/failures/failures';
import { ProductService } from './product.service';

export type KnownProduct = Pick<Product, 'id' | 'name'> & Partial<Pick<Product, 'isDeleted'>>;

/**
 * The newest version of a product; null if the service doesn't know it. Where it can't be asked for by its
 * id, it is looked up in the lists.
 */
export async function readProductAnew(known: KnownProduct, place: Place): Promise<Product | null> {
  const { tenantId, subLocationId } = place;
  try {
    return await ProductService.getProductById(tenantId, known.id, subLocationId);
  } catch (failure) {
    if (classifyNetworkError(failure)) throw failure;
  }
  const find = async (readPage: (paging: Paging) => ReturnType<typeof ProductService.getProducts>) =>
    (await readAllPages(readPage)).find(({ id }) => id === known.id);
  if (known.isDeleted)
    return (
      (await find((paging) => ProductService.getDeletedProducts(tenantId, subLocationId, paging))) ?? null
    );
  const search = (searchTerm?: string) =>
    find((paging) => ProductService.getProducts(tenantId, subLocationId, paging, { searchTerm }));
  return (await search(known.name)) ?? (await search()) ?? null;
}
