import { useCallback, useEffect, useRef, useState } from 'react';
import { type LoadFailure, toLoadFailure } from '@/utils/failures/loadFailure';
import { holdSession } from '@/utils/sessionScope';
import { useRefocus } from './useRefocus';

interface Outcome<Answer> {
  question: string;
  data?: Answer;
  failure: LoadFailure | null;
}

/**
 * Loads what a screen shows, anew whenever the question changes or the screen comes back into view. An answer is only
 * ever shown under its own question: late ones are dropped, and a new question starts with nothing. After a failed
 * reload the former answer stays.
 *
 * @param question names everything that the answer depends on, as text; null asks nothing yet
 */
export function useLoad<Answer>(question: string | null, ask: () => Promise<Answer>, fallback: string) {
  const [outcome, setOutcome] = useState<Outcome<Answer> | null>(null);
  const [isLoading, setIsLoading] = useState(question !== null);
  const newest = useRef(0);
  const latestAsk = useRef(ask);
  useEffect(() => {
    latestAsk.current = ask;
  });

  const load = useCallback(async (): Promise<LoadFailure | null> => {
    if (question === null) return null;
    newest.current += 1;
    const mine = newest.current;
    const isSameSession = holdSession();
    const isWanted = () => mine === newest.current && isSameSession();
    setIsLoading(true);
    // Asked inside a promise, a question that throws at once fails like any other.
    return new Promise<Answer>((resolve) => resolve(latestAsk.current())).then(
      (data) => {
        if (!isWanted()) return null;
        setOutcome({ question, data, failure: null });
        setIsLoading(false);
        return null;
      },
      (reason) => {
        if (!isWanted()) return null;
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
  }, [question, fallback]);

  useEffect(() => {
    load();
    return () => {
      newest.current += 1;
    };
  }, [load]);
  useRefocus(load);

  const current = outcome?.question === question ? outcome : null;
  return {
    data: current?.data,
    /** Why the last load came to nothing. With `data` there, it is worth a toast; without, it fills the screen. */
    failure: current?.failure ?? null,
    isLoading: question !== null && (isLoading || current === null),
    /** Asks again. Answers the failure, if it came to one. */
    reload: load,
  };
}
