import type { BadgeProps } from '@/components/ui/Badge';
import { type AccountTransaction, transactionKind } from '@/domain/accounts/account';
import type { Money } from '@/utils/values/money';

export const KIND_BADGES = {
  deposit: { label: 'Deposit', icon: 'arrow-down', color: '#065f46', background: '#d1fae5' },
  withdrawal: { label: 'Withdrawal', icon: 'arrow-up', color: '#dc2626', background: '#fee2e2' },
} satisfies Record<string, BadgeProps>;

/** A movement's amount with a sign and colour for its direction. */
export function signedAmount(transaction: AccountTransaction, formatCurrency: Money) {
  const { sign, isDeposit } = transactionKind(transaction);
  return {
    // Without a non-breaking space, the sign could end up alone at the end of a line.
    value: `${sign}\u00a0${formatCurrency(Math.abs(transaction.amount))}`,
    color: isDeposit ? ('success' as const) : ('danger' as const),
  };
}
