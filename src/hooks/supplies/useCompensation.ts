import { compensation } from '@/domain/suppliers/creditNote';
import type { OrderRecord } from '@/domain/supplies/supply';
import { isSupplyReturn } from '@/domain/supplies/supplyRules';
import { useLoad } from '@/hooks/data/useLoad';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { CreditNoteService } from '@/services/suppliers/creditNote.service';

/** The credit note that already compensates for returned goods, as a warning before they are replaced, too. */
export function useCompensation(record: OrderRecord) {
  const { tenantId, subLocationId } = useSignedIn();
  const { formatCurrency } = useCurrency();
  const isForCredit = isSupplyReturn(record) && record.paymentType === 'credit';

  async function ask() {
    const note = await CreditNoteService.getCreditNoteOfReturn(tenantId, subLocationId, record);
    return note ? compensation(note, formatCurrency) : undefined;
  }
  return useLoad(isForCredit ? record.id : null, ask);
}
