import { whyNotResupplied } from '@/domain/suppliers/creditNote';
import type { OrderRecord } from '@/domain/supplies/supply';
import { isSupplyReturn } from '@/domain/supplies/supplyRules';
import { useObstacle } from '@/hooks/data/useObstacle';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { CreditNoteService } from '@/services/suppliers/creditNote.service';

/** Whether returned goods can be replaced. If there is a credit note, they would be compensated twice. */
export function useResupply(record: OrderRecord) {
  const { tenantId, subLocationId } = useSignedIn();
  const { formatCurrency } = useCurrency();
  const isForCredit = isSupplyReturn(record) && record.paymentType === 'credit';

  async function ask() {
    const note = await CreditNoteService.getCreditNoteOfReturn(tenantId, subLocationId, record);
    return note ? whyNotResupplied(note, formatCurrency) : undefined;
  }
  return useObstacle(isForCredit ? record.id : null, ask, 'Failed to fetch credit notes');
}
