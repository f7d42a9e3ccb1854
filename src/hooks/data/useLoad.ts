import { useCallback, useEffect, useRef, useState } from 'react';
import { createAsker } from '@/services/core/underWay';
import { type LoadFailure, toLoadFailure } from '@/utils/failures/loadFailure';
import { useReconnect } from './useReconnect';
import { useRefocus } from './useRefocus';

/** For a load of many requests. */
export interface Course<Answer> {
  /** Nobody waits for the answer once the screen has gone out of view, or asks something else. */
  isWanted: () => boolean;
  /** Shows what has come so far, while there is nothing better. */
  show: (part: Answer) => void;
}

interface Outcome<Answer> {
  question: string;
  data?: Answer;
  /** More is on its way. */
  isPart?: boolean;
  failure: LoadFailure | null;
}

/**
 * Loads what a screen shows, anew whenever the question changes or the screen comes back into view. An answer is only
 * ever shown under its own question: late ones are dropped, and a new question starts with nothing. After a failed
 * reload the former answer stays.
 *
 * @param question names everything that the answer depends on, as text; null asks nothing yet
 */
export function useLoad<Answer>(
  question: string | null,
  ask: (course: Course<Answer>) => Promise<Answer>,
  fallback: string,
) {
  const [outcome, setOutcome] = useState<Outcome<Answer> | null>(null);
  const [isLoading, setIsLoading] = useState(question !== null);
  const isAway = useRef(false);
  const [asker] = useState(createAsker);
  const latestAsk = useRef(ask);
  useEffect(() => {
    latestAsk.current = ask;
  });

  const load = useCallback((): Promise<LoadFailure | null> => {
    if (question === null) return Promise.resolve(null);
    return asker.ask(question, async (isWanted): Promise<LoadFailure | null> => {
      const course: Course<Answer> = {
        isWanted: () => isWanted() && !isAway.current,
        show: (data) =>
          isWanted() &&
          setOutcome((last) =>
            last?.question === question && last.data !== undefined && !last.isPart
              ? last
              : { question, data, isPart: true, failure: null },
          ),
      };
      setIsLoading(true);
      // Asked inside a promise, a question that throws at once fails like any other.
      return new Promise<Answer>((resolve) => resolve(latestAsk.current(course))).then(
        (data) => {
          if (!isWanted()) return null;
          setOutcome({ question, data, failure: null });
          setIsLoading(false);
          return null;
        },
        (reason) => {
          // A screen that comes back into view asks again.
          if (!course.isWanted()) return null;
          const failure = toLoadFailure(reason, fallback);
          setOutcome((last) => ({
            question,
            data: last?.question === question ? last.data : undefined,
            failure,
          }));
          setIsLoading(false);
          return failure;
        },
      );
    });
  }, [question, fallback, asker]);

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

  const current = outcome?.question === question ? outcome : null;
  useReconnect(Boolean(current?.failure?.networkError), load);

  return {
    data: current?.data,
    /** Why the last load came to nothing. With `data` there, it is worth a toast; without, it fills the screen. */
    failure: current?.failure ?? null,
    isLoading: question !== null && (isLoading || current === null),
    /** Asks again. Returns the failure, if it came to one. */
    reload: load,
  };
}
