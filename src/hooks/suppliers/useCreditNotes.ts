import type { Identifier } from '@/domain/identifier';
import type { CreditNoteStatus } from '@/domain/suppliers/creditNote';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import type { Branch } from '@/services/core/place';
import type { CreditNoteFilters } from '@/services/suppliers/creditNote.service';
import { IDS_REQUIRED, useCreditNoteStore } from '@/stores/suppliers/useCreditNoteStore';

/** The credit notes of the signed-in user's main location or branch. It loads nothing by itself. */
export function useCreditNotes() {
  const { tenantId, subLocationId } = useSignedIn();
  const store = useCreditNoteStore();
  const operations = operationsAt(tenantId, subLocationId);
  return { ...store, ...operations };
}

function operationsAt(tenantId: Identifier, branch: Branch) {
  const store = useCreditNoteStore.getState();
  return {
    /** The service knows no status filter: with one, the page is thinned out and its figures stay those of all notes. */
    async getAllCreditNotes(supplierId?: Identifier, page = 1, limit = 10, status?: CreditNoteStatus) {
      const answer = await store.getAllCreditNotes(tenantId, branch, supplierId, page, limit);
      return status ? { ...answer, data: answer.data.filter((note) => note.status === status) } : answer;
    },
    async fetchAvailableCreditNotes(supplierId: Identifier, filters?: CreditNoteFilters) {
      if (!supplierId) throw new Error(IDS_REQUIRED);
      await store.fetchAvailableCreditNotes(tenantId, supplierId, branch, filters);
    },
    getCreditNoteSummary: (supplierId?: Identifier) =>
      store.getCreditNoteSummary(tenantId, branch, supplierId),
    fetchCreditNoteTransactions: (creditNoteId: Identifier, page = 1, limit = 10) =>
      store.fetchCreditNoteTransactions(tenantId, creditNoteId, branch, page, limit),
    updateCreditNoteStatus: (creditNoteId: Identifier, status: CreditNoteStatus, reason?: string) =>
      store.updateCreditNoteStatus(tenantId, creditNoteId, status, reason, branch),
    updateExpiredCreditNotes: () => store.updateExpiredCreditNotes(tenantId, branch),
  };
}
