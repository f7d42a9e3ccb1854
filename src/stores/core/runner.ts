import type { StoreApi } from 'zustand';
import { onReconnect } from '@/services/core/reconnect';
import { failureText, type NetworkErrorVariant } from '@/utils/failures/failures';
import { type LoadFailure, toLoadFailure } from '@/utils/failures/loadFailure';
import { setImperativeNetworkError, withdrawNetworkError } from '@/utils/failures/networkErrorTarget';
import { withinSession } from '@/utils/sessionScope';

/** Every feature store's state of its last request. */
export interface RequestStatus {
  loading: boolean;
  error: string | null;
  /** The kind of network error in the last failed load, for screens without content to show. */
  networkError: NetworkErrorVariant | null;
}

type FieldOf<State, Value> = { [Name in keyof State]: State[Name] extends Value ? Name : never }[keyof State];

/** Replacements for the fields `loading` and `error`. */
interface StatusFields<State> {
  flag?: FieldOf<State, boolean>;
  errorField?: FieldOf<State, string | null>;
}

interface Request<State, Answer> extends StatusFields<State> {
  request: () => Promise<Answer>;
  receive?: (answer: Answer) => void;
}

interface Load<State, Answer> extends Request<State, Answer> {
  /** Names what is loaded, whatever the query: of several loads with the same one, only the latest counts. */
  slot: string;
  /** Called if the latest load fails: the existing data may be stale. */
  giveUp?: (reason: unknown) => void;
}

/** What a store needs from a list. */
interface Owned<Value> {
  current: () => Value;
  subscribe: (listener: () => void) => unknown;
  retry: () => void;
  reset: () => void;
}

interface ListStatus {
  isLoading: boolean;
  isLoadingMore: boolean;
  isNumbered: boolean;
  failure: LoadFailure | null;
}

export interface Runner<State> {
  /** Runs a load. Errors are put into the state; network errors also into the app-wide one, with a retry. */
  load<Answer>(load: Load<State, Answer>): Promise<void>;
  /** Like `load`, but also returns the response or throws, unless the session has ended. */
  fetch<Answer>(load: Load<State, Answer>): Promise<Answer>;
  /** Runs a change. Errors are put into the state and thrown: only the change's own form may retry it. */
  change<Answer>(change: Request<State, Answer>): Promise<Answer>;
  /**
   * Creates an action for a client's change whose response doesn't change the state. `show` may put what was
   * sent into a list's rows: if they can't be reloaded afterwards, they must not offer the same again.
   */
  changeOf<Given extends unknown[], Answer>(
    operation: (...given: Given) => Promise<Answer>,
    show?: (...given: Given) => void,
  ): (...given: Given) => Promise<Answer>;
  /**
   * Adds a list to the store: `publish` maps its state to the store's fields. Its loads set the store's
   * loading state, except for further pages of an endless list. Returns the initial fields.
   */
  own<Value extends ListStatus, Fields extends Partial<State>>(
    list: Owned<Value>,
    publish: (list: Value) => Fields,
    fields?: StatusFields<State>,
  ): Fields;
  /** Resets the store and its lists. Pending responses are ignored. */
  reset(): void;
}

