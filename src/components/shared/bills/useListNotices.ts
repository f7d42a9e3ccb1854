import { useEffect } from 'react';
import type { SortOrder } from '@/components/ui/list/columns';
import { type AskedList, useListNotice } from '@/hooks/data/lists/useListNotice';
import { showSilentToast } from '@/stores/core/overlays';

export interface LastSearch {
  /** What was last searched for. A screen with tabs keeps it for all of them. */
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

/** Says what a search, a sorting or a period has done, once the rows answer it. A failure is the list's to tell. */
export function useListNotices(list: NoticedList, { searchValue, onSearched }: LastSearch) {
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
