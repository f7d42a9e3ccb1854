import { useSignedIn } from '@/hooks/session/useSignedIn';
import { ProductService } from '@/services/products/product.service';

/** Finds the first products, by name, that match a text. No screen's list hears of it. */
export function useProductSearch(limit = 20) {
  const { tenantId, subLocationId } = useSignedIn();
  return async (searchTerm: string) => {
    const first = { page: 1, limit, sortBy: 'name', sortOrder: 'asc' } as const;
    return (await ProductService.getProducts(tenantId, subLocationId, first, { searchTerm })).data;
  };
}

/** Finds the one product with a barcode; null when there is none. */
export function useBarcodeSearch() {
  const { tenantId, subLocationId } = useSignedIn();
  return (barcode: string) => ProductService.getProductByBarcode(tenantId, barcode, subLocationId);
}
