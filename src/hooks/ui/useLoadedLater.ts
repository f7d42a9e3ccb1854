import { useEffect, useState } from 'react';
import { loadSharedCode } from '@/platform/sharedCode';

/** When a browser that couldn't fetch the code tries again, in milliseconds. */
const RETRY_DELAY = 5000;

/** Code that the app's start does without. It is undefined until it has come. */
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
