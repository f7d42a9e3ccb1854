import { useEffect, useState } from 'react';
import { loadSharedCode } from '@/platform/sharedCode';

/** The retry delay if a browser couldn't load the code, in milliseconds. */
const RETRY_DELAY = 5000;

/** Loads code that isn't needed at the app's start; undefined until then. */
export function useLoadedLater<Code>(load: () => Promise<Code>, isWanted = true): Code | undefined {
  const [code, setCode] = useState<Code>();

  useEffect(() => {
    if (!isWanted || code) return;
    let retry: ReturnType<typeof setTimeout> | undefined;
    function attempt() {
      loadSharedCode()
        .then(load)
        .then(
          (loaded) => setCode(() => loaded),
          () => {
            retry = setTimeout(attempt, RETRY_DELAY);
          },
        );
    }
    attempt();
    return () => clearTimeout(retry);
  }, [load, isWanted, code]);

  return code;
}
