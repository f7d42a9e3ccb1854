import { useEffect, useRef } from 'react';
import { showToast, type ToastType } from '@/stores/ui/overlays';

export interface AskedList {
  isCurrent: boolean;
  isLoading: boolean;
  failure: unknown;
}

/** Returns a function to announce the next result, once the rows are loaded. Errors discard the message. */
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
