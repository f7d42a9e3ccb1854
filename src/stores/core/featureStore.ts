import { create, type StateCreator, type StoreApi, type UseBoundStore } from 'zustand';
import { classifyNetworkError, failureText, type NetworkErrorVariant } from '@/utils/failures/failures';
import { setImperativeNetworkError, withdrawNetworkError } from '@/utils/failures/networkErrorTarget';
import { holdSession, onSessionEnd } from '@/utils/sessionScope';

/** What every feature store knows of its last load or change. */
export interface RequestStatus {
  loading: boolean;
  error: string | null;
  /** Which connection problem the last failed load had, for the screen that has nothing else to draw. */
  networkError: NetworkErrorVariant | null;
}

interface Load<Answer> {
  /** Names the question: a newer one of the same name makes the answers to older ones worthless. */
  question: string;
  request: () => Promise<Answer>;
  receive: (answer: Answer) => void;
  fallback: string;
}

interface Change<Answer> {
  request: () => Promise<Answer>;
  receive?: (answer: Answer) => void;
  fallback: string;
}

export interface Runner {
  /** Runs a load. A failure ends in the store's state, and in the app-wide one with a retry that repeats this load. */
  load<Answer>(load: Load<Answer>): Promise<void>;
  /** Runs a change. A failure ends in the store's state and is passed on: only its own form may repeat a change. */
  change<Answer>(change: Change<Answer>): Promise<Answer>;
}

const IDLE: RequestStatus = { loading: false, error: null, networkError: null };

type Creator<Own> = (
  set: StoreApi<Own & RequestStatus>['setState'],
  get: () => Own & RequestStatus,
  run: Runner,
) => Own;

/** Creates the state store of a feature, which empties itself when the session ends or changes hands. */
export function createFeatureStore<Own extends object>(
  creator: Creator<Own>,
): UseBoundStore<StoreApi<Own & RequestStatus>> {
  const initialize: StateCreator<Own & RequestStatus> = (set, get, store) => ({
    ...IDLE,
    ...creator(set, get, createRunner(store)),
  });
  const useStore = create<Own & RequestStatus>()(initialize);
  onSessionEnd(() => useStore.setState(useStore.getInitialState(), true));
  return useStore;
}

function createRunner<State extends RequestStatus>(store: StoreApi<State>): Runner {
  const newest = new Map<string, symbol>();
  /** What repeats each question's last failed load, as the app-wide problem knows it. */
  const retries = new Map<string, () => void>();
  let running = 0;
  onSessionEnd(() => {
    running = 0;
    retries.clear();
  });

  const report = (status: Partial<RequestStatus>) => store.setState(status as Partial<State>);

  /** Answers a test for whether the outcome may still enter the state. */
  function start(): { isCurrent: () => boolean; finish: () => void } {
    const isSameSession = holdSession();
    running += 1;
    report({ loading: true, error: null });
    return {
      isCurrent: isSameSession,
      finish: () => {
        if (!isSameSession()) return;
        running -= 1;
        report({ loading: running > 0 });
      },
    };
  }

  async function load<Answer>(options: Load<Answer>): Promise<void> {
    const { question, request, receive, fallback } = options;
    const mine = Symbol(question);
    newest.set(question, mine);
    const { isCurrent, finish } = start();
    const isWanted = () => isCurrent() && newest.get(question) === mine;
    try {
      const answer = await request();
      if (!isWanted()) return;
      receive(answer);
      report({ networkError: null });
      const retry = retries.get(question);
      if (retry) withdrawNetworkError(retry);
    } catch (failure) {
      if (!isWanted()) return;
      const networkError = classifyNetworkError(failure);
      report({ error: failureText(failure, fallback), networkError });
      if (!networkError) return;
      const retry = () => void load(options);
      retries.set(question, retry);
      setImperativeNetworkError(networkError, retry);
    } finally {
      finish();
    }
  }

  async function change<Answer>({ request, receive, fallback }: Change<Answer>): Promise<Answer> {
    const { isCurrent, finish } = start();
    try {
      const answer = await request();
      if (isCurrent()) receive?.(answer);
      return answer;
    } catch (failure) {
      if (isCurrent()) report({ error: failureText(failure, fallback) });
      throw failure;
    } finally {
      finish();
    }
  }

  return { load, change };
}
