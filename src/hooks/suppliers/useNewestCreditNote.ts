import type { CreditNote } from '@/domain/suppliers/creditNote';
import { useNewestRecord } from '@/hooks/data/useNewestRecord';
import { toCents } from '@/utils/values/money';
import { readCreditNotes } from './useCreditNotes';

/** The newest version of the note that a sheet was opened with: an order may have used it. */
export function useNewestCreditNote(opened: CreditNote) {
  return useNewestRecord(opened, {
    read: async () => (await readCreditNotes([opened.id]))[0] ?? null,
    figures: ({ status, availableBalance }) => [status, toCents(availableBalance)],
  });
}
