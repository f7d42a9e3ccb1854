import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import type { AccountSummary, AccountTransaction } from '@/domain/accounts/account';
import { accountsOfKind } from '@/domain/accounts/accountChoice';
import type { useHistories } from './useHistories';

type Link = Partial<Record<'tab' | 'transactionId' | 'accountNumber' | 'openDetails', string>>;

/**
 * Follows a link to a transaction: shows its tab and account, and opens it once its row is loaded.
 *
 * @param open undefined while something else is open
 */
export function useLinkedTransaction(
  summary: AccountSummary | null,
  { show, history }: ReturnType<typeof useHistories>,
  open: ((transaction: AccountTransaction) => void) | null,
) {
  const router = useRouter();
  const { tab, transactionId, accountNumber, openDetails } = useLocalSearchParams<Link>();
  const [pendingId, setPendingId] = useState<string>();
  const target = tab === 'cash' || tab === 'debt' || tab === 'bank' ? tab : 'card';
  const canFollow = target === 'cash' || target === 'debt' || summary !== null;
  const isDue = Boolean(tab && transactionId) && openDetails === 'true' && canFollow;

  const follow = useEffectEvent(() => {
    const accounts = accountsOfKind(summary, target === 'card' ? 'pos' : target);
    const named = accounts.find((one) => one.accountNumber === accountNumber || one.id === accountNumber);
    show(target, named?.id ?? '');
    setPendingId(transactionId);
    // The same link may be opened again.
    router.setParams({
      tab: undefined,
      transactionId: undefined,
      accountNumber: undefined,
      openDetails: undefined,
    });
  });
  useEffect(() => {
    if (isDue) follow();
  }, [isDue]);

  const found = open && history?.list.rows.find(({ id }) => id === pendingId);
  const openFound = useEffectEvent((transaction: AccountTransaction) => open?.(transaction));
  useEffect(() => {
    if (!found) return;
    setPendingId(undefined);
    openFound(found);
  }, [found]);
}
