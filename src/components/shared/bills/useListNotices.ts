import { useEffect, useRef } from 'react';
import type { SortOrder } from '@/components/ui/list/columns';
import { showToast, type ToastType } from '@/components/ui/overlay/overlays';

export interface LastSearch {
  /** What was last searched for. A screen with tabs keeps it for all of them. */
  searchValue: string;
  onSearched: (text: string) => void;
}

interface Order {
  sortBy?: string;
  sortOrder?: SortOrder;
}

interface NoticedList {
  isCurrent: boolean;
  isLoading: boolean;
  failure: unknown;
  searchText: string;
  filters: Order;
  changeFilters: (order: Order) => void;
}

/** Says what a search, a sorting or a period has done, once the rows answer it. A failure is the list's to tell. */
export function useListNotices(list: NoticedList, { searchValue, onSearched }: LastSearch) {
  const due = useRef<[message: string, type: ToastType] | null>(null);
  useEffect(() => {
    if (list.isLoading) return;
    if (list.failure) due.current = null;
    if (!list.isCurrent) return;
    if (list.searchText !== searchValue) showToast('Search completed', 'info');
    else if (due.current) showToast(...due.current);
    due.current = null;
    onSearched(list.searchText);
  });

  function announce(message: string, type: ToastType = 'info') {
    due.current = [message, type];
  }

  function onChange(sortBy: string, sortOrder: SortOrder) {
    announce(`Sorted by ${sortBy} (${sortOrder})`);
    list.changeFilters({ sortBy, sortOrder });
  }

  return { announce, sort: { key: list.filters.sortBy, order: list.filters.sortOrder, onChange } };
}
