/**
 * The span in which one user works in one business and branch. When it ends, everything that holds business data
 * empties itself, and answers that were asked for in it are dropped.
 */
let current = 0;
const cleaners = new Set<() => void>();

/** Runs the given step whenever the session ends or changes hands. Answers how to stop that. */
export function onSessionEnd(clean: () => void): () => void {
  cleaners.add(clean);
  return () => cleaners.delete(clean);
}

export function endSessionScope() {
  current += 1;
  for (const clean of cleaners) clean();
}

/** Answers a test for "still the same session as now". */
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
