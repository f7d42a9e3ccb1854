import { ServiceError } from '@/utils/failures/failures';
import { receiveNetworkErrors } from '@/utils/failures/networkErrorTarget';
import { endSessionScope } from '@/utils/sessionScope';
import { createFeatureStore } from './featureStore';
import { createPaging } from './paging';

type Page = { data: { id: string }[]; total: number };

interface Shelves {
  shelves: Page['data'];
  note: Page | null;
  noteLoading: boolean;
  noteError: string | null;
  fetchShelves(page?: number): Promise<Page>;
  fetchNote(): Promise<Page>;
}

const asked: { page?: number; resolve: (page: Page) => void; reject: (reason: Error) => void }[] = [];
const ask = (page?: number) => new Promise<Page>((resolve, reject) => asked.push({ page, resolve, reject }));
const pageOf = (id: string) => ({ data: [{ id }], total: 9 });
const settled = () => new Promise((resolve) => setTimeout(resolve));

const useShelves = createFeatureStore<Shelves>((set, _get, run) => {
  const shelves = createPaging({ load: ({ page }) => ask(page), filters: null });
  return {
    ...run.own(shelves, ({ rows }) => ({ shelves: rows })),
    note: null,
    noteLoading: false,
    noteError: null,
    fetchShelves: (page) => shelves.fetch('shop', { page, append: Boolean(page) }),
    fetchNote: () =>
      run.fetch({
        slot: 'note',
        request: ask,
        receive: (note) => set({ note }),
        flag: 'noteLoading',
        errorField: 'noteError',
      }),
  };
});
const store = useShelves.getState;

beforeEach(() => {
  endSessionScope();
  asked.length = 0;
});

test('each caller gets its own answer or failure, the state only the newest, under its own flag', async () => {
  const [older, newer] = [store().fetchNote(), store().fetchNote()];
  expect(store()).toMatchObject({ noteLoading: true, loading: false });
  asked[1]?.reject(new Error('No'));
  await expect(newer).rejects.toThrow('No');
  asked[0]?.resolve(pageOf('old'));
  expect(await older).toEqual(pageOf('old'));
  expect(store()).toMatchObject({ note: null, noteLoading: false, noteError: 'No', error: null });
});

test('a list that loses its connection offers the app a retry of that page, and takes it back', async () => {
  const app = { report: jest.fn(), withdraw: jest.fn() };
  const stepDown = receiveNetworkErrors(app);
  const first = store().fetchShelves();
  expect(store().loading).toBe(true);
  asked[0]?.resolve(pageOf('a'));
  await first;

  const second = store().fetchShelves(2);
  asked[1]?.reject(new ServiceError('Gone', 'offline'));
  await expect(second).rejects.toThrow('Gone');
  expect(store()).toMatchObject({ loading: false, networkError: 'offline', shelves: [{ id: 'a' }] });

  const [, retry] = app.report.mock.calls[0];
  retry();
  asked[2]?.resolve(pageOf('b'));
  await settled();
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 2]);
  expect(store()).toMatchObject({ error: null, networkError: null, shelves: [{ id: 'a' }, { id: 'b' }] });
  expect(app.withdraw).toHaveBeenCalledWith(retry);
  stepDown();
});

test('what was asked in a session reaches neither the state nor its caller after it', async () => {
  const caller = jest.fn();
  for (const asking of [store().fetchShelves(), store().fetchNote()]) asking.then(caller, caller);
  endSessionScope();
  for (const { resolve } of asked) resolve(pageOf('secret'));
  await settled();
  expect(store()).toMatchObject({ shelves: [], note: null, loading: false, noteLoading: false });
  expect(caller).not.toHaveBeenCalled();
});
