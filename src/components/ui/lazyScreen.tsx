import { type ComponentType, lazy, useState } from 'react';
import { useNetworkError } from '@/hooks/useNetworkError';
import { useTask } from '@/hooks/useTask';
import { NETWORK_ERROR_TEXTS } from '@/utils/failures';
import { NetworkError } from './NetworkError';

type LoadScreen = () => Promise<ComponentType>;

/** A route's screen whose code is loaded when the route is first opened. The router waits for it. */
export function lazyScreen(load: LoadScreen) {
  return lazy(async () => ({
    default: await load().catch(() => () => <MissingScreen load={load} />),
  }));
}

/** Stands in for a screen whose code a browser couldn't fetch, until it can. */
function MissingScreen({ load }: { load: LoadScreen }) {
  const { isConnected } = useNetworkError();
  const [Screen, setScreen] = useState<ComponentType | null>(null);
  const { isBusy, run } = useTask(() => undefined);
  const tryAgain = () =>
    run(async () => {
      const loaded = await load();
      setScreen(() => loaded);
    });
  if (Screen) return <Screen />;
  const variant = isConnected ? 'server' : 'offline';
  return (
    <NetworkError
      variant={variant}
      message={NETWORK_ERROR_TEXTS[variant]}
      onRetry={tryAgain}
      isLoading={isBusy}
    />
  );
}
