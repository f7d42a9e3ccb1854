import { useEffect, useEffectEvent } from 'react';
import { appState } from '@/platform/appState';
import { ownStore } from '@/platform/keyValueStore';
import { leaveWord } from '@/stores/ui/overlays';
import { onSessionEnd } from '@/utils/sessionScope';

const KEY = 'last-word';
const TITLE = 'Not finished';

/** For each mounted form, returns what it would leave unfinished now. */
const standings = new Set<() => string>();
let isStored = false;

/** Phones close apps in the background without notice, so the text is stored as long as nobody sees the app. */
function store(isInFront: boolean) {
  const text = isInFront ? '' : ([...standings].map((read) => read()).find(Boolean) ?? '');
  if (!text && !isStored) return;
  isStored = text !== '';
  const storing = isStored ? ownStore.setItem(KEY, text) : ownStore.removeItem(KEY);
  storing.catch((failure) => console.warn("⚠️ [forms] What is unfinished couldn't be stored", failure));
}
appState.onChange(store);

/** Call this when something changes what is unfinished: in the background, the stored text has to follow. */
export function renewLastWord() {
  if (!appState.isInFront()) store(false);
}

/** Called at the app's start: shows what was unfinished when the phone closed the app. */
export async function tellLastWord() {
  // Browsers that block cookies refuse the question, and have kept nothing.
  const text = await ownStore.getItem(KEY).catch(() => null);
  if (!text) return;
  leaveWord(TITLE, text);
  await ownStore.removeItem(KEY);
}

/**
 * If the user is signed out, perhaps in another tab, the sign-in screen shows what was left unfinished. If the
 * phone closes the app, its next start does.
 *
 * @param standing what is booked at that moment, or may be; nothing if there is no doubt
 */
export function useLastWord(standing: () => string | false | null) {
  const read = useEffectEvent(() => standing() || '');
  useEffect(() => {
    const own = () => read();
    standings.add(own);
    const stopListening = onSessionEnd(({ from }) => {
      const text = from && own();
      if (text) leaveWord(TITLE, text);
    });
    return () => {
      stopListening();
      standings.delete(own);
      renewLastWord();
    };
  }, []);
  useEffect(renewLastWord);
}
