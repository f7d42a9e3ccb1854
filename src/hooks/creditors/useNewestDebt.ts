import { type CreditRecord, isPendingPayment } from '@/domain/creditors/creditRecord';
import { useNewestRecord } from '@/hooks/data/useNewestRecord';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { readDebtAnew } from '@/services/creditors/newestDebt';
import { toCents } from '@/utils/values/money';

/** The debt that a payment was opened with. If a screen built the record itself, its status may differ. */
export function useNewestDebt(opened: CreditRecord) {
  const { tenantId, subLocationId } = useSignedIn();
  return useNewestRecord(opened, {
    read: () => readDebtAnew(opened, { tenantId, subLocationId }),
    figures: (debt) => [
      isPendingPayment(debt),
      toCents(isPendingPayment(debt) ? debt.totalAmount : debt.outstandingAmount),
    ],
    fallback: 'Failed to fetch creditors',
  });
}
