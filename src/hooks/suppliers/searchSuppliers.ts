import type { Paging } from '@/services/core/listPage';
import { supplierService } from '@/services/suppliers/supplier.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';

/** Loads a page of matching suppliers without changing any screen's list. */
export const searchSuppliers = atOwnPlace(
  async (tenantId, branch, searchTerm: string, { page, limit }: Paging) => {
    const found = await supplierService.getSuppliers(tenantId, branch, page, limit, { searchTerm });
    return { data: found.suppliers, total: found.total };
  },
);
