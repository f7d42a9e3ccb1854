import { isPayment, type LiabilityTransaction } from '@/domain/liabilities/liabilityHistory';
import type { Money } from '@/utils/values/money';

const PAYMENT = { label: 'Payment', color: '#10b981', icon: 'arrow-down' } as const;
const ADJUSTMENT = { label: 'Adjustment', color: '#f59e0b', icon: 'refresh' } as const;

export const kindBadge = (entry: LiabilityTransaction) => (isPayment(entry) ? PAYMENT : ADJUSTMENT);

/** The amount with a sign and colour for its type. */
export function signedAmount(entry: LiabilityTransaction, money: Money) {
  return isPayment(entry)
    ? ({ value: `-${money(entry.amount)}`, color: 'danger' } as const)
    : ({ value: `+${money(entry.amount)}`, color: 'success' } as const);
}
