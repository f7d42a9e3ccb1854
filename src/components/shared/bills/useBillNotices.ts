import type { SortOrder } from '@/components/ui/list/columns';
import { type AskedList, useListNotice } from '@/hooks/data/lists/useListNotice';

interface Order {
  sortBy?: string;
  sortOrder?: SortOrder;
}

interface NoticedList extends AskedList {
  filters: Order;
  changeFilters: (order: Order) => void;
}

/** Shows a message about a sorting or period once its rows are loaded. Errors are up to the list. */
export function useBillNotices(list: NoticedList) {
  const announce = useListNotice(list);

  function onChange(sortBy: string, sortOrder: SortOrder, title: string) {
    announce(`Sorted by ${title} (${sortOrder})`);
    list.changeFilters({ sortBy, sortOrder });
  }

  return { announce, sort: { key: list.filters.sortBy, order: list.filters.sortOrder, onChange } };
}
