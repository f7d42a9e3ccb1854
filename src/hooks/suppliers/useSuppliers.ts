import { usePlaceList } from '@/hooks/data/lists/usePlaceList';
import type { Paging } from '@/services/core/listPage';
import { supplierService } from '@/services/suppliers/supplier.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';
import { useSupplierStore } from '@/stores/suppliers/useSupplierStore';

export const loadSupplier = atOwnPlace(supplierService.getSupplier);

/** Loads a page of matching suppliers without changing the list. */
export const searchSuppliers = atOwnPlace(
  async (tenantId, branch, searchTerm: string, { page, limit }: Paging) => {
    const found = await supplierService.getSuppliers(tenantId, branch, page, limit, { searchTerm });
    return { data: found.suppliers, total: found.total };
  },
);

/** The suppliers at the signed-in user's place. Doesn't load anything itself. */
export function useSuppliers() {
  return { ...useSupplierStore(), loadSupplier };
}

/** Only for the suppliers screen. Forms and pickers have their own results. */
export function useSupplierList() {
  const list = useSupplierStore((state) => state.supplierList);
  return usePlaceList(list, { pageSize: 10 });
}
