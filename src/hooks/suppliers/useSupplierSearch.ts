import { useSignedIn } from '@/hooks/session/useSignedIn';
import { supplierService } from '@/services/suppliers/supplier.service';

/** Finds the first twenty suppliers that match a text. No screen's list hears of it. */
export function useSupplierSearch() {
  const { tenantId, subLocationId } = useSignedIn();
  return async (searchTerm: string) =>
    (await supplierService.getSuppliers(tenantId, subLocationId, 1, 20, { searchTerm })).suppliers;
}
