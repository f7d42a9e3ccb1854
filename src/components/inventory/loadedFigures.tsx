import type { LoadFailure } from '@/utils/failures/loadFailure';

interface Loaded {
  rows: readonly unknown[];
  total: number;
  answered: string;
  failure: LoadFailure | null;
}

/** A figure of a list's rows: none while they are on their way, and a dash, never a zero, when they have failed. */
export function figureOf({ answered, failure }: Loaded, text: string): string | undefined {
  if (answered) return text;
  return failure ? '-' : undefined;
}
