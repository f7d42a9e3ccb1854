import { askBeforeLeaving } from '@/platform/leaving';
import { MAYBE_DONE_TEXT } from '@/utils/failures/failures';
import { onSessionEnd } from '@/utils/sessionScope';
import type { Attempts } from './attempts';

/** The saved state of a form. It includes the last attempt, since its values could be sent twice. */
export interface Draft<Values> {
  values: Values;
  edited: (keyof Values)[];
  attempts: Attempts;
  /** Why the last attempt failed, if it did. */
  failure: string;
  /** Something is entered that is worth a question. */
  isFilled: boolean;
}

type Drafts = Map<string, Draft<never>>;

/** Kept even when the form is closed. */
const drafts: Drafts = new Map();
/** Removed when the form is closed. */
const open: Drafts = new Map();
/** The names of the open forms. */
const inUse = new Set<string>();
/** Names of forms that were open when rendering failed. */
const suspects = new Set<string>();
/** Drafts of a user who may come back, until the next sign-in: only the same user at the same place gets them. */
let left: { owner: string; drafts: Drafts } = { owner: '', drafts: new Map() };

onSessionEnd(({ from, to, isExpectedBack }) => {
  const returning = [...(to === left.owner ? left.drafts : [])];
  left = { owner: from, drafts: new Map(isExpectedBack ? [...drafts, ...open] : []) };
  for (const draft of left.drafts.values()) {
    // Pending responses won't reach anybody.
    draft.attempts.giveUp();
    // After the next sign-in, "Please log in again" would be wrong.
    draft.failure = draft.attempts.isInDoubt() ? MAYBE_DONE_TEXT : '';
  }
  for (const kept of [drafts, open, inUse, suspects]) kept.clear();
  for (const [name, draft] of returning) drafts.set(name, draft);
});

// Browsers forget them with the page.
askBeforeLeaving(() => [...drafts.values(), ...left.drafts.values()].some(({ isFilled }) => isFilled));

export function readDraft<Values>(name: string | undefined): Draft<Values> | undefined {
  if (name === undefined) return undefined;
  inUse.add(name);
  return drafts.get(name) as Draft<Values> | undefined;
}

/** Null removes the draft. Forms without a name have none. */
export function keepDraft<Values>(
  name: string | undefined,
  draft: Draft<Values> | null,
  outlastsClosing = true,
) {
  if (name === undefined) return;
  for (const kept of [drafts, open]) kept.delete(name);
  if (draft) (outlastsClosing ? drafts : open).set(name, draft as unknown as Draft<never>);
}

/** Called when the form is closed: removes its values unless they outlast that. */
export function closeDraft(name: string | undefined) {
  if (name === undefined) return;
  open.delete(name);
  if (inUse.delete(name)) suspects.delete(name);
}

/**
 * Keeps the values of open forms when a screen fails to render, for when they open again. If rendering fails
 * again, the values may be the cause and are dropped.
 */
export function outlastCrash() {
  for (const name of inUse) {
    const entries = open.get(name);
    if (suspects.has(name)) drafts.delete(name);
    else if (entries) drafts.set(name, entries);
    suspects.add(name);
  }
  inUse.clear();
  open.clear();
}
