import { useState } from 'react';
import { type StockOf, type TransferProductOption, toTransferOption } from '@/domain/facilities/transferLine';
import { searchProducts } from '@/hooks/products/productSearch';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import type { Paging } from '@/services/core/listPage';
import { FacilityService } from '@/services/facilities/facility.service';

const keyOf = (facilityId: string, { id }: TransferProductOption) => `${facilityId} ${id}`;

/**
 * What facilities hold of the products that a transfer form has met. Each figure is kept under its own facility, so
 * that a late answer never stands for another source.
 */
export function useSourceStock() {
  const { tenantId } = useSignedIn();
  const [table, setTable] = useState<Record<string, number | undefined>>({});

  /** Never fails: without an answer, what the product's own record says of that facility counts. */
  async function lookUp(facilityId: string, products: readonly TransferProductOption[]) {
    const entries = await Promise.all(
      products.map(async (product) => {
        const asked = FacilityService.getProductStock(tenantId, facilityId, product.id);
        const stock = await asked.catch(
          (failure) => void console.warn('Error fetching facility stock:', failure),
        );
        return [keyOf(facilityId, product), stock] as const;
      }),
    );
    setTable((known) => ({ ...known, ...Object.fromEntries(entries) }));
  }

  async function searchTransferProducts(facilityId: string, text: string, paging: Paging) {
    const { data, total } = await searchProducts(text, paging);
    const options = data.map(toTransferOption);
    // Nobody waits for it: on a slow network, so many more answers would hold the matches up for seconds.
    lookUp(facilityId, options);
    return { data: options, total };
  }

  function stockAt(facilityId: string): StockOf {
    return (product) =>
      table[keyOf(facilityId, product)] ?? product.facilityBreakdown[facilityId]?.quantity ?? 0;
  }

  return { searchTransferProducts, lookUp, stockAt };
}
