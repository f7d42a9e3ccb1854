import { watchSession } from '@/utils/sessionScope';

/**
 * Called when a change is sent, answered or reported by a notification, with its path or type if known, and
 * before everything on screen is reloaded.
 */
type Hear = (what?: string) => void;

const listeners = new Set<Hear>();

export function noteChange(what?: string) {
  for (const hear of listeners) hear(what);
}

/**
 * Counts the changes that match `concerns`. Data requested before a change may be stale after it.
 *
 * @returns a function that starts a check; the check tells whether nothing has changed since, as far as this
 *   device knows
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

export const watchChanges = countChanges();

interface Asked {
  queryKey: string;
  canBeJoined: () => boolean;
  answer?: Promise<unknown>;
}

/**
 * Deduplicates requests: keeps one at a time. The same query joins the one in flight; another one, or a
 * change in the meantime, makes that one obsolete. Each request gets a function that tells whether its
 * response is still wanted, which ends with the session.
 */
export function createAsker(watch = watchChanges) {
  let newest: Asked | null = null;
  return {
    ask<Answer>(queryKey: string, request: (isWanted: () => boolean) => Promise<Answer>): Promise<Answer> {
      if (newest?.queryKey === queryKey && newest.canBeJoined()) return newest.answer as Promise<Answer>;
      const [isUnchanged, isSameSession] = [watch(), watchSession()];
      const mine: Asked = { queryKey, canBeJoined: () => isUnchanged() && isSameSession() };
      newest = mine;
      const answer = request(() => newest === mine && isSameSession());
      mine.answer = answer;
      const forget = () => {
        if (newest === mine) newest = null;
      };
      answer.then(forget, forget);
      return answer;
    },
    isAsking: () => newest !== null,
    /** The response is no longer needed. */
    drop() {
      newest = null;
    },
  };
}
