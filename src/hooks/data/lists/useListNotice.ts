import { useEffect, useRef } from 'react';
import { showToast, type ToastType } from '@/stores/core/overlays';

export interface AskedList {
  isCurrent: boolean;
  isLoading: boolean;
  failure: unknown;
}

/** Answers how to announce what a list is about to be asked: it is said once the rows are there, and never on a failure. */
export function useListNotice(list: AskedList) {
  const due = useRef<[message: string, type: ToastType] | null>(null);
  useEffect(() => {
    if (list.isLoading || !(list.isCurrent || list.failure)) return;
    if (due.current && !list.failure) showToast(...due.current);
    due.current = null;
  });
  return (message: string, type: ToastType = 'info') => {
    due.current = [message, type];
  };
}
