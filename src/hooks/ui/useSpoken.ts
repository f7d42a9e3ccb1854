import { useEffect } from 'react';
import { announce } from '@/platform/speech';

/** Tells a phone's user who doesn't see it of a message, once, when it comes up. In a browser its role does. */
export function useSpoken(message: string | null | undefined) {
  useEffect(() => {
    if (message) announce(message);
  }, [message]);
}
