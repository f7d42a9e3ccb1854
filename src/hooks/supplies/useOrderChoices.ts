import type { CreditNote } from '@/domain/suppliers/creditNote';
import type { Supplier } from '@/domain/suppliers/supplier';
import { useLoad } from '@/hooks/data/useLoad';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { type Paging, readAllPages } from '@/services/core/listPage';
import { CreditNoteService } from '@/services/suppliers/creditNote.service';
import { supplierService } from '@/services/suppliers/supplier.service';

// The options in the order form, without changing other screens' lists.

export function useAllSuppliers() {
  const { tenantId, subLocationId } = useSignedIn();
  const readPage = async ({ page, limit }: Paging) => {
    const { suppliers, total } = await supplierService.getSuppliers(tenantId, subLocationId, page, limit);
    return { data: suppliers, total };
  };
  return useLoad<Supplier[]>(JSON.stringify([tenantId, subLocationId]), ({ isWanted, show }) =>
    readAllPages(readPage, { isWanted, onRows: show }),
  );
}

/** The credit notes that can be used with a supplier. */
export function useAvailableNotes(supplierId: string) {
  const { tenantId, subLocationId } = useSignedIn();
  const readPage = (paging: Paging) =>
    CreditNoteService.getAvailableCreditNotes(tenantId, supplierId, subLocationId, paging);
  return useLoad<CreditNote[]>(supplierId, ({ isWanted }) => readAllPages(readPage, { isWanted }));
}
