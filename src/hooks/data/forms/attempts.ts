import { confirm, trackToasts } from '@/stores/core/overlays';
import { isMissing, outcomeOf } from '@/utils/failures/failures';
import { reloadWhatIsShown } from './reloadWhatIsShown';

export const SEND_AGAIN = {
  title: 'Send again?',
  message: 'The last attempt may have gone through. Sending it again could book it twice.',
  confirmText: 'Send Again',
};

/** The default for forms that only send one thing. */
const ALL: readonly string[] = [''];

/**
 * What remains of an attempt at a change: its message, and whether it may have gone through. If a form can
 * send several things, each attempt names its subjects, and a doubt only affects attempts with the same ones.
 */
export function createAttempts() {
  const doubts = new Set<string>();
  /** The form still holds what may have gone through. */
  let isHeld = false;
  let subjects = ALL;
  let hideMessage: (() => void) | undefined;
  let sending: Promise<unknown> | null = null;

  function doubt() {
    for (const one of subjects) doubts.add(one);
    isHeld = true;
  }

  const isDoubted = (about = ALL) => about.some((one) => doubts.has(one));

  /** Shows why an attempt has failed, in place of the previous message. */
  function tell(show: () => void) {
    hideMessage?.();
    hideMessage = trackToasts(show);
  }

  return {
    tell,
    /** After an attempt in doubt, the question to confirm before sending again; otherwise undefined. */
    askFirst: (about?: readonly string[]) => (isDoubted(about) ? confirm(SEND_AGAIN) : undefined),
    /** What may have gone through was removed from the form: what follows is another record. */
    letGo() {
      isHeld = false;
    },
    isHeld: () => isHeld,
    /** The same, if some of it is still among the subjects. */
    mayBeDone: (about?: readonly string[]) => isHeld && isDoubted(about),
    begin(about = ALL) {
      subjects = about;
      hideMessage?.();
    },
    /** Keeps the promise, so that a form reopened with the same values can wait for it. */
    async send(work: Promise<unknown>) {
      sending = work;
      try {
        return await work;
      } finally {
        sending = null;
      }
    },
    underWay: () => sending,
    isInDoubt: () => doubts.size > 0,
    /** Nobody will receive the result any more. */
    giveUp() {
      if (sending) doubt();
      sending = null;
    },
    succeed() {
      for (const one of subjects) doubts.delete(one);
    },
    fail(failure: unknown, show: () => void) {
      const outcome = outcomeOf(failure);
      // A rejection doesn't resolve an earlier doubt: it may be due to that attempt having succeeded.
      if (outcome === 'unknown') doubt();
      // Most rejections are due to outdated data on screen, such as a deleted record that is still listed.
      if (outcome === 'refused' || outcome === 'unknown' || isMissing(failure)) reloadWhatIsShown();
      tell(show);
    },
  };
}

export type Attempts = ReturnType<typeof createAttempts>;
