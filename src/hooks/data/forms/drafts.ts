import { onSessionEnd } from '@/utils/sessionScope';
import type { Attempts } from './attempts';

/** What is kept of a form. What became of its last attempt stays with the entries that could be sent twice. */
export interface Draft<Values> {
  values: Values;
  edited: (keyof Values)[];
  attempts: Attempts;
}

type Drafts = Map<string, Draft<never>>;

/** Those of closed forms, too. */
const drafts: Drafts = new Map();
/** Those of the forms that keep none when they are closed. */
const open: Drafts = new Map();
/** What an expired session has left for its user, who is expected back at the same place. */
let left: { owner: string; drafts: Drafts } = { owner: '', drafts: new Map() };

onSessionEnd(({ from, to, isExpired }) => {
  if (isExpired) {
    left = { owner: from, drafts: new Map([...drafts, ...open]) };
    // An answer that is still to come will reach nobody.
    for (const { attempts } of left.drafts.values()) attempts.giveUp();
  } else if (to !== left.owner) {
    left = { owner: '', drafts: new Map() };
  }
  drafts.clear();
  open.clear();
});

export function readDraft<Values>(name: string | undefined): Draft<Values> | undefined {
  if (name === undefined) return undefined;
  return (drafts.get(name) ?? left.drafts.get(name)) as Draft<Values> | undefined;
}

/** Null drops the draft. A form without a name keeps none. */
export function keepDraft<Values>(
  name: string | undefined,
  draft: Draft<Values> | null,
  outlastsClosing = true,
) {
  if (name === undefined) return;
  // From now on the form itself answers for it.
  left.drafts.delete(name);
  const kept = outlastsClosing ? drafts : open;
  if (draft) kept.set(name, draft as unknown as Draft<never>);
  else kept.delete(name);
}

/** The form has gone, and its entries with it unless it keeps a draft. */
export function closeDraft(name: string | undefined) {
  if (name !== undefined) open.delete(name);
}
