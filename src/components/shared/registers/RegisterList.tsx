import type { PagedListProps } from '@/components/ui/list/listProps';
import { PagedList } from '@/components/ui/list/PagedList';
import type { PagedListState } from '@/hooks/data/lists/useList';
import { useListNotice } from '@/hooks/data/lists/useListNotice';
import { capitalize } from '@/utils/values/texts';

interface Entry {
  id: string;
  name: string;
}

type Passed = 'noun' | 'head' | 'empty' | 'card' | 'cardsPerRow' | 'actions' | 'hasActionLabels';

/** The list of assets or liabilities, as cards. */
export function RegisterList<Row extends Entry>({
  list,
  ...props
}: Pick<PagedListProps<Row>, Passed> & { list: PagedListState<Row> }) {
  const announce = useListNotice(list);
  function refresh() {
    announce(`${capitalize(props.noun)} refreshed`, 'success');
    return list.refresh();
  }
  return (
    <PagedList
      list={{ ...list, refresh }}
      nameOf={({ name }) => name}
      summary={list.hasMore ? `Scroll for more (${list.rows.length} of ${list.total})` : undefined}
      texts={{ loadingMore: `Loading more ${props.noun}...`, end: `All ${list.total} ${props.noun} loaded` }}
      {...props}
    />
  );
}
