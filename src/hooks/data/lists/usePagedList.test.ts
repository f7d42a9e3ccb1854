import { act, renderHook } from '@testing-library/react-native';
import { ServiceError } from '@/utils/failures/failures';
import { endSessionScope } from '@/utils/sessionScope';
import { type PageAnswer, type PageRequest, usePagedList } from './usePagedList';

interface Row {
  id: string;
}

interface Question extends PageRequest<{ category: string }> {
  answer: (ids: string, total?: number) => Promise<void>;
  refuse: (message: string) => Promise<void>;
}

/** A list whose requests are answered by the test. */
function renderList(options: { isNumbered?: boolean } = {}) {
  const asked: Question[] = [];
  const load = (request: PageRequest<{ category: string }>) =>
    new Promise<PageAnswer<Row>>((resolve, reject) => {
      asked.push({
        ...request,
        answer: (ids, total = ids.length) =>
          act(async () => resolve({ data: [...ids].map((id) => ({ id })), total })),
        refuse: (message) => act(async () => reject(new ServiceError(message, 'http_error', 400))),
      });
    });
  const { result, rerender } = renderHook(
    ({ source }: { source: string }) =>
      usePagedList({ source, load, filters: { category: '' }, pageSize: 2, ...options }),
    { initialProps: { source: 'shop' } },
  );
  return {
    asked,
    last: () => asked.at(-1) as Question,
    list: () => result.current,
    ids: () => result.current.rows.map(({ id }) => id).join(''),
    /** Switches to another business's or view's list. */
    moveTo: (source: string) => rerender({ source }),
  };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a search starts when the typing rests, and only the newest question is answered', async () => {
  const { asked, last, list, ids } = renderList();
  await last().answer('ab', 4);

  for (const text of ['t', 'te', 'tea']) act(() => list().searchField.onChange(text));
  expect(list()).toMatchObject({ searchText: 'tea', isCurrent: false });
  act(() => jest.advanceTimersByTime(500));
  expect(asked.map(({ search }) => search)).toEqual(['', 'tea']);

  const tea = last();
  act(() => list().setFilters({ category: 'Drinks' }));
  expect(last()).toMatchObject({ search: 'tea', filters: { category: 'Drinks' }, page: 1 });
  await last().answer('d');
  await tea.answer('xyz');
  expect(ids()).toBe('d');
  expect(list()).toMatchObject({ isCurrent: true, isLoading: false, total: 1 });
});

test('a further page that failed is asked for again, and one that brings nothing new is the last', async () => {
  const { asked, last, list, ids } = renderList();
  await last().answer('ab', 9);

  act(() => list().loadMore());
  act(() => list().loadMore());
  await last().refuse('Busy');
  expect(ids()).toBe('ab');
  expect(list()).toMatchObject({ failure: { message: 'Busy' }, isLoadingMore: false, hasMore: true });

  act(() => list().loadMore());
  await last().answer('bc', 9);
  for (const page of ['de', 'de']) {
    act(() => list().loadMore());
    await last().answer(page, 9);
  }
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 2, 3, 4]);
  expect(ids()).toBe('abcde');
  expect(list()).toMatchObject({ failure: null, hasMore: false });
});

test('a reload asks for all rows that the list holds, and replaces them together', async () => {
  const { last, list, ids } = renderList();
  await last().answer('ab', 5);
  act(() => list().loadMore());
  await last().answer('cd', 5);

  act(() => void list().refresh());
  expect(last()).toMatchObject({ page: 1, limit: 4 });
  expect(ids()).toBe('abcd');
  await last().answer('xabc', 6);
  expect(ids()).toBe('xabc');
  act(() => list().loadMore());
  expect(last()).toMatchObject({ page: 3, limit: 2 });
});

test('a failed reload leaves the rows, a failed new question does not', async () => {
  const { last, list, ids } = renderList();
  await last().answer('ab');

  act(() => void list().refresh());
  await last().refuse('Busy');
  expect(ids()).toBe('ab');
  expect(list().failure?.message).toBe('Busy');

  act(() => list().searchFor('tea'));
  expect(list().failure).toBeNull();
  await last().refuse('Not today');
  expect(ids()).toBe('');
  expect(list().failure?.message).toBe('Not today');
});

test('rows whose reload failed are not made to look fresh by a further page', async () => {
  const { last, list, ids } = renderList();
  await last().answer('ab', 4);
  act(() => void list().refresh());
  await last().refuse('Busy');

  act(() => list().loadMore());
  expect(list().isStale).toBe(true);
  await last().answer('bc', 3);
  expect(last().page).toBe(1);
  expect(ids()).toBe('bc');
  expect(list().isStale).toBe(false);

  act(() => list().loadMore());
  expect(list()).toMatchObject({ isLoadingMore: true, isStale: false });
});

test('nothing of another business or session is shown', async () => {
  const { last, list, ids, moveTo } = renderList();
  await last().answer('ab');
  const refresh = list().refresh;

  moveTo('branch');
  expect(ids()).toBe('');
  await last().answer('x');
  expect(ids()).toBe('x');

  act(() => void refresh());
  act(endSessionScope);
  await last().answer('secret');
  expect(ids()).toBe('x');
});

test('a numbered list shows one page at a time, and the last one when the wanted one has gone', async () => {
  const { last, list, ids } = renderList({ isNumbered: true });
  await last().answer('ab', 6);

  act(() => void list().goToPage(3));
  expect(ids()).toBe('ab');
  await last().answer('', 3);
  expect(last().page).toBe(2);
  await last().answer('c', 3);
  expect(ids()).toBe('c');
  expect(list()).toMatchObject({ page: 2, total: 3, hasMore: false });

  act(() => list().setPageSize(50));
  expect(last()).toMatchObject({ page: 1, limit: 50 });
});
