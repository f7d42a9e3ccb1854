import { onSessionEnd } from '@/utils/sessionScope';
import type { Attempts } from './attempts';

/** What a closed form keeps. The doubt about its last attempt stays with the entries that could be sent twice. */
export interface Draft<Values> {
  values: Values;
  edited: (keyof Values)[];
  attempts: Attempts;
}

const drafts = new Map<string, unknown>();
onSessionEnd(() => drafts.clear());

export function readDraft<Values>(name: string | undefined): Draft<Values> | undefined {
  return name === undefined ? undefined : (drafts.get(name) as Draft<Values> | undefined);
}

/** Null drops the draft. A form without a name keeps none. */
export function keepDraft<Values>(name: string | undefined, draft: Draft<Values> | null) {
  if (name === undefined) return;
  if (draft) drafts.set(name, draft);
  else drafts.delete(name);
}
