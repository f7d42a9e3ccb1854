import { createContext, type ReactNode, use, useEffect, useMemo, useState } from 'react';
import { network } from '@/platform/network';
import { setGlobalNetworkErrorHandler } from '@/services/core/transport/BaseApiService';
import type { NetworkErrorVariant } from '@/utils/failures/failures';
import { receiveNetworkErrors } from '@/utils/failures/networkErrorTarget';
import { onSessionEnd } from '@/utils/sessionScope';

type Retry = (() => void) | null;

interface NetworkErrors {
  variant: NetworkErrorVariant | null;
  /** Retries the failed request. */
  retry: Retry;
  isConnected: boolean;
  isVisible: boolean;
  setNetworkError: (variant: NetworkErrorVariant, retry?: () => void) => void;
  clearNetworkError: () => void;
  showNetworkError: (message: string, retry?: () => void, variant?: NetworkErrorVariant) => void;
  hideNetworkError: () => void;
}

const NetworkErrorContext = createContext<NetworkErrors | null>(null);

const NOTHING: { variant: NetworkErrorVariant | null; retry: Retry } = { variant: null, retry: null };

/** Provides the last network error that any request has reported. */
export function NetworkErrorProvider({ children }: { children: ReactNode }) {
  const [problem, setProblem] = useState(NOTHING);
  const [isConnected, setIsConnected] = useState(true);

  const actions = useMemo(() => {
    const setNetworkError = (variant: NetworkErrorVariant, retry?: () => void) =>
      setProblem({ variant, retry: retry ?? null });
    const clearNetworkError = () => setProblem(NOTHING);
    return {
      setNetworkError,
      clearNetworkError,
      showNetworkError: (_message: string, retry?: () => void, variant: NetworkErrorVariant = 'server') =>
        setNetworkError(variant, retry),
      hideNetworkError: clearNetworkError,
    };
  }, []);

  useEffect(() => {
    setGlobalNetworkErrorHandler(actions.showNetworkError, actions.hideNetworkError);
    const stepDown = receiveNetworkErrors({
      report: actions.setNetworkError,
      withdraw: (retry) => setProblem((current) => (current.retry === retry ? NOTHING : current)),
    });
    // A retry must not run in another session.
    const forget = onSessionEnd(actions.clearNetworkError);
    return () => {
      stepDown();
      forget();
    };
  }, [actions]);

  useEffect(() => {
    network.read().then(
      (state) => setIsConnected(state.isConnected ?? true),
      () => setIsConnected(true),
    );
    return network.onChange((state) => setIsConnected(state.isConnected ?? false));
  }, []);

  const value = useMemo(
    () => ({ ...problem, isConnected, isVisible: problem.variant !== null, ...actions }),
    [problem, isConnected, actions],
  );
  return <NetworkErrorContext value={value}>{children}</NetworkErrorContext>;
}

export function useNetworkError(): NetworkErrors {
  const errors = use(NetworkErrorContext);
  if (!errors) throw new Error('useNetworkError must be used within NetworkErrorProvider');
  return errors;
}

export function useNetworkErrorState() {
  const errors = use(NetworkErrorContext);
  if (!errors) throw new Error('useNetworkErrorState must be used within NetworkErrorProvider');
  const { variant, retry, setNetworkError, clearNetworkError } = errors;
  return { variant, retry, setNetworkError, clearNetworkError };
}
