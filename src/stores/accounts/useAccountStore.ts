/*
 * Holds the accounts of the signed-in user's place and the histories of their movements. The four
 * kinds of accounts load independently into `loadedAccounts`, and `accountSummary` is derived from
 * it by `hold` once all are there. Changes to bank accounts and card terminals go to the server
 * first and are then applied to the same data, without a reload. Each kind has its own paged
 * history, whose list `run.own` mirrors into the state. For loads, callers choose between actions
 * that leave errors in the state and ones that throw.
 */
import type {
  Account,
  AccountHistoryFilters,
  AccountInput,
  AccountKind,
  AccountSummary,
  AccountTransaction,
} from '@/domain/accounts/account';
import {
  isLoaded,
  type LoadedAccounts,
  NOTHING_LOADED,
  withAccounts,
  withFailure,
} from '@/domain/accounts/loadedAccounts';
import { AccountService } from '@/services/accounts/account.service';
import { createFeatureStore } from '@/stores/core/featureStore';
import { atOwnPlace, ownPlace } from '@/stores/session/signedInPlace';
import { isRefusal } from '@/utils/failures/failures';
import { createHistory, type HistoryList, historySource } from './accountHistory';

type FetchHistory = (
  kind: AccountKind,
  page?: number,
  limit?: number,
  filters?: AccountHistoryFilters,
) => Promise<void>;

/**
 * The template type adds one list per kind: `cashList`, `debtList`, `bankList` and `posList`.
 */
interface AccountState extends Record<`${AccountKind}List`, HistoryList> {
  /** Null until all kinds of accounts are loaded. */
  accountSummary: AccountSummary | null;
  /**
   * What is known of each kind so far, with the state of its loading. Use it where some kinds may
   * be refused or still awaited, since `accountSummary` is null then.
   */
  loadedAccounts: LoadedAccounts;
  /** The newest movements of cash. */
  recentTransactions: AccountTransaction[];
  cashHistory: AccountTransaction[];
  debtHistory: AccountTransaction[];
  /** For the bank account that was requested last. */
  bankHistory: AccountTransaction[];
  /** For the card terminal that was requested last. */
  cardHistory: AccountTransaction[];
  summaryStats: null;
  /** For the history that changed last; each list also has its own. */
  pagination: HistoryList['pagination'];
  /**
   * Applied by `fetchTransactionHistory` but not by `fetchAllTransactionHistory`, which uses just
   * the filters it is given.
   */
  currentHistoryFilters: AccountHistoryFilters;
  currentHistoryPage: number;
  currentHistoryLimit: number;

  /** Never throws: errors are in the state. */
  fetchAccountSummary(): Promise<void>;
  /** Like `fetchAccountSummary`, but throws, for screens that show the error themselves. */
  loadAccountSummary(): Promise<unknown>;

  createBankAccount(fields: AccountInput): Promise<Account>;
  createPOSAccount(fields: AccountInput): Promise<Account>;
  /**
   * The returned account carries the balance that was passed in, not one from the server.
   */
  updateBankAccount(account: Account): Promise<Account>;
  updatePOSAccount(account: Account): Promise<Account>;
  /**
   * Rejects if the server refuses, as it does for an account that still holds money. The account
   * then stays in the summary.
   */
  deleteBankAccount(accountId: string): Promise<void>;
  deletePOSAccount(accountId: string): Promise<void>;

  /** Clears one history, or all of them. The one on screen is reloaded. */
  resetTransactionHistory(kind?: AccountKind): void;

  // No screen uses these yet.
  /** Never throw: errors are only in the state. */
  fetchRecentTransactions(limit?: number): Promise<void>;
  /** Loads one page. The filters are merged into `currentHistoryFilters`. */
  fetchTransactionHistory: FetchHistory;
  /** Loads another page and appends it. Throws. */
  fetchAllTransactionHistory: FetchHistory;
  getTransactionById: typeof AccountService.getTransactionById;
  getHistoryByType(kind: AccountKind): AccountTransaction[];
  setCurrentHistoryFilters(filters: AccountHistoryFilters): void;
  setCurrentHistoryPage(page: number): void;
  setCurrentHistoryLimit(limit: number): void;
}

