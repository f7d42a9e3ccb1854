import type { Identifier } from '@/domain/identifier';
import type { CreditNoteStatus } from '@/domain/suppliers/creditNote';
import { keepRows, readAllPages } from '@/services/core/listPage';
import { stillListed } from '@/services/core/lookFirst';
import { type CreditNoteFilters, CreditNoteService } from '@/services/suppliers/creditNote.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';
import { IDS_REQUIRED, useCreditNoteStore } from '@/stores/suppliers/useCreditNoteStore';

const store = useCreditNoteStore.getState();

/** Loads these notes without changing the store, from the list, where the service always has them. */
export const readCreditNotes = atOwnPlace(async (tenantId, branch, ids: readonly string[]) => {
  const all = await readAllPages(({ page, limit }) =>
    CreditNoteService.getAllCreditNotes(tenantId, branch, undefined, page, limit),
  );
  return ids.map((wanted) => stillListed(all.find(({ id }) => id === wanted)));
});

const operations = {
  /** The service can't filter by status: the page is filtered here, but its figures include all notes. */
  getAllCreditNotes: atOwnPlace(
    async (
      tenantId,
      branch,
      supplierId?: Identifier,
      page?: number,
      limit?: number,
      status?: CreditNoteStatus,
    ) => {
      const answer = await store.getAllCreditNotes(tenantId, branch, supplierId, page, limit);
      return status ? keepRows(answer, (note) => note.status === status) : answer;
    },
  ),
  fetchAvailableCreditNotes: atOwnPlace(
    async (tenantId, branch, supplierId: Identifier, filters?: CreditNoteFilters) => {
      if (!supplierId) throw new Error(IDS_REQUIRED);
      await store.fetchAvailableCreditNotes(tenantId, supplierId, branch, filters);
    },
  ),
  getCreditNoteSummary: atOwnPlace(store.getCreditNoteSummary),
  fetchCreditNoteTransactions: atOwnPlace(
    (tenantId, branch, creditNoteId: Identifier, page?: number, limit?: number) =>
      store.fetchCreditNoteTransactions(tenantId, creditNoteId, branch, page, limit),
  ),
  updateCreditNoteStatus: atOwnPlace(
    (tenantId, branch, creditNoteId: Identifier, status: CreditNoteStatus, reason?: string) =>
      store.updateCreditNoteStatus(tenantId, creditNoteId, status, reason, branch),
  ),
  updateExpiredCreditNotes: atOwnPlace(store.updateExpiredCreditNotes),
};

/** The credit notes at the signed-in user's place. Doesn't load anything itself. */
export function useCreditNotes() {
  return { ...useCreditNoteStore(), ...operations };
}
