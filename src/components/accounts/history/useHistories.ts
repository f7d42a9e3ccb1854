import { useState } from 'react';
import type { AccountKind, AccountSummary } from '@/domain/accounts/account';
import { accountsOfKind } from '@/domain/accounts/accountChoice';
import { getDefaultDateRange } from '@/domain/accounts/accountFigures';
import { useAccountHistory } from '@/hooks/accounts/useAccounts';
import { useCurrentPeriod } from '@/hooks/ui/usePeriod';
import { type DateRange, isSameRange } from '@/utils/values/periods';

export type AccountsTab = 'summary' | 'cash' | 'debt' | 'bank' | 'card';

const KINDS = { summary: null, cash: 'cash', debt: 'debt', bank: 'bank', card: 'pos' } as const;

type ByKind<Value> = Partial<Record<AccountKind, Value>>;

/**
 * The current tab, and the account and period of each history. A history is loaded when its tab is first
 * shown, and kept afterwards.
 */
export function useHistories(summary: AccountSummary | null) {
  const [tab, setTab] = useState<AccountsTab>('summary');
  const firstRange = useCurrentPeriod(getDefaultDateRange);
  const [ranges, setRanges] = useState<ByKind<DateRange>>({});
  const [choices, setChoices] = useState<ByKind<string>>({});
  const [shown, setShown] = useState<ByKind<true>>({});

  const rangeOf = (kind: AccountKind) => ranges[kind] ?? firstRange;

  /** The selected account if it still exists, otherwise the first one. */
  function accountOf(kind: AccountKind) {
    const accounts = accountsOfKind(summary, kind);
    return accounts.find(({ id }) => id === choices[kind]) ?? accounts[0];
  }

  function filtersOf(kind: AccountKind) {
    if (!shown[kind]) return null;
    if (kind === 'cash' || kind === 'debt') return rangeOf(kind);
    const account = accountOf(kind);
    return account ? { ...rangeOf(kind), accountId: account.id } : null;
  }

  const lists = {
    cash: useAccountHistory('cash', filtersOf('cash')),
    debt: useAccountHistory('debt', filtersOf('debt')),
    bank: useAccountHistory('bank', filtersOf('bank')),
    pos: useAccountHistory('pos', filtersOf('pos')),
  };

  /** @param accountId empty for the first account; omitted to keep the selected one */
  function show(next: AccountsTab, accountId?: string) {
    const nextKind = KINDS[next];
    setTab(next);
    if (!nextKind) return;
    setShown((current) => ({ ...current, [nextKind]: true }));
    if (accountId !== undefined) setChoices((current) => ({ ...current, [nextKind]: accountId }));
  }

  const kind = KINDS[tab];
  const history = kind && {
    tab,
    kind,
    list: lists[kind],
    range: rangeOf(kind),
    account: accountOf(kind),
    /** The default period is stored as undefined, so that it follows the date. */
    setRange: (range: DateRange) =>
      setRanges((current) => ({ ...current, [kind]: isSameRange(range, firstRange) ? undefined : range })),
    choose: (accountId: string) => show(tab, accountId),
  };
  return { tab, show, history };
}

/** The history in the current tab. */
export type History = NonNullable<ReturnType<typeof useHistories>['history']>;
