import type { Product } from '@/domain/products/product';
import { type Paging, readAllPages } from '@/services/core/listPage';
import type { Place } from '@/services/core/place';
import { classifyNetworkError } from '@/utils/failures/failures';
import { ProductService } from './product.service';

export type KnownProduct = Pick<Product, 'id' | 'name'> & Partial<Pick<Product, 'isDeleted'>>;

export const readDeletedProducts = ({ tenantId, subLocationId }: Place) =>
  readAllPages((paging) => ProductService.getDeletedProducts(tenantId, subLocationId, paging));

/**
 * The newest version of a product; null if the service doesn't know it. Where it can't be asked for by its
 * id, it is looked up in the lists.
 */
export async function readProductAnew(known: KnownProduct, place: Place): Promise<Product | null> {
  const { tenantId, subLocationId } = place;
  const isWanted = ({ id }: Product) => id === known.id;
  try {
    return await ProductService.getProductById(tenantId, known.id, subLocationId);
  } catch (failure) {
    if (classifyNetworkError(failure)) throw failure;
  }
  if (known.isDeleted) return (await readDeletedProducts(place)).find(isWanted) ?? null;
  const search = async (searchTerm?: string) => {
    const askPage = (paging: Paging) =>
      ProductService.getProducts(tenantId, subLocationId, paging, { searchTerm });
    return (await readAllPages(askPage)).find(isWanted);
  };
  return (await search(known.name)) ?? (await search()) ?? null;
}
