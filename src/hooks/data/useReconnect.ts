import { useEffect, useEffectEvent } from 'react';
import { onReconnect, type Retry } from '@/services/core/reconnect';

/** Retries a load once the network is back, if that was why it failed. */
export function useReconnect(hasFailed: boolean, retry: Retry) {
  const act = useEffectEvent(retry);
  useEffect(() => (hasFailed ? onReconnect(() => act()) : undefined), [hasFailed]);
}
