/**
 * The span in which one user works in one business and branch. When it ends, everything that holds business data
 * empties itself, and answers that were asked for in it are dropped.
 */
let current = 0;
const cleaners = new Set<Cleaner>();

/** How one session gave way to the next. Each is named by who works where; empty while nobody is signed in. */
export interface SessionChange {
  from: string;
  to: string;
  /** The user hasn't left, and is expected back. */
  isExpired: boolean;
}

type Cleaner = (change: SessionChange) => unknown;

/** Runs the given step whenever the session ends or changes hands. Returns a function that stops it. */
export function onSessionEnd(clean: Cleaner): () => void {
  cleaners.add(clean);
  return () => {
    cleaners.delete(clean);
  };
}

export function endSessionScope(change: SessionChange = { from: '', to: '', isExpired: false }) {
  current += 1;
  for (const clean of [...cleaners]) clean(change);
}

/** Returns a check for "still the same session as now". */
export function holdSession(): () => boolean {
  const mine = current;
  return () => mine === current;
}

/** Settles as the step does, or never when the session has ended meanwhile: nothing goes on in the next one's name. */
export async function withinSession<T>(step: Promise<T>): Promise<T> {
  const isSameSession = holdSession();
  try {
    return await step;
  } finally {
    if (!isSameSession()) await new Promise(() => undefined);
  }
}
