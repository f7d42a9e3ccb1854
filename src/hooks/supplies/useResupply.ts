import { whyNotResupplied } from '@/domain/suppliers/creditNote';
import type { OrderRecord } from '@/domain/supplies/supply';
import { isSupplyReturn } from '@/domain/supplies/supplyRules';
import { useLoad } from '@/hooks/data/useLoad';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { forChange } from '@/services/core/oneRecord';
import { CreditNoteService } from '@/services/suppliers/creditNote.service';
import { ServiceError } from '@/utils/failures/failures';

/** Whether the goods of a return can be replaced, which its credit note may rule out: they would be made good twice. */
export function useResupply(record: OrderRecord) {
  const { tenantId, subLocationId } = useSignedIn();
  const { formatCurrency } = useCurrency();
  const isForCredit = isSupplyReturn(record) && record.paymentType === 'credit';

  async function ask() {
    const note = await CreditNoteService.getCreditNoteOfReturn(tenantId, subLocationId, record);
    return { obstacle: note ? whyNotResupplied(note, formatCurrency) : undefined };
  }
  const { data, failure, reload } = useLoad(
    isForCredit ? record.id : null,
    ask,
    'Failed to fetch credit notes',
  );
  return {
    isPossible: !isForCredit || (data !== undefined && !data.obstacle && !failure),
    obstacle: data?.obstacle,
    failure,
    reload,
    /** Comes before the goods are booked, and fails when the note has been opened or used since. */
    async look() {
      if (!isForCredit) return;
      const { obstacle } = await forChange(ask());
      if (obstacle) throw new ServiceError(obstacle, 'unknown', undefined, 'refused');
    },
  };
}
