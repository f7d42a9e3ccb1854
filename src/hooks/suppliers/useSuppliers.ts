import { usePlaceList } from '@/hooks/data/lists/usePlaceList';
import { supplierService } from '@/services/suppliers/supplier.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';
import { useSupplierStore } from '@/stores/suppliers/useSupplierStore';

/** Reads a supplier anew. */
export const readSupplier = atOwnPlace(supplierService.getSupplier);

/** The suppliers of the signed-in user's main location or branch. It loads nothing by itself. */
export function useSuppliers() {
  return { ...useSupplierStore(), readSupplier };
}

/** The list of the suppliers screen. Forms and pickers keep results of their own. */
export function useSupplierList() {
  const list = useSupplierStore((state) => state.supplierList);
  return usePlaceList(list, { pageSize: 10 });
}
