import { create, type StateCreator, type StoreApi, type UseBoundStore } from 'zustand';
import { onSessionEnd } from '@/utils/sessionScope';
import { createRunner, type RequestStatus, type Runner } from './runner';

const IDLE: RequestStatus = { loading: false, error: null, networkError: null };

/** A store's own state, and what all stores share. */
type FeatureState<Own> = Own & RequestStatus & { clearError(): void };

type Creator<Own> = (
  set: StoreApi<FeatureState<Own>>['setState'],
  get: () => FeatureState<Own>,
  run: Runner<FeatureState<Own>>,
) => Own;

/** Creates a feature's store, which is reset when the session ends or the user changes. */
export function createFeatureStore<Own extends object>(
  creator: Creator<Own>,
): UseBoundStore<StoreApi<FeatureState<Own>>> {
  const initialize: StateCreator<FeatureState<Own>> = (set, get, store) => {
    const run = createRunner(store);
    onSessionEnd(run.reset);
    const clearError = () => set({ error: null } as Partial<FeatureState<Own>>);
    return { ...IDLE, clearError, ...creator(set, get, run) };
  };
  return create<FeatureState<Own>>()(initialize);
}
