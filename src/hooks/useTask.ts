import { useRef, useState } from 'react';

/** Does one piece of work at a time, such as a print: while it lasts, further presses do nothing. */
export function useTask(onFailure: (reason: unknown) => void) {
  const [isBusy, setIsBusy] = useState(false);
  // Two presses can come before the screen is drawn again, so the state alone can't keep the second one out.
  const isLocked = useRef(false);

  async function run(task: () => unknown) {
    if (isLocked.current) return;
    isLocked.current = true;
    setIsBusy(true);
    try {
      await task();
    } catch (reason) {
      onFailure(reason);
    }
    isLocked.current = false;
    setIsBusy(false);
  }

  return { isBusy, run };
}
