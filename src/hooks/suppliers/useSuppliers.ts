import { usePlaceList } from '@/hooks/data/lists/usePlaceList';
import { supplierService } from '@/services/suppliers/supplier.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';
import { useSupplierStore } from '@/stores/suppliers/useSupplierStore';

export const readSupplier = atOwnPlace(supplierService.getSupplier);

/** The suppliers at the signed-in user's place. Doesn't load anything itself. */
export function useSuppliers() {
  return { ...useSupplierStore(), readSupplier };
}

/** Only for the suppliers screen. Forms and pickers have their own results. */
export function useSupplierList() {
  const list = useSupplierStore((state) => state.supplierList);
  return usePlaceList(list, { pageSize: 10 });
}
