import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { localDay } from '@/utils/values/dates';

/** Today's calendar day, "YYYY-MM-DD". It moves on when the app is left open over midnight. */
export function useToday(): string {
  const [today, setToday] = useState(() => localDay(new Date()));
  useEffect(() => {
    const look = () => setToday(localDay(new Date()));
    const timer = setInterval(look, 60_000);
    const subscription = AppState.addEventListener('change', look);
    return () => {
      clearInterval(timer);
      subscription.remove();
    };
  }, []);
  return today;
}
