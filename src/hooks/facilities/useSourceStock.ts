import { useState } from 'react';
import { type StockOf, type TransferProductOption, toTransferOption } from '@/domain/facilities/transferLine';
import { totalStock } from '@/domain/products/productStock';
import { searchProducts } from '@/hooks/products/searchProducts';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import type { Paging } from '@/services/core/listPage';
import { portionsOf } from '@/services/core/portions';
import { FacilityService } from '@/services/facilities/facility.service';
import { exact } from '@/utils/values/numbers';

const keyOf = (facilityId: string, { id }: TransferProductOption) => `${facilityId} ${id}`;

/**
 * The stock in each facility of the products in a transfer form. It is stored by facility, so that a late
 * response can't be shown for another one.
 */
export function useSourceStock() {
  const { tenantId } = useSignedIn();
  const [table, setTable] = useState<Record<string, number | undefined>>({});

  /** Never throws: without a response, the product's total stock is used. */
  async function lookUp(facilityId: string, products: readonly TransferProductOption[]) {
    for (const some of portionsOf(products)) {
      const entries = await Promise.all(
        some.map(async (product) => {
          const asked = FacilityService.getProductStock(tenantId, facilityId, product.id);
          const stock = await asked.catch(
            (failure) => void console.warn('Error fetching facility stock:', failure),
          );
          return [keyOf(facilityId, product), stock] as const;
        }),
      );
      setTable((known) => ({ ...known, ...Object.fromEntries(entries) }));
    }
  }

  async function searchTransferProducts(facilityId: string, text: string, paging: Paging) {
    const page = await searchProducts(text, paging);
    const options = page.data.map(toTransferOption);
    // Not awaited: on a slow network, these requests would delay the search results by seconds.
    lookUp(facilityId, options);
    return { ...page, data: options };
  }

  function stockAt(facilityId: string): StockOf {
    return (product) => exact(table[keyOf(facilityId, product)] ?? totalStock(product));
  }

  return { searchTransferProducts, lookUp, stockAt };
}
