import { type CreditRecord, isPendingPayment } from '@/domain/creditors/creditRecord';
import { useNewestRecord } from '@/hooks/data/useNewestRecord';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { stillListed } from '@/services/core/lookFirst';
import { readDebtAnew } from '@/services/creditors/newestDebt';
import { toCents } from '@/utils/values/money';

/** A pending payment leaves the list of debts as soon as it is confirmed or cancelled. */
const SETTLED = { status: 'no longer pending', outstandingAmount: 0 };

/** The debt that a payment was opened with. If a screen built the record itself, its status may differ. */
export function useNewestDebt(opened: CreditRecord) {
  const { tenantId, subLocationId } = useSignedIn();
  return useNewestRecord(opened, {
    async read() {
      const newest = await readDebtAnew(opened, { tenantId, subLocationId });
      return newest ?? (isPendingPayment(opened) ? { ...opened, ...SETTLED } : stillListed(newest));
    },
    figures: (debt) => [
      isPendingPayment(debt),
      toCents(isPendingPayment(debt) ? debt.totalAmount : debt.outstandingAmount),
    ],
  });
}
