import { useSyncExternalStore } from 'react';
import { appState } from '@/platform/appState';
import { localDay, renewTimeZone } from '@/utils/values/dates';

const MINUTE = 60_000;

// Registered before any component's listener, so that these already read the new time zone.
appState.onChange((isInFront) => {
  if (isInFront) renewTimeZone();
});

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

/** Today's date, "YYYY-MM-DD". It changes if the app stays open past midnight or comes to another time zone. */
export function useToday(): string {
  return useSyncExternalStore(watch, readToday, readToday);
}
