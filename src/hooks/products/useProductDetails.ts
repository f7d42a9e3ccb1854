import { useEffect } from 'react';
import type { Product } from '@/domain/products/product';
import { useLoad } from '@/hooks/data/useLoad';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { holdChanges } from '@/services/core/underWay';
import { ProductService } from '@/services/products/product.service';
import { readProductAnew } from './useProducts';

/**
 * A product as it is now, and what its details show besides. Both lists belong to this very product at all times.
 *
 * @param onRead hears the product whenever it has been read
 */
export function useProductDetails(opened: Product, onRead?: (newest: Product) => void) {
  const { tenantId, subLocationId } = useSignedIn();
  // The whole record is part of the question: when it has changed, its stock or its prices may have, too.
  const question = opened.id ? JSON.stringify([tenantId, subLocationId, opened]) : null;

  const stock = useQuietLoad(
    question,
    () => ProductService.getProductFacilityDetails(tenantId, opened.id, subLocationId),
    'No facility details found for product',
  );
  const prices = useQuietLoad(
    question,
    () => ProductService.getPriceHistory(tenantId, opened.id, subLocationId),
    'No price history found for product',
  );
  // The list behind may be older than a colleague's sale, and its total would contradict the facilities' stock.
  async function readNewest() {
    const isUnchanged = holdChanges();
    const newest = await readProductAnew(opened.id);
    // Late on a slow network, it would take the place of what its user has saved meanwhile.
    if (isUnchanged()) onRead?.(newest);
    return newest;
  }
  const newest = useQuietLoad(question, readNewest, 'The product could not be read anew');
  const product = newest.data ?? opened;
  return {
    product,
    facilities: stock.data ?? Object.values(product.facilityBreakdown),
    areFacilitiesLoading: stock.isLoading,
    priceHistory: prices.data ?? [],
    isHistoryLoading: prices.isLoading,
  };
}

/** The record is worth showing without these answers, so a failure is only noted in the log. */
function useQuietLoad<Answer>(question: string | null, ask: () => Promise<Answer>, note: string) {
  const load = useLoad(question, ask, note);
  const reason = load.failure?.message;
  useEffect(() => {
    if (reason) console.warn(note, reason);
  }, [note, reason]);
  return load;
}
