import type { Account, AccountKind, AccountSummary } from './account';

/**
 * How a kind of accounts was last loaded. "stale": a reload has failed, so the balances may be out of date.
 * "refused": the service doesn't show these accounts to the user.
 */
type AccountReading = 'awaited' | 'read' | 'stale' | 'refused';

export interface LoadedAccounts {
  /** As far as they are loaded. Each kind is loaded independently, and missing until then. */
  accounts: AccountSummary;
  readings: Record<AccountKind, AccountReading>;
}

export const NOTHING_LOADED: LoadedAccounts = {
  accounts: { cash: null, debt: null, banks: [], posAccounts: [] },
  readings: { cash: 'awaited', debt: 'awaited', bank: 'awaited', pos: 'awaited' },
};

/** Whether the service has told which accounts of this kind there are, if any. */
export const isLoaded = ({ readings }: Pick<LoadedAccounts, 'readings'>, kind: AccountKind) =>
  readings[kind] === 'read' || readings[kind] === 'stale';

export function withAccounts(
  { accounts, readings }: LoadedAccounts,
  kind: AccountKind,
  loaded: Account[],
): LoadedAccounts {
  const [only = null] = loaded;
  const changes = {
    cash: { cash: only },
    debt: { debt: only },
    bank: { banks: loaded },
    pos: { posAccounts: loaded },
  };
  return { accounts: { ...accounts, ...changes[kind] }, readings: { ...readings, [kind]: 'read' } };
}

/** After a load has failed. Accounts that were loaded before stay. */
export function withFailure(held: LoadedAccounts, kind: AccountKind, isRefused: boolean): LoadedAccounts {
  const missing = isRefused ? 'refused' : held.readings[kind];
  return { ...held, readings: { ...held.readings, [kind]: isLoaded(held, kind) ? 'stale' : missing } };
}
