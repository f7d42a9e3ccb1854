import { openDealings } from '@/domain/suppliers/openDealings';
import { useLoad } from '@/hooks/data/useLoad';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { readAllPages } from '@/services/core/listPage';
import { CreditNoteService } from '@/services/suppliers/creditNote.service';
import { supplierService } from '@/services/suppliers/supplier.service';

/** What is still open with a supplier, as a warning before the deletion. */
export function useOpenDealings(supplierId: string) {
  const { tenantId, subLocationId } = useSignedIn();
  const { formatCurrency } = useCurrency();

  async function ask() {
    const [supplies, notes] = await Promise.all([
      readAllPages(async ({ page, limit }) => {
        const { getSupplierSupplies } = supplierService;
        const answer = await getSupplierSupplies(tenantId, subLocationId, supplierId, page, limit);
        return { data: answer.supplies, total: answer.total };
      }),
      readAllPages((paging) =>
        CreditNoteService.getAvailableCreditNotes(tenantId, supplierId, subLocationId, paging),
      ),
    ]);
    return openDealings(supplies, notes, formatCurrency);
  }
  return useLoad(supplierId, ask);
}
