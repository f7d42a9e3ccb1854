import type { CreditNote, CreditNoteStatus } from '@/domain/suppliers/creditNote';
import { usePagedList } from '@/hooks/data/lists/usePagedList';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { type Paging, readAllPages } from '@/services/core/listPage';
import { useCreditNotes } from './useCreditNotes';

/**
 * The list of the credit notes screen; `summary` is the number of notes of any status. The service can't
 * filter by status, so a filter loads all notes.
 */
export function useCreditNoteList(status?: CreditNoteStatus) {
  const { tenantId, subLocationId } = useSignedIn();
  const { getAllCreditNotes } = useCreditNotes();
  const readPage = ({ page, limit }: Paging) => getAllCreditNotes(undefined, page, limit);
  const list = usePagedList<CreditNote, object, number>({
    source: `${tenantId} ${subLocationId} ${status}`,
    filters: {},
    async load(paging) {
      if (!status) {
        const page = await readPage(paging);
        return { ...page, summary: page.total };
      }
      const all = await readAllPages(readPage);
      const data = all.filter((note) => note.status === status);
      return { data, total: data.length, summary: all.length };
    },
  });
  return { ...list, narrowedBy: { status } };
}
