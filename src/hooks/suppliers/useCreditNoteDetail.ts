import { useEffect, useEffectEvent, useState } from 'react';
import type { CreditNote } from '@/domain/suppliers/creditNote';
import { usePagedList } from '@/hooks/data/lists/usePagedList';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import type { ReadOptions } from '@/services/core/listPage';
import { CreditNoteService } from '@/services/suppliers/creditNote.service';
import { useNewestCreditNote } from './useNewestCreditNote';

/** The current state of an opened credit note, and its history, which isn't loaded until it is shown. */
export function useCreditNoteDetail(opened: CreditNote, isHistoryShown: boolean) {
  const { tenantId, subLocationId } = useSignedIn();
  const [changed, setChanged] = useState<CreditNote | null>(null);
  const { record: checked } = useNewestCreditNote(opened);

  const history = usePagedList({
    source: opened.id,
    load: ({ page, limit }) =>
      CreditNoteService.getCreditNoteTransactions(tenantId, opened.id, subLocationId, page, limit),
    filters: {},
    isNumbered: true,
    autoFetch: false,
  });
  const loadHistory = useEffectEvent(() => history.open({ page: history.page }));
  useEffect(() => {
    if (isHistoryShown) loadHistory();
  }, [isHistoryShown]);

  return {
    note: changed ?? checked,
    history: {
      ...history,
      /** Loads it even if it isn't shown yet. */
      async readAll(options?: ReadOptions) {
        if (!history.answered) await history.open();
        return history.readAll(options);
      },
    },
    showChanged(note: CreditNote) {
      setChanged(note);
      history.open();
    },
  };
}
