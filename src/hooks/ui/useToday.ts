import { useSyncExternalStore } from 'react';
import { appState } from '@/platform/appState';
import { localDay } from '@/utils/values/dates';

const MINUTE = 60_000;

const readToday = () => localDay(new Date());

/** Checks the time every minute, since a sleeping phone may miss midnight, and right after midnight. */
function watch(look: () => void) {
  let timer: ReturnType<typeof setTimeout>;
  function wait() {
    const untilMidnight = new Date().setHours(24, 0, 0, 0) - Date.now();
    timer = setTimeout(
      () => {
        look();
        wait();
      },
      Math.min(MINUTE, Math.max(untilMidnight, 1)),
    );
  }
  wait();
  const stopListening = appState.onChange(look);
  return () => {
    clearTimeout(timer);
    stopListening();
  };
}

/** Today's date, "YYYY-MM-DD". It changes if the app stays open past midnight. */
export function useToday(): string {
  return useSyncExternalStore(watch, readToday, readToday);
}
