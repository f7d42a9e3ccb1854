import { useRef, useState } from 'react';

/** Does one piece of work at a time, such as a print: while it lasts, further presses do nothing. */
export function useTask(onFailure: (reason: unknown) => void) {
  const [isBusy, setIsBusy] = useState(false);
  // Two presses can come before the screen is drawn again, so the state alone can't keep the second one out.
  const isLocked = useRef(false);

  async function run(task: () => unknown) {
    if (isLocked.current) return;
    isLocked.current = true;
    try {
      const work = task();
      // What is done at once never disables its button, which would lose the keyboard's focus.
      if (work && typeof work === 'object' && 'then' in work) {
        setIsBusy(true);
        await work;
      }
    } catch (reason) {
      onFailure(reason);
    }
    isLocked.current = false;
    setIsBusy(false);
  }

  return { isBusy, run };
}
