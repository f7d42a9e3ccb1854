import type { StoreApi } from 'zustand';
import { onReconnect } from '@/services/core/reconnect';
import { failureText, type NetworkErrorVariant } from '@/utils/failures/failures';
import { type LoadFailure, toLoadFailure } from '@/utils/failures/loadFailure';
import { setImperativeNetworkError, withdrawNetworkError } from '@/utils/failures/networkErrorTarget';
import { withinSession } from '@/utils/sessionScope';

/** What every feature store knows of its last load or change. */
export interface RequestStatus {
  loading: boolean;
  error: string | null;
  /** Which connection problem the last failed load had, for the screen that has nothing else to draw. */
  networkError: NetworkErrorVariant | null;
}

type FieldOf<State, Value> = { [Name in keyof State]: State[Name] extends Value ? Name : never }[keyof State];

/** The fields that tell of a request in place of `loading` and `error`. */
interface StatusFields<State> {
  flag?: FieldOf<State, boolean>;
  errorField?: FieldOf<State, string | null>;
}

interface Request<State, Answer> extends StatusFields<State> {
  request: () => Promise<Answer>;
  receive?: (answer: Answer) => void;
  fallback: string;
}

interface Load<State, Answer> extends Request<State, Answer> {
  /** Names the question: a newer one of the same name makes the answers to older ones worthless. */
  question: string;
  /** Hears that there is no answer to the newest question: what is held may be out of date. */
  giveUp?: () => void;
}

/** What a store needs to know of a list to own it. */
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
  /** Runs a load. A failure ends in the store's state, and in the app-wide one with a retry that repeats this load. */
  load<Answer>(load: Load<State, Answer>): Promise<void>;
  /** Runs a load whose caller gets the answer or the failure as well, unless the session has ended meanwhile. */
  fetch<Answer>(load: Load<State, Answer>): Promise<Answer>;
  /** Runs a change. A failure ends in the store's state and is passed on: only its own form may repeat a change. */
  change<Answer>(change: Request<State, Answer>): Promise<Answer>;
  /** Makes an action of a client's change whose answer doesn't enter the state. */
  changeOf<Given extends unknown[], Answer>(
    operation: (...given: Given) => Promise<Answer>,
    fallback: string,
  ): (...given: Given) => Promise<Answer>;
  /**
   * Makes a list the store's own: each of its values enters the state under the names that `publish` gives, and its
   * loads count as the store's, but for the further pages of an endless list. Returns the fields to start with.
   */
  own<Value extends ListStatus, Fields extends Partial<State>>(
    list: Owned<Value>,
    publish: (list: Value) => Fields,
    fields?: StatusFields<State>,
  ): Fields;
  /** Puts the store and its lists back to their start. Answers that are still under way are dropped. */
  reset(): void;
}

export function createRunner<State extends RequestStatus>(store: StoreApi<State>): Runner<State> {
  type Fields = StatusFields<State>;
  const lists: Owned<unknown>[] = [];
  const newest = new Map<string, object>();
  /** What repeats each question's last failed load, as the app-wide problem knows it. */
  const retries = new Map<unknown, () => void>();
  /** The loads that have failed, and that nobody else would try again. */
  const cutOff = new Set<unknown>();
  /** The requests under way, each with the flag that it holds up. */
  const running = new Map<object, PropertyKey>();

  const report = (status: object) => store.setState(status as Partial<State>);

  /** Both answer what changes in the state. */
  function start(request: object, { flag, errorField }: Fields) {
    running.set(request, flag ?? 'loading');
    return { [flag ?? 'loading']: true, [errorField ?? 'error']: null };
  }

  function finish(request: object) {
    const flag = running.get(request);
    running.delete(request);
    return flag === undefined ? {} : { [flag]: [...running.values()].includes(flag) };
  }

  function fail(
    question: unknown,
    { message, networkError }: LoadFailure,
    fields: Fields,
    retry: () => void,
  ) {
    report({ [fields.errorField ?? 'error']: message, networkError });
    if (!networkError) return;
    retries.set(question, retry);
    setImperativeNetworkError(networkError, retry);
  }

  function recover(question: unknown, status = {}) {
    report({ ...status, networkError: null });
    const retry = retries.get(question);
    retries.delete(question);
    if (retry) withdrawNetworkError(retry);
  }

  async function ask<Answer>(options: Load<State, Answer>): Promise<Answer> {
    const { question, request, receive, giveUp, fallback } = options;
    const mine = {};
    const isWanted = () => newest.get(question) === mine;
    newest.set(question, mine);
    report(start(mine, options));
    try {
      const answer = await request();
      if (isWanted()) {
        receive?.(answer);
        recover(question);
      }
      return answer;
    } catch (reason) {
      if (isWanted()) {
        fail(question, toLoadFailure(reason, fallback), options, () => void load(options));
        giveUp?.();
      }
      throw reason;
    } finally {
      report(finish(mine));
    }
  }

  async function load<Answer>(options: Load<State, Answer>): Promise<void> {
    // The failure is in the state by now.
    await ask(options).then(
      () => cutOff.delete(options.question),
      () => cutOff.add(options.question),
    );
  }
  // Whoever fetches sees to its own failure, as the lists do.
  onReconnect(() => {
    for (const question of [...cutOff]) retries.get(question)?.();
  });

  async function change<Answer>(options: Request<State, Answer>): Promise<Answer> {
    const { request, receive, fallback, errorField } = options;
    const mine = {};
    report(start(mine, options));
    try {
      const answer = await request();
      if (running.has(mine)) receive?.(answer);
      return answer;
    } catch (failure) {
      if (running.has(mine)) report({ [errorField ?? 'error']: failureText(failure, fallback) });
      throw failure;
    } finally {
      report(finish(mine));
    }
  }

  const changeOf: Runner<State>['changeOf'] =
    (operation, fallback) =>
    (...given) =>
      change({ request: () => operation(...given), fallback });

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
    for (const pending of [newest, retries, cutOff, running]) pending.clear();
    store.setState(store.getInitialState(), true);
    for (const list of lists) list.reset();
  }

  return { load, fetch: (options) => withinSession(ask(options)), change, changeOf, own, reset };
}
