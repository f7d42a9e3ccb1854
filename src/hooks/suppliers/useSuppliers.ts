import { usePlaceList } from '@/hooks/data/lists/usePlaceList';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { supplierService } from '@/services/suppliers/supplier.service';
import { useSupplierStore } from '@/stores/suppliers/useSupplierStore';

/** The suppliers of the signed-in user's main location or branch. It loads nothing by itself. */
export function useSuppliers() {
  const { tenantId, subLocationId } = useSignedIn();
  return {
    ...useSupplierStore(),
    /** Reads a supplier anew. */
    readSupplier: (supplierId: string) => supplierService.getSupplier(tenantId, subLocationId, supplierId),
  };
}

/** The list of the suppliers screen. Forms and pickers keep results of their own. */
export function useSupplierList() {
  const list = useSupplierStore((state) => state.supplierList);
  return usePlaceList(list, { pageSize: 10 });
}
