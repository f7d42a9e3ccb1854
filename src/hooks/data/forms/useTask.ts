import { useRef, useState } from 'react';
import type { Identifier } from '@/domain/identifier';
import { type Attempts, createAttempts } from './attempts';
import { useReloadOnClosing } from './reloadWhatIsShown';

/**
 * Runs one task at a time, such as printing or deleting, and ignores presses until it has finished. If a
 * change may have gone through, everything on screen is reloaded, and the next press asks for confirmation.
 *
 * @param onFailure not needed if the task reports its own errors, like `sendDocument`
 * @param lasting keeps the doubts of a component that unmounts after an error, such as a dialog
 */
export function useTask(onFailure?: (reason: unknown) => void, lasting?: Map<string, Attempts>) {
  const [isBusy, setIsBusy] = useState(false);
  const [attemptsByRecord] = useState(() => lasting ?? new Map<string, Attempts>());
  useReloadOnClosing(() => [...attemptsByRecord.values()].some((attempts) => attempts.isInDoubt()));
  // Two presses can occur before the next render, so the state alone can't block the second one.
  const isLocked = useRef(false);

  async function perform(task: () => unknown) {
    const work = task();
    // Synchronous tasks don't disable the button, which would lose the keyboard focus.
    if (!(work && typeof work === 'object' && 'then' in work)) return;
    setIsBusy(true);
    await work;
  }

  /** @param recordId for tasks with several records: a doubt about one doesn't affect the others */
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
