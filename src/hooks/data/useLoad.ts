import { useCallback, useEffect, useRef, useState } from 'react';
import { createAsker } from '@/services/core/underWay';
import { type LoadFailure, toLoadFailure } from '@/utils/failures/loadFailure';
import { useReconnect } from './useReconnect';
import { useRefocus } from './useRefocus';

/** For loads with many requests. */
export interface Course<Answer> {
  /** False when the screen has lost focus, or has requested something else. */
  isWanted: () => boolean;
  /** Shows a partial result if there is nothing better. */
  show: (part: Answer) => void;
}

interface Outcome<Answer> {
  queryKey: string;
  data?: Answer;
  /** More is still loading. */
  isPart?: boolean;
  failure: LoadFailure | null;
}

/**
 * Loads a screen's data, and reloads it when the query key changes or the screen is focused again. Data is
 * only shown for its own query key: late responses are dropped, and a new one starts without data. If a
 * reload fails, the former data stays.
 *
 * @param queryKey identifies everything that the data depends on; with null, nothing is loaded yet
 */
export function useLoad<Answer>(queryKey: string | null, ask: (course: Course<Answer>) => Promise<Answer>) {
  const [outcome, setOutcome] = useState<Outcome<Answer> | null>(null);
  const [isLoading, setIsLoading] = useState(queryKey !== null);
  const isAway = useRef(false);
  const [asker] = useState(createAsker);
  const latestAsk = useRef(ask);
  useEffect(() => {
    latestAsk.current = ask;
  });

  /** Not shown as loading: when the app repeats a load by itself, what could be pressed before still can. */
  const repeat = useCallback((): Promise<LoadFailure | null> => {
    if (queryKey === null) return Promise.resolve(null);
    return asker.ask(queryKey, async (isWanted): Promise<LoadFailure | null> => {
      const course: Course<Answer> = {
        isWanted: () => isWanted() && !isAway.current,
        show: (data) =>
          isWanted() &&
          setOutcome((last) =>
            last?.queryKey === queryKey && last.data !== undefined && !last.isPart
              ? last
              : { queryKey, data, isPart: true, failure: null },
          ),
      };
      // Inside a promise, synchronous errors are handled like all others.
      return new Promise<Answer>((resolve) => resolve(latestAsk.current(course))).then(
        (data) => {
          if (!isWanted()) return null;
          setOutcome({ queryKey, data, failure: null });
          return null;
        },
        (reason) => {
          // The screen reloads when it is focused again.
          if (!course.isWanted()) return null;
          const failure = toLoadFailure(reason);
          setOutcome((last) => ({
            queryKey,
            data: last?.queryKey === queryKey ? last.data : undefined,
            failure,
          }));
          return failure;
        },
      );
    });
  }, [queryKey, asker]);

  const load = useCallback(async () => {
    setIsLoading(queryKey !== null);
    const failure = await repeat();
    if (!asker.isAsking()) setIsLoading(false);
    return failure;
  }, [queryKey, repeat, asker]);

  useEffect(() => {
    load();
    return asker.drop;
  }, [load, asker]);
  useRefocus(
    () => {
      isAway.current = false;
      load();
    },
    () => {
      isAway.current = true;
    },
  );

  const current = outcome?.queryKey === queryKey ? outcome : null;
  useReconnect(Boolean(current?.failure?.networkError), () => !asker.isAsking() && repeat());

  return {
    data: current?.data,
    /** Why the last load failed. If there is `data`, show a toast, otherwise the failure view. */
    failure: current?.failure ?? null,
    isLoading: queryKey !== null && (isLoading || current === null || current.isPart === true),
    /** Loads again. Returns the error, if any. */
    reload: load,
  };
}
