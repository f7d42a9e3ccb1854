import type { Identifier } from '@/domain/identifier';
import type { Branch, Place } from '@/services/core/place';
import { failureText } from '@/utils/failures/failures';
import type { ListRow } from './listState';
import { type FlatFilters, type List, type ListQuery, splitQuery } from './paging';

/** The result of an action that never throws. Forms need `failure` to tell whether the outcome is unknown. */
export interface Result {
  success: boolean;
  message?: string;
  failure?: unknown;
}

export const NO_TENANT = 'Tenant ID is required';

export function resultOf(change: Promise<unknown>, message: string): Promise<Result> {
  return change.then(
    () => ({ success: true, message }),
    (failure) => ({ success: false, message: failureText(failure), failure }),
  );
}

export type FetchList<Filters> = (
  tenantId: Identifier,
  subLocationId?: Branch,
  filters?: Filters,
  append?: boolean,
) => Promise<Result>;

/** A store's action that loads one of its lists and returns the result. */
export function fetchList<Row extends ListRow, Filters extends FlatFilters>(
  list: Pick<List<Row, Filters, Place>, 'open'>,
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