export function createRunner<State extends RequestStatus>(store: StoreApi<State>): Runner<State> {
  type Fields = StatusFields<State>;
  const lists: Owned<unknown>[] = [];
  /** The latest load of each slot. */
  const newest = new Map<string, { repeat: () => unknown }>();
  /** For each slot or list, the retry of its last failed load, as passed to the app-wide state. */
  const retries = new Map<unknown, () => void>();
  /** For each failed load that nobody else would retry, the function that stops waiting for the network. */
  const waiting = new Map<unknown, () => void>();
  /** The pending requests, each with its loading flag. The app's own repeats aren't shown, and have none. */
  const running = new Map<unknown, PropertyKey | undefined>();

  const report = (status: object) => store.setState(status as Partial<State>);

  /** Both return the changes to the state. */
  function start(request: object, { flag, errorField }: Fields) {
    running.set(request, flag ?? 'loading');
    return { [flag ?? 'loading']: true, [errorField ?? 'error']: null };
  }

  function finish(request: object) {
    const flag = running.get(request);
    running.delete(request);
    return flag === undefined ? {} : { [flag]: [...running.values()].includes(flag) };
  }

  function fail(slot: unknown, { message, networkError }: LoadFailure, fields: Fields, retry: () => void) {
    report({ [fields.errorField ?? 'error']: message, networkError });
    if (!networkError) return;
    retries.set(slot, retry);
    setImperativeNetworkError(networkError, retry);
  }

  function recover(slot: unknown, status = {}) {
    report({ ...status, networkError: null });
    const retry = retries.get(slot);
    retries.delete(slot);
    if (retry) withdrawNetworkError(retry);
    waiting.get(slot)?.();
    waiting.delete(slot);
  }

  async function ask<Answer>(options: Load<State, Answer>, isRepeat = false): Promise<Answer> {
    const { slot, request, receive, giveUp, errorField = 'error' } = options;
    const mine = { repeat: () => void load(options, true) };
    const isWanted = () => newest.get(slot) === mine;
    newest.set(slot, mine);
    if (isRepeat) running.set(mine, undefined);
    else report(start(mine, options));
    try {
      const answer = await request();
      if (isWanted()) {
        receive?.(answer);
        recover(slot, isRepeat ? { [errorField]: null } : undefined);
      }
      return answer;
    } catch (reason) {
      if (isWanted()) {
        fail(slot, toLoadFailure(reason), options, () => void load(options));
        giveUp?.(reason);
      }
      throw reason;
    } finally {
      report(finish(mine));
    }
  }

  async function load<Answer>(options: Load<State, Answer>, isRepeat?: boolean): Promise<void> {
    const { slot } = options;
    // The error is already in the state. Callers of `fetch` handle their own errors, as lists do.
    await ask(options, isRepeat).catch(() => {
      if (!retries.has(slot) || waiting.has(slot)) return;
      const repeat = () => !running.has(newest.get(slot)) && newest.get(slot)?.repeat();
      waiting.set(slot, onReconnect(repeat));
    });
  }

  async function change<Answer>(options: Request<State, Answer>): Promise<Answer> {
    const { request, receive, errorField } = options;
    const mine = {};
    report(start(mine, options));
    try {
      const answer = await request();
      if (running.has(mine)) receive?.(answer);
      return answer;
    } catch (failure) {
      if (running.has(mine)) report({ [errorField ?? 'error']: failureText(failure) });
      throw failure;
    } finally {
      report(finish(mine));
    }
  }

  const changeOf: Runner<State>['changeOf'] =
    (operation, show) =>
    (...given) =>
      change({ request: () => operation(...given), receive: () => show?.(...given) });

  const own: Runner<State>['own'] = (list, publish, fields = {}) => {
    let last = list.current();
    lists.push(list);
    list.subscribe(() => {
      const [before, now] = [last, list.current()];
      last = now;
      const isBusy = now.isLoading && (now.isNumbered || !now.isLoadingMore);
      const status = isBusy === running.has(list) ? null : isBusy ? start(list, fields) : finish(list);
      report({ ...status, ...publish(now) });
      if (now.failure === before.failure) return;
      if (now.failure) fail(list, now.failure, fields, list.retry);
      else recover(list, { [fields.errorField ?? 'error']: null });
    });
    return publish(last);
  };

  function reset() {
    for (const stopWaiting of waiting.values()) stopWaiting();
    for (const pending of [newest, retries, waiting, running]) pending.clear();
    store.setState(store.getInitialState(), true);
    for (const list of lists) list.reset();
  }

  return {
    // Stores also pass it to `map`, whose index would count as `isRepeat`.
    load: (options) => load(options),
    fetch: (options) => withinSession(ask(options)),
    change,
    changeOf,
    own,
    reset,
  };
}
