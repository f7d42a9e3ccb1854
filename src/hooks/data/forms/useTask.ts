import { useRef, useState } from 'react';
import type { Identifier } from '@/domain/identifier';
import { type Attempts, createAttempts } from './attempts';

/**
 * Does one piece of work at a time, such as a print or a deletion: while it lasts, further presses do nothing. After a
 * change that may have gone through, what is on screen is loaded anew and the next press asks first.
 *
 * @param onFailure isn't needed where the work tells of its own failures, as `sendDocument` does
 * @param lasting keeps the doubts of something that goes with its failure, such as a question
 */
export function useTask(onFailure?: (reason: unknown) => void, lasting?: Map<string, Attempts>) {
  const [isBusy, setIsBusy] = useState(false);
  const [attemptsByRecord] = useState(() => lasting ?? new Map<string, Attempts>());
  // Two presses can come before the screen is drawn again, so the state alone can't keep the second one out.
  const isLocked = useRef(false);

  async function perform(task: () => unknown) {
    const work = task();
    // What is done at once never disables its button, which would lose the keyboard's focus.
    if (!(work && typeof work === 'object' && 'then' in work)) return;
    setIsBusy(true);
    await work;
  }

  /** @param recordId for a task that serves several records: a doubt about one doesn't hold up the others */
  async function run(task: () => unknown, recordId: Identifier = '') {
    if (isLocked.current) return;
    isLocked.current = true;
    const attempts = attemptsByRecord.get(String(recordId)) ?? createAttempts();
    attemptsByRecord.set(String(recordId), attempts);
    const question = attempts.askFirst();
    if (!question || (await question)) {
      attempts.begin();
      await perform(task).then(attempts.succeed, (reason) =>
        attempts.fail(reason, () => onFailure?.(reason)),
      );
    }
    isLocked.current = false;
    setIsBusy(false);
  }

  return { isBusy, run };
}
