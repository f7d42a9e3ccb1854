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
export interface Progress<Step extends MoneyStep<unknown>> {
  booked: readonly Step[];
  /** Every attempt at the step after the booked ones that may have gone through. */
  inDoubt: readonly Step[];
  /** What the user has been told of the booked steps. */
  halfway?: string;
  /** An undoing has failed or may have, with this text: nothing more is sent. */
  halted?: string;
}

export const NOT_BEGUN: Progress<never> = { booked: [], inDoubt: [] };

export type Run<Step extends MoneyStep<unknown>> = { progress: Progress<Step>; failure?: Error };

/** The progress once the user has seen for themselves that an attempt in doubt went through. */
export const wentThrough = <Step extends MoneyStep<unknown>>(
  { booked }: Progress<Step>,
  step: Step,
): Progress<Step> => ({ booked: [...booked, step], inDoubt: [] });

/**
 * Sends the steps that aren't booked yet, in their order, up to the first that fails. It never fails itself.
 *
 * @param look fails when the record on which the money rests has changed; null for money that rests on none. Once a
 * step is booked it isn't asked: the steps change the record themselves.
 * @param report hears before each request how things stand until its answer is there, which may never come
 */
export async function runMoneySteps<Step extends MoneyStep<unknown>>(
  steps: readonly Step[],
  from: Progress<Step>,
  look: (() => Promise<unknown>) | null,
  report: (progress: Progress<Step>) => void,
): Promise<Run<Step>> {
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
    const { booked, inDoubt } = progress;
    const halfway = booked.length > 0 ? step.halfway : undefined;
    report({ booked, inDoubt: [...inDoubt, step], halfway });
    try {
      await step.send();
    } catch (failure) {
      return stopAt(step, failure, progress);
    }
    progress = { booked: [...booked, step], inDoubt: [] };
  }
  return { progress };
}

async function stopAt<Step extends MoneyStep<unknown>>(
  step: Step,
  reason: unknown,
  { booked, inDoubt: doubtedBefore }: Progress<Step>,
): Promise<Run<Step>> {
  const outcome = outcomeOf(reason) ?? 'unknown';
  // A refusal doesn't settle an earlier doubt: the service may say no just because it has booked the step already.
  const inDoubt = outcome === 'unknown' ? [...doubtedBefore, step] : doubtedBefore;
  const { networkCode, status } = reason instanceof ServiceError ? reason : UNEXPECTED;
  // Whom the service no longer knows can't undo anything either.
  const undo = status === 401 ? undefined : booked.at(-1)?.undo;
  if (undo && outcome === 'refused' && inDoubt.length === 0) {
    try {
      await undo.send();
      const failure = new Error(undo.done, { cause: reason });
      return { progress: { booked: booked.slice(0, -1), inDoubt }, failure };
    } catch (cause) {
      const text = outcomeOf(cause) === 'unknown' ? undo.unknown : undo.failed;
      const failure = new Error(text, { cause });
      return { progress: { booked, inDoubt, halfway: text, halted: text }, failure };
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
