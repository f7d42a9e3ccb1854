import { useSyncExternalStore } from 'react';
import { appState } from '@/platform/appState';
import { localDay } from '@/utils/values/dates';

const MINUTE = 60_000;

const readToday = () => localDay(new Date());

/** Looks at the clock each minute, since a phone that sleeps may miss midnight itself, and right after it. */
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

/** Today's calendar day, "YYYY-MM-DD". It moves on when the app is left open over midnight. */
export function useToday(): string {
  return useSyncExternalStore(watch, readToday, readToday);
}
