import { create, type StateCreator, type StoreApi, type UseBoundStore } from 'zustand';
import { onSessionEnd } from '@/utils/sessionScope';
import { createRunner, type RequestStatus, type Runner } from './runner';

const IDLE: RequestStatus = { loading: false, error: null, networkError: null };

type Creator<Own> = (
  set: StoreApi<Own & RequestStatus>['setState'],
  get: () => Own & RequestStatus,
  run: Runner<Own & RequestStatus>,
) => Own;

/** Creates the state store of a feature, which empties itself when the session ends or changes hands. */
export function createFeatureStore<Own extends object>(
  creator: Creator<Own>,
): UseBoundStore<StoreApi<Own & RequestStatus>> {
  const initialize: StateCreator<Own & RequestStatus> = (set, get, store) => {
    const run = createRunner(store);
    onSessionEnd(run.reset);
    return { ...IDLE, ...creator(set, get, run) };
  };
  return create<Own & RequestStatus>()(initialize);
}
