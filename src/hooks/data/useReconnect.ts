import { useEffect, useEffectEvent } from 'react';
import { onReconnect } from '@/services/core/reconnect';

/** Retries a load once the network is back, if that was why it failed. */
export function useReconnect(isCutOff: boolean, retry: () => void) {
  const act = useEffectEvent(retry);
  useEffect(() => (isCutOff ? onReconnect(() => act()) : undefined), [isCutOff]);
}
