import { holdSession } from '@/utils/sessionScope';

/** Hears of each change that was sent, answered or heard of: by its path or the kind of a notice, where that is known. */
type Hear = (what?: string) => void;

const listeners = new Set<Hear>();

export function noteChange(what?: string) {
  for (const hear of listeners) hear(what);
}

/**
 * Counts the changes that concern its caller: whatever was asked before one may not know of it. Answers how to get a
 * test for "nothing has changed since now, as far as this device knows".
 */
export function countChanges(concerns: (what: string) => boolean = () => true): () => () => boolean {
  let changes = 0;
  listeners.add((what) => {
    if (what === undefined || concerns(what)) changes += 1;
  });
  return () => {
    const mine = changes;
    return () => mine === changes;
  };
}

export const holdChanges = countChanges();

interface Asked {
  question: string;
  canBeJoined: () => boolean;
  answer?: Promise<unknown>;
}

/**
 * Asks one question at a time: the same one joins the request that is under way, and another one, or a change since,
 * leaves that behind. Each request gets a test for whether its answer is still wanted; none is after its session.
 */
export function createAsker(hold = holdChanges) {
  let newest: Asked | null = null;
  return {
    ask<Answer>(question: string, request: (isWanted: () => boolean) => Promise<Answer>): Promise<Answer> {
      if (newest?.question === question && newest.canBeJoined()) return newest.answer as Promise<Answer>;
      const [isUnchanged, isSameSession] = [hold(), holdSession()];
      const mine: Asked = { question, canBeJoined: () => isUnchanged() && isSameSession() };
      newest = mine;
      const answer = request(() => newest === mine && isSameSession());
      mine.answer = answer;
      const forget = () => {
        if (newest === mine) newest = null;
      };
      answer.then(forget, forget);
      return answer;
    },
    /** Nobody waits for the answer any more. */
    drop() {
      newest = null;
    },
  };
}
