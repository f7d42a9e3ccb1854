import { useEffect, useEffectEvent } from 'react';
import { leaveWord } from '@/stores/core/overlays';
import { onSessionEnd } from '@/utils/sessionScope';

/**
 * If the user is signed out, perhaps in another tab, the sign-in screen shows what was left unfinished.
 *
 * @param standing what is booked at that moment, or may be; nothing if there is no doubt
 */
export function useLastWord(standing: () => string | false | null) {
  const tell = useEffectEvent(() => {
    const text = standing();
    if (text) leaveWord('Not finished', text);
  });
  useEffect(() => onSessionEnd(({ from }) => from && tell()), []);
}
