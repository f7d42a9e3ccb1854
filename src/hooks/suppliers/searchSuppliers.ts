import { supplierService } from '@/services/suppliers/supplier.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';

/** Finds the first twenty suppliers that match a text. No screen's list hears of it. */
export const searchSuppliers = atOwnPlace(
  async (tenantId, branch, searchTerm: string) =>
    (await supplierService.getSuppliers(tenantId, branch, 1, 20, { searchTerm })).suppliers,
);
