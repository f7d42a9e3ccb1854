import { useState } from 'react';
import type { CreditNote, CreditNoteStatus } from '@/domain/suppliers/creditNote';
import { usePagedList } from '@/hooks/data/lists/usePagedList';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import type { ListPage } from '@/services/core/listPage';
import { useCreditNotes } from './useCreditNotes';

const PAGE_SIZE = 10;

/** How far the service's pages have been read, and how many notes have matched on the way. */
interface Progress {
  pagesRead: number;
  matches: number;
}

const START: Progress = { pagesRead: 0, matches: 0 };

/**
 * The notes of the credit notes screen; its `summary` is how many there are of every status. The service can't filter
 * by status, so one page of the list may take several of the service's.
 */
export function useCreditNoteList(status?: CreditNoteStatus) {
  const { tenantId, subLocationId } = useSignedIn();
  const { getAllCreditNotes } = useCreditNotes();
  /** Where each page of the list has ended. */
  const [ends] = useState(() => new Map<string, Progress>());
  return usePagedList<CreditNote, object, number>({
    source: `${tenantId} ${subLocationId} ${status}`,
    filters: {},
    fallback: 'Failed to fetch credit notes',
    async load({ page }) {
      const from = ends.get(`${status} ${page - 1}`) ?? START;
      const { end, ...answer } = await readOn(from, (next) =>
        getAllCreditNotes(undefined, next, PAGE_SIZE, status),
      );
      ends.set(`${status} ${page}`, end);
      return answer;
    },
  });
}

/** Reads pages until a page's worth of notes has matched, or there are no more. */
async function readOn(from: Progress, readPage: (page: number) => Promise<ListPage<CreditNote>>) {
  const data: CreditNote[] = [];
  for (let page = from.pagesRead + 1; ; page += 1) {
    const answer = await readPage(page);
    data.push(...answer.data);
    const isLast = page >= answer.totalPages;
    if (!isLast && data.length < PAGE_SIZE) continue;
    const end = { pagesRead: page, matches: from.matches + data.length };
    // How many match is known only at the end: until then, all may.
    return { data, total: isLast ? end.matches : answer.total, summary: answer.total, end };
  }
}
