import { confirm, trackToasts } from '@/stores/core/overlays';
import { isMissing, outcomeOf } from '@/utils/failures/failures';
import { reloadWhatIsShown } from './reloadWhatIsShown';

export const SEND_AGAIN = {
  title: 'Send again?',
  message: 'The last attempt may have gone through. Sending it again could book it twice.',
  confirmText: 'Send Again',
};

/** A form that sends only one thing doesn't name it. */
const ALL: readonly string[] = [''];

/**
 * What one attempt at a change leaves behind for the next: its message, and perhaps a doubt. Where a form can send several
 * things, each attempt names its subjects: a doubt holds up only those that share one with it.
 */
export function createAttempts() {
  const doubts = new Set<string>();
  let subjects = ALL;
  let hideMessage: (() => void) | undefined;
  let sending: Promise<unknown> | null = null;

  function doubt() {
    for (const one of subjects) doubts.add(one);
  }

  /** Says why an attempt came to nothing, in place of what was said of the last one. */
  function tell(show: () => void) {
    hideMessage?.();
    hideMessage = trackToasts(show);
  }

  return {
    tell,
    /** The question that has to be answered with yes before the change is sent; none where there is no doubt. */
    askFirst: (about = ALL) => (about.some((one) => doubts.has(one)) ? confirm(SEND_AGAIN) : undefined),
    begin(about = ALL) {
      subjects = about;
      hideMessage?.();
    },
    /** Sends, and lets whoever opens the same entries again meanwhile wait for the end of it. */
    async send(work: Promise<unknown>) {
      sending = work;
      try {
        await work;
      } finally {
        sending = null;
      }
    },
    underWay: () => sending,
    /** Nobody will hear any more what becomes of it. */
    giveUp() {
      if (sending) doubt();
      sending = null;
    },
    succeed() {
      for (const one of subjects) doubts.delete(one);
    },
    fail(failure: unknown, show: () => void) {
      const outcome = outcomeOf(failure);
      // A refusal doesn't settle an earlier doubt: the service may say no just because it has made the change already.
      if (outcome === 'unknown') doubt();
      // The service mostly refuses what is no longer as the screen shows it. What has gone is still in the list.
      if (outcome === 'refused' || outcome === 'unknown' || isMissing(failure)) reloadWhatIsShown();
      tell(show);
    },
  };
}

export type Attempts = ReturnType<typeof createAttempts>;
