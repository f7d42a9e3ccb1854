import { type ComponentType, useEffect, useState } from 'react';
import { useTask } from '@/hooks/data/forms/useTask';
import { useNetworkError } from '@/hooks/data/useNetworkError';
import { useReconnect } from '@/hooks/data/useReconnect';
import { loadSharedCode } from '@/platform/sharedCode';
import { NETWORK_ERROR_TEXTS } from '@/utils/failures/failures';
import { LoadingView } from './LoadingView';
import { NetworkError } from './NetworkError';

type LoadScreen = () => Promise<ComponentType>;

const loaded = new Map<LoadScreen, ComponentType>();

/**
 * A route's screen, whose code is loaded when the route is first opened. React's `lazy` would show its
 * placeholder for 300 ms even if the code is already there.
 */
export function lazyScreen(load: LoadScreen) {
  return () => <LazyScreen load={load} />;
}

function LazyScreen({ load }: { load: LoadScreen }) {
  const { isConnected } = useNetworkError();
  const [Screen, setScreen] = useState(() => loaded.get(load));
  const [hasFailed, setHasFailed] = useState(false);
  const { isBusy, run } = useTask(() => setHasFailed(true));
  const open = () =>
    run(async () => {
      await loadSharedCode();
      const screen = await load();
      loaded.set(load, screen);
      setScreen(() => screen);
    });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the route opens.
  useEffect(() => {
    if (!Screen) open();
  }, []);

  useReconnect(hasFailed && !Screen, () => !isBusy && open());

  if (Screen) return <Screen />;
  if (!hasFailed) return <LoadingView />;
  // The browser couldn't load the code.
  const variant = isConnected ? 'server' : 'offline';
  return (
    <NetworkError
      variant={variant}
      message={NETWORK_ERROR_TEXTS[variant]}
      onRetry={open}
      isLoading={isBusy}
    />
  );
}
