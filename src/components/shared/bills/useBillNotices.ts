import { useEffect } from 'react';
import type { SortOrder } from '@/components/ui/list/columns';
import { type AskedList, useListNotice } from '@/hooks/data/lists/useListNotice';
import { showSilentToast } from '@/stores/core/overlays';

export interface LastSearch {
  /** The last search text. Screens with tabs share it between them. */
  searchValue: string;
  onSearched: (text: string) => void;
}

interface Order {
  sortBy?: string;
  sortOrder?: SortOrder;
}

interface NoticedList extends AskedList {
  searchText: string;
  filters: Order;
  changeFilters: (order: Order) => void;
}

/** Shows a message about a search, sorting or period once its rows are loaded. Errors are up to the list. */
export function useBillNotices(list: NoticedList, { searchValue, onSearched }: LastSearch) {
  const announce = useListNotice(list);
  useEffect(() => {
    if (!list.isCurrent || list.searchText === searchValue) return;
    onSearched(list.searchText);
    showSilentToast('Search completed', 'info');
  });

  function onChange(sortBy: string, sortOrder: SortOrder) {
    announce(`Sorted by ${sortBy} (${sortOrder})`);
    list.changeFilters({ sortBy, sortOrder });
  }

  return { announce, sort: { key: list.filters.sortBy, order: list.filters.sortOrder, onChange } };
}
