import { failureText, outcomeOf, ServiceError } from '@/utils/failures/failures';

/** One of the requests that book an amount of money together. */
export interface MoneyStep<Entry = string> {
  /** By which the step is known again at the next press. */
  name: string;
  /** Makes one change, and nothing that could fail after it. */
  send: () => Promise<unknown>;
  /** The form's entries that it uses; all of them unless said. They are locked once it is or may be booked. */
  uses?: readonly Entry[];
  /** What stands booked when this step fails after earlier ones. The user reads it before the failure's own text. */
  halfway?: string;
  /** Takes the step back when the service refuses the next one. The texts say how that went; `unknown`: it may have. */
  undo?: { send: () => Promise<unknown>; done: string; failed: string; unknown: string };
}

/** How far a sequence has come. */
export interface Progress<Entry = string> {
  booked: readonly MoneyStep<Entry>[];
  /** The step after the booked ones, if any attempt at it may have gone through. */
  inDoubt?: MoneyStep<Entry>;
  /** What the user has been told of the booked steps. */
  halfway?: string;
  /** An undoing has failed or may have, with this text: nothing more is sent. */
  halted?: string;
}

export const NOT_BEGUN: Progress<never> = { booked: [] };

export type Run<Entry> = { progress: Progress<Entry>; failure?: Error };

/** The progress once the user has seen for themselves that the step in doubt went through. */
export function wentThrough<Entry>({ inDoubt, booked }: Progress<Entry>): Progress<Entry> {
  return { booked: inDoubt ? [...booked, inDoubt] : booked };
}

/**
 * Sends the steps that aren't booked yet, in their order, up to the first that fails. It never fails itself.
 *
 * @param look fails when the record on which the money rests has changed; null for money that rests on none. Once a
 * step is booked it isn't asked: the steps change the record themselves.
 * @param report hears before each request how things stand until its answer is there, which may never come
 */
export async function runMoneySteps<Entry>(
  steps: readonly MoneyStep<Entry>[],
  from: Progress<Entry>,
  look: (() => Promise<unknown>) | null,
  report: (progress: Progress<Entry>) => void,
): Promise<Run<Entry>> {
  if (from.halted) return { progress: from, failure: new Error(from.halted) };
  if (look && from.booked.length === 0) {
    const failure = await look().then(
      () => undefined,
      (reason: Error) => reason,
    );
    if (failure) return { progress: from, failure };
  }
  let progress = from;
  for (const step of steps) {
    if (progress.booked.some(({ name }) => name === step.name)) continue;
    const { booked } = progress;
    report({ booked, inDoubt: step, halfway: booked.length > 0 ? step.halfway : undefined });
    try {
      await step.send();
    } catch (failure) {
      return stopAt(step, failure, progress);
    }
    progress = { booked: [...progress.booked, step] };
  }
  return { progress };
}

async function stopAt<Entry>(
  step: MoneyStep<Entry>,
  reason: unknown,
  { booked, inDoubt: doubtedBefore }: Progress<Entry>,
): Promise<Run<Entry>> {
  const outcome = outcomeOf(reason) ?? 'unknown';
  // A refusal doesn't settle an earlier doubt: the service may say no just because it has booked the step already.
  const inDoubt = outcome === 'unknown' ? step : doubtedBefore;
  const { networkCode, status } = reason instanceof ServiceError ? reason : UNEXPECTED;
  // Whom the service no longer knows can't undo anything either.
  const undo = status === 401 ? undefined : booked.at(-1)?.undo;
  if (undo && outcome === 'refused' && !inDoubt) {
    try {
      await undo.send();
      return { progress: { booked: booked.slice(0, -1) }, failure: new Error(undo.done, { cause: reason }) };
    } catch (cause) {
      const text = outcomeOf(cause) === 'unknown' ? undo.unknown : undo.failed;
      return { progress: { booked, halfway: text, halted: text }, failure: new Error(text, { cause }) };
    }
  }
  const halfway = booked.length > 0 ? step.halfway : undefined;
  const message = [halfway, failureText(reason, '')].filter(Boolean).join(' ');
  return {
    progress: { booked, inDoubt, halfway },
    failure: new ServiceError(message, networkCode, status, outcome),
  };
}

const UNEXPECTED = { networkCode: 'unknown', status: undefined } as const;