/**
 * `as const` keeps the literal types, which the template strings and the lookups by kind rely on.
 * A new kind needs an entry here and in `histories`, or the summary would count as complete
 * without it.
 */
const KINDS = ['cash', 'debt', 'bank', 'pos'] as const;

/** Loads all accounts of a kind, without changing the store. */
export const readAccounts = atOwnPlace((tenantId, branch, kind: AccountKind) =>
  AccountService.getAccounts(kind, tenantId, branch),
);

export const useAccountStore = createFeatureStore<AccountState>((set, get, run) => {
  const histories = {
    cash: createHistory(),
    debt: createHistory(),
    bank: createHistory(),
    pos: createHistory(),
  };

  // Every later change of the two fields goes through here, so they can't contradict each other.
  // If cash, debt and bank are loaded but `pos` isn't, the summary is null; once `pos` arrives, it
  // becomes the held accounts.
  function hold(loadedAccounts: LoadedAccounts) {
    const isComplete = KINDS.every((kind) => isLoaded(loadedAccounts, kind));
    set({ loadedAccounts, accountSummary: isComplete ? loadedAccounts.accounts : null });
  }

  // One load per kind, each with a slot of its own, so that they run side by side and fail
  // separately.
  const loads = KINDS.map((kind) => ({
    slot: `${kind} accounts`,
    request: () => readAccounts(kind),
    // The held accounts are read when the response arrives, not when the request starts. Otherwise
    // the last of the parallel loads would overwrite what the others had stored.
    receive: (accounts: Account[]) => hold(withAccounts(get().loadedAccounts, kind, accounts)),
    // A failed kind is recorded too. `isRefusal` separates a kind that the user may not see (a
    // 403, for instance) from one that may still come, such as after a lost connection.
    giveUp: (reason: unknown) => hold(withFailure(get().loadedAccounts, kind, isRefusal(reason))),
  }));

  /** Changes to bank accounts or card terminals. The summary shows them at once. */
  function changesOf(field: 'banks' | 'posAccounts', kind: 'Bank' | 'POS') {
    // Replaces one list and leaves the other kinds and all readings as they are. It starts from
    // the accounts held at the time of the call, so a reload that finished during the request
    // isn't undone.
    const changeHeld = (change: (accounts: Account[]) => Account[]) => {
      const { accounts, readings } = get().loadedAccounts;
      hold({ accounts: { ...accounts, [field]: change(accounts[field]) }, readings });
    };
    // `atOwnPlace` supplies the tenant and the branch, so callers pass just the fields. The
    // method's name is put together from `kind`: `Bank` calls `createBankAccount`.
    const create = atOwnPlace((tenantId, branch, fields: AccountInput) =>
      AccountService[`create${kind}Account`](tenantId, fields, branch),
    );
    const update = atOwnPlace((tenantId, branch, accountId: string, fields: AccountInput) =>
      AccountService[`update${kind}Account`](tenantId, accountId, fields, branch),
    );
    const remove = atOwnPlace((tenantId, branch, accountId: string) =>
      AccountService[`delete${kind}Account`](tenantId, accountId, branch),
    );
    return {
      create: (fields: AccountInput) =>
        run.change({
          request: () => create(fields),
          // Without an id nothing could be booked on it. A reload may have added it already.
          receive: (account) =>
            changeHeld((held) =>
              !account.id || held.some(({ id }) => id === account.id) ? held : [...held, account],
            ),
        }),
      async update({ id, name, accountNumber, description, balance }: Account) {
        // Only the fields that a user can edit are sent. The balance changes through payments
        // alone.
        const fields = { name, accountNumber, description };
        const account = await run.change({
          request: () => update(id, fields),
          // Patches the three fields into the held account rather than replacing it with the one
          // passed in, whose balance may be older than the held one.
          receive: () =>
            changeHeld((held) => held.map((one) => (one.id === id ? { ...one, ...fields } : one))),
        });
        // The balance comes from the argument, so the caller gets a complete account whatever the
        // response says about it.
        return { ...account, balance };
      },
      remove: (accountId: string) =>
        run.change({
          request: () => remove(accountId),
          // Filtering by id does nothing if a reload has already dropped the account.
          receive: () => changeHeld((held) => held.filter(({ id }) => id !== accountId)),
        }),
    };
  }
  const banks = changesOf('banks', 'Bank');
  const terminals = changesOf('posAccounts', 'POS');

  return {
    accountSummary: null,
    loadedAccounts: NOTHING_LOADED,
    recentTransactions: [],
    ...run.own(histories.cash, (list) => ({
      cashList: list,
      cashHistory: list.rows,
      pagination: list.pagination,
    })),
    ...run.own(histories.debt, (list) => ({
      debtList: list,
      debtHistory: list.rows,
      pagination: list.pagination,
    })),
    ...run.own(histories.bank, (list) => ({
      bankList: list,
      bankHistory: list.rows,
      pagination: list.pagination,
    })),
    ...run.own(histories.pos, (list) => ({
      posList: list,
      cardHistory: list.rows,
      pagination: list.pagination,
    })),
    summaryStats: null,
    currentHistoryFilters: {},
    currentHistoryPage: 1,
    currentHistoryLimit: 10,

    async fetchAccountSummary() {
      // `run.load` leaves errors in the state, so this resolves even if some kinds fail, and the
      // others are still stored.
      await Promise.all(loads.map(run.load));
    },
    // `Promise.all` rejects with the first error, but the other loads aren't cancelled: what they
    // bring is still received.
    loadAccountSummary: () => Promise.all(loads.map(run.fetch)),
    // Asks for the first page of cash movements with no account or period; the stored history
    // filters don't apply. The rows go to `recentTransactions` and leave `cashHistory` and
    // `pagination` unchanged.
    fetchRecentTransactions: (limit = 5) =>
      run.load({
        slot: 'recent',
        request() {
          const { tenantId, subLocationId } = ownPlace();
          return AccountService.getTransactionHistory('cash', tenantId, subLocationId, {}, 1, limit);
        },
        receive: ({ data }) => set({ recentTransactions: data }),
      }),
    async fetchTransactionHistory(kind, page = 1, limit = 10, filters = {}) {
      // Filters given here win over the stored ones: with a stored account 3, `{ accountId: 5 }`
      // asks for 5 and keeps the stored period. The merged filters serve this request and aren't
      // written back.
      const merged = { ...get().currentHistoryFilters, ...filters };
      await histories[kind].open(historySource(kind, ownPlace(), merged), { page, limit });
    },
    async fetchAllTransactionHistory(kind, page = 1, limit = 10, filters = {}) {
      const source = historySource(kind, ownPlace(), filters);
      // Page 1 replaces the rows and later pages are added to them, so pages must be requested in
      // order. With a limit of 1, loading page 1 and then page 2 leaves two rows.
      await histories[kind].fetch(source, { page, limit, append: page > 1 });
    },
    getTransactionById: AccountService.getTransactionById,

    createBankAccount: banks.create,
    createPOSAccount: terminals.create,
    updateBankAccount: banks.update,
    updatePOSAccount: terminals.update,
    deleteBankAccount: banks.remove,
    deletePOSAccount: terminals.remove,

    // Asks the history itself, which spares a mapping from kind to field: the rows of `pos` are
    // stored as `cardHistory`.
    getHistoryByType: (kind) => histories[kind].current().rows,
    resetTransactionHistory(kind) {
      for (const history of kind ? [histories[kind]] : Object.values(histories)) history.reset();
    },
    // Merges, so a filter stays until it is overwritten. To drop a start date, pass `{ startDate:
    // undefined }`; an empty object changes nothing. This loads nothing by itself.
    setCurrentHistoryFilters: (filters) =>
      set({ currentHistoryFilters: { ...get().currentHistoryFilters, ...filters } }),
    setCurrentHistoryPage: (currentHistoryPage) => set({ currentHistoryPage }),
    setCurrentHistoryLimit: (currentHistoryLimit) => set({ currentHistoryLimit }),
  };
});
