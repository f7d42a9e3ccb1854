import { useEffect, useRef } from 'react';
import type { SortOrder } from '@/components/ui/list/columns';
import { showToast } from '@/components/ui/overlay/overlays';

export interface TabSearch {
  /** What was last searched for, on either tab. */
  searchValue: string;
  onSearched: (text: string) => void;
}

interface Order {
  sortBy?: string;
  sortOrder?: SortOrder;
}

interface NoticedList {
  isCurrent: boolean;
  searchText: string;
  filters: Order;
  changeFilters: (order: Order) => void;
}

/** Says what a search, a sorting or a period has done, once the rows answer it. */
export function useListNotices(list: NoticedList, { searchValue, onSearched }: TabSearch) {
  const due = useRef('');
  useEffect(() => {
    if (!list.isCurrent) return;
    const notice = list.searchText === searchValue ? due.current : 'Search completed';
    due.current = '';
    onSearched(list.searchText);
    if (notice) showToast(notice, 'info');
  });

  function announce(notice: string) {
    due.current = notice;
  }

  function onChange(sortBy: string, sortOrder: SortOrder) {
    announce(`Sorted by ${sortBy} (${sortOrder})`);
    list.changeFilters({ sortBy, sortOrder });
  }

  return { announce, sort: { key: list.filters.sortBy, order: list.filters.sortOrder, onChange } };
}
