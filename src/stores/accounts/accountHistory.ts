import type { AccountHistoryFilters, AccountKind, AccountTransaction } from '@/domain/accounts/account';
import { AccountService } from '@/services/accounts/account.service';
import type { Place } from '@/services/core/place';
import { createPaging, type List } from '@/stores/core/paging';

/** Account and period say whose rows a history holds, so that none ever shows under another's heading. */
type HistorySource = Place & AccountHistoryFilters & { kind: AccountKind };

export type HistoryList = List<AccountTransaction, object, HistorySource>;

/** Always in the same order, since sources are compared as text. */
export function historySource(
  kind: AccountKind,
  { tenantId, subLocationId }: Place,
  { accountId, startDate, endDate }: AccountHistoryFilters,
): HistorySource {
  return { kind, tenantId, subLocationId, accountId, startDate, endDate };
}

export function createHistory() {
  return createPaging<AccountTransaction, object, HistorySource>({
    load: ({ source: { kind, tenantId, subLocationId, ...filters }, page, limit }) =>
      AccountService.getTransactionHistory(kind, tenantId, subLocationId, filters, page, limit),
    filters: {},
    fallback: 'Failed to fetch transaction history',
  });
}
