import { useEffect, useEffectEvent } from 'react';
import { onReconnect } from '@/services/core/reconnect';

/** Tries a load again by itself, once the gap in the network has closed that made it fail. */
export function useReconnect(isCutOff: boolean, retry: () => void) {
  const act = useEffectEvent(retry);
  useEffect(() => (isCutOff ? onReconnect(() => act()) : undefined), [isCutOff]);
}
