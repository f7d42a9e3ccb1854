import type { CreditNote } from '@/domain/suppliers/creditNote';
import { useNewestRecord } from '@/hooks/data/useNewestRecord';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { CreditNoteService } from '@/services/suppliers/creditNote.service';
import { toCents } from '@/utils/values/money';

/** The credit note that a sheet was opened with, as it stands now: an order may have spent it. */
export function useCheckedNote(opened: CreditNote) {
  const { tenantId, subLocationId } = useSignedIn();
  return useNewestRecord(opened, {
    read: () => CreditNoteService.getCreditNoteById(tenantId, opened.id, subLocationId),
    figures: ({ status, availableBalance }) => [status, toCents(availableBalance)],
    fallback: 'Failed to fetch credit note',
  });
}
