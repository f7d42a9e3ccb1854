import { useEffect, useEffectEvent } from 'react';
import { leaveWord } from '@/stores/core/overlays';
import { onSessionEnd } from '@/utils/sessionScope';

/**
 * Whoever is signed out meanwhile, be it in another tab, reads on the sign-in screen what was left half-way.
 *
 * @param standing says what stands booked at that moment, and what may; nothing when all is settled
 */
export function useLastWord(standing: () => string | false | null) {
  const tell = useEffectEvent(() => {
    const text = standing();
    if (text) leaveWord('Not finished', text);
  });
  useEffect(() => onSessionEnd(({ from }) => from && tell()), []);
}
