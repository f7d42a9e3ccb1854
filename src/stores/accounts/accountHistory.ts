import type { AccountHistoryFilters, AccountKind, AccountTransaction } from '@/domain/accounts/account';
import { AccountService } from '@/services/accounts/account.service';
import type { Place } from '@/services/core/place';
import { createPaging, type List } from '@/stores/core/paging';

/** The account and the period are part of the source, so that rows never appear under another heading. */
type HistorySource = Place & AccountHistoryFilters & { kind: AccountKind };

export type HistoryList = List<AccountTransaction, object, HistorySource>;

/** The keys are always in the same order, since sources are compared as JSON. */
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
  });
}
