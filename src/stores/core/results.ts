import type { Identifier } from '@/domain/identifier';
import type { Branch, Place } from '@/services/core/place';
import { failureText } from '@/utils/failures/failures';
import type { ListRow } from './listState';
import { type FlatFilters, type ListQuery, type Paging, splitQuery } from './paging';

/** What an action answers that never fails. A task throws `failure` on, so that a lost answer is asked about. */
export interface Result {
  success: boolean;
  message?: string;
  failure?: unknown;
}

export const NO_TENANT = 'Tenant ID is required';

export function resultOf(change: Promise<unknown>, message: string, fallback: string): Promise<Result> {
  return change.then(
    () => ({ success: true, message }),
    (failure) => ({ success: false, message: failureText(failure, fallback), failure }),
  );
}

export type FetchList<Filters> = (
  tenantId: Identifier,
  subLocationId?: Branch,
  filters?: Filters,
  append?: boolean,
) => Promise<Result>;

/** A store's action that opens one of its lists and answers how that went. */
export function fetchList<Row extends ListRow, Filters extends FlatFilters>(
  list: Paging<Row, Filters, Place>,
  set: (status: { error: string }) => void,
): FetchList<Filters> {
  return async (tenantId, subLocationId = null, filters = undefined, append = false) => {
    if (!tenantId) {
      set({ error: NO_TENANT });
      return { success: false, message: NO_TENANT };
    }
    const failure = await list.open(
      { tenantId, subLocationId },
      { ...(filters && (splitQuery(filters) as ListQuery<Filters>)), append },
    );
    if (!failure) return { success: true };
    return { success: false, message: failure.networkError ? 'network_error' : failure.message };
  };
}
