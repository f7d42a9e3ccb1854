/**
 * The time in which one user works in one business and branch. When it ends, everything that holds business
 * data is cleared, and responses to requests made in it are dropped.
 */
let current = 0;
const cleaners = new Set<Cleaner>();

/** The ended session and the next one, each identified by user and place; empty if nobody is signed in. */
export interface SessionChange {
  from: string;
  to: string;
  /** Nobody signed out in this browser tab, so the same user may come back. */
  isExpectedBack: boolean;
}

type Cleaner = (change: SessionChange) => unknown;

/** Calls `clean` when the session ends or the user changes. Returns an unsubscriber. */
export function onSessionEnd(clean: Cleaner): () => void {
  cleaners.add(clean);
  return () => {
    cleaners.delete(clean);
  };
}

export function endSessionScope(change: SessionChange = { from: '', to: '', isExpectedBack: false }) {
  current += 1;
  for (const clean of [...cleaners]) clean(change);
}

/** Returns a function that tells whether the session is still the same. */
export function watchSession(): () => boolean {
  const mine = current;
  return () => mine === current;
}

/** Settles like `step`, or never if the session ends first, so that nothing continues for the next user. */
export async function withinSession<T>(step: Promise<T>): Promise<T> {
  const isSameSession = watchSession();
  try {
    return await step;
  } finally {
    if (!isSameSession()) await new Promise(() => undefined);
  }
}
