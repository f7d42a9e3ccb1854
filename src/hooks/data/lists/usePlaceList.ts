import { useSignedIn } from '@/hooks/session/useSignedIn';
import type { Place } from '@/services/core/place';
import type { ListRow } from '@/stores/core/listState';
import type { List } from '@/stores/core/paging';
import { type ListOptions, useList } from './useList';

/** `useList` for a store's list at the signed-in user's place. */
export function usePlaceList<Row extends ListRow, Filters, Summary>(
  list: List<Row, Filters, Place, Summary>,
  options?: ListOptions<NoInfer<Filters>>,
) {
  const { tenantId, subLocationId } = useSignedIn();
  return useList(list, { tenantId, subLocationId }, options);
}
