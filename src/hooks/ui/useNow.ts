import { useEffect, useState } from 'react';

const PERIOD = 30_000;

/** The time, updated every 30 seconds, for ages such as "5m ago". */
export function useNow(): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), PERIOD);
    return () => clearInterval(timer);
  }, []);
  return now;
}
