import { keepRows } from '@/services/core/listPage';
import { noteConnection } from '@/services/core/reconnect';
import { ServiceError } from '@/utils/failures/failures';
import { createPaging } from './paging';

const rowsOf = (ids: string) => [...ids].map((id) => ({ id }));
const idsOf = (rows: { id: string }[]) => rows.map(({ id }) => id).join('');

function pagedOnPhone(isNumbered: boolean) {
  const load = jest.fn(async () => ({ data: rowsOf('abcde'), total: 5 }));
  const list = createPaging<{ id: string }, { year: number }, string>({
    load,
    filters: { year: 1 },
    pageSize: 2,
    isNumbered,
    onPhone: (rows, { search }) => rows.filter(({ id }) => !search || search.includes(id)),
  });
  return { list, load, shown: () => idsOf(list.current().rows) };
}

test('rows that come all at once are paged and searched without asking again', async () => {
  const { list, load, shown } = pagedOnPhone(true);
  await list.open('shop');
  await list.goToPage(3);
  expect(shown()).toBe('e');
  list.changeRows((rows) => rows.slice(1));
  expect(list.current()).toMatchObject({ rows: rowsOf('de'), page: 2, total: 4 });

  list.setSearch('bce');
  expect(list.current()).toMatchObject({ rows: rowsOf('bc'), matching: rowsOf('bce'), totalPages: 2 });
  expect(load).toHaveBeenCalledTimes(1);
  list.changeFilters({ year: 2 });
  expect(load).toHaveBeenCalledTimes(2);
});

test('a filter that is chosen again asks for what has come in since', async () => {
  const { list, load } = pagedOnPhone(false);
  await list.open('shop');
  list.changeFilters({ year: 1 });
  expect(load).toHaveBeenCalledTimes(2);
});

test('a reload is joined by the next one, but not once another question has overtaken it', async () => {
  const load = jest.fn(async () => ({ data: rowsOf('a'), total: 1 }));
  const list = createPaging({ load, filters: null });
  await list.open('shop');
  load.mockReturnValueOnce(new Promise(() => undefined));
  list.refresh();
  list.refresh();
  expect(load).toHaveBeenCalledTimes(2);

  list.setSearch('x');
  await list.open('shop', { search: '' });
  await list.refresh();
  expect(load).toHaveBeenCalledTimes(5);
});

test('a document is as new as its press, and searched as its list is', async () => {
  const { list, load, shown } = pagedOnPhone(false);
  await list.open('shop', { search: 'ax' });
  load.mockResolvedValueOnce({ data: rowsOf('xyab'), total: 4 });
  expect(await list.readAll()).toEqual({ data: rowsOf('xa'), total: 2 });
  expect(shown()).toBe('a');
  load.mockRejectedValueOnce(new Error('Busy'));
  await expect(list.readAll()).rejects.toThrow('Busy');
});

test.each([
  ['have come in', 'wxyzabcdef'],
  ['have gone', 'bcdefg'],
])('an endless list whose rows %s meanwhile is read anew up to its next page', async (_, later) => {
  let served = 'abcdefg';
  const list = createPaging<{ id: string }, null, string>({
    load: async ({ page, limit }) => ({
      data: rowsOf(served.slice((page - 1) * limit, page * limit)),
      total: served.length,
    }),
    filters: null,
    pageSize: 2,
  });
  await list.open('shop');
  served = later;
  for (let shown = 4; shown < later.length; shown += 2) {
    await list.open('shop', { append: true });
    expect(idsOf(list.current().rows)).toBe(later.slice(0, shown));
  }
  // A row removed locally shifts the pages, too.
  served = later.slice(1);
  list.changeRows((rows) => rows.slice(1));
  while (list.current().hasMore) await list.open('shop', { append: true });
  expect(idsOf(list.current().rows)).toBe(served);
});

/** Pages of at most three rows, without deleted ones ("-") and those that come twice on one page. */
function servedInThrees(served: string) {
  return async ({ page, limit }: { page: number; limit: number }) => {
    const size = Math.min(limit, 3);
    const data = rowsOf(served.slice((page - 1) * size, page * size));
    const isKept = ({ id }: { id: string }, at: number) => id !== '-' && idsOf(data).indexOf(id) === at;
    return keepRows({ data, total: served.length }, isKept);
  };
}

test.each([
  ['scrolled', 'abcdefghijklmnopqrs', false],
  ['reloaded half-way', 'abcdefghijklmnopqrs', true],
  ['reloaded half-way, and a row comes twice', 'aabcdefghijklmnopqrs', true],
  ['scrolled, and whole pages are deleted', '---abc------defghijklmnopqrs---', false],
])(
  'an endless list is whole where the service sends fewer rows than asked for, %s',
  async (_, served, isReloaded) => {
    const load = servedInThrees(served);
    const list = createPaging<{ id: string }, null, string>({ load, filters: null, pageSize: 5 });
    await list.open('shop');
    for (let page = 2; list.current().hasMore; page += 1) {
      await list.open('shop', { append: true });
      if (isReloaded && page === 5) await list.refresh();
    }
    expect(idsOf(list.current().rows)).toBe('abcdefghijklmnopqrs');
  },
);

test('the last rows of a numbered list can be reached where the service sends fewer than asked for', async () => {
  const load = servedInThrees('aabcdefg');
  const list = createPaging({ load, filters: null, pageSize: 5, isNumbered: true });
  await list.open('shop');
  expect(list.current()).toMatchObject({ rows: rowsOf('ab'), firstNumber: 1, lastNumber: 3, totalPages: 3 });
  await list.goToPage(3);
  await list.refresh();
  const last = { rows: rowsOf('fg'), page: 3, firstNumber: 7, lastNumber: 8, pageSize: 5, totalPages: 3 };
  expect(list.current()).toMatchObject(last);
});

test('a repeat by the app itself is shown as loading if it brings another page', async () => {
  const load = jest.fn(async ({ page }) => ({ data: rowsOf(page === 1 ? 'ab' : 'cd'), total: 4 }));
  const list = createPaging({ load, filters: null, pageSize: 2, isNumbered: true });
  const failOnce = () => load.mockRejectedValueOnce(new ServiceError('No internet connection', 'offline'));
  await list.open('shop');
  failOnce();
  await list.goToPage(2);
  noteConnection(true);
  expect(list.current()).toMatchObject({ rows: rowsOf('ab'), isLoading: true });
  await new Promise(process.nextTick);
  expect(list.current()).toMatchObject({ rows: rowsOf('cd'), isLoading: false });

  failOnce();
  await list.refresh();
  noteConnection(true);
  expect(load).toHaveBeenCalledTimes(5);
  expect(list.current().isLoading).toBe(false);
});

test('a numbered list has one page where the service knows no pages', async () => {
  const load = async () => ({ data: rowsOf('abcde'), total: 5 });
  const list = createPaging({ load, filters: null, pageSize: 2, isNumbered: true });
  await list.open('shop');
  expect(list.current()).toMatchObject({ rows: { length: 5 }, totalPages: 1 });
});

test('an endless list of such rows grows to their end', async () => {
  const { list, load, shown } = pagedOnPhone(false);
  await list.open('shop');
  list.loadMore();
  expect(shown()).toBe('abcd');
  list.loadMore();
  expect(list.current()).toMatchObject({ rows: { length: 5 }, hasMore: false });
  expect(load).toHaveBeenCalledTimes(1);
});

function served() {
  return createPaging<{ id: string }, null, { customerId: number }>({
    load: async ({ page, search }) => ({ data: rowsOf(search || ['ab', 'cd'][page - 1] || ''), total: 4 }),
    filters: null,
    pageSize: 2,
  });
}

test('a page is joined only to the rows of its own question', async () => {
  const list = served();
  await list.open({ customerId: 1 });
  await list.open({ customerId: 1 }, { page: 2, append: true });
  expect(idsOf(list.current().rows)).toBe('abcd');
  await list.open({ customerId: 1 }, { page: 3, append: true, search: 'x' });
  expect(list.current()).toMatchObject({ rows: rowsOf('x'), page: 1 });
  await list.open({ customerId: 2 }, { page: 2, append: true, search: '' });
  expect(list.current()).toMatchObject({ rows: rowsOf('ab'), page: 1 });
});

test('an endless list goes on from the page that the user has gone to, and is reloaded from there', async () => {
  let served = 'abcdefghij';
  const load = (paging: { page: number; limit: number }) => servedInThrees(served)(paging);
  const list = createPaging({ load, filters: null, pageSize: 5 });
  await list.open('shop');
  await list.goToPage(2);
  expect(list.current()).toMatchObject({ rows: rowsOf('def'), firstPage: 2, hasMore: true });
  await list.open('shop', { append: true });
  await list.refresh();
  expect(list.current()).toMatchObject({ rows: rowsOf('defghi'), firstPage: 2, hasMore: true });
  served = 'xabcdefghij';
  await list.open('shop', { append: true });
  expect(list.current()).toMatchObject({ rows: rowsOf('cdefghij'), firstPage: 2, hasMore: false });

  await list.goToPage(4);
  expect(list.current()).toMatchObject({ rows: rowsOf('ij'), firstPage: 4, hasMore: false });
  served = 'abcd';
  await list.refresh();
  expect(list.current()).toMatchObject({ rows: rowsOf('d'), firstPage: 2, total: 4 });
});

test('ticks go with their rows, and with their source', async () => {
  const list = served();
  await list.open({ customerId: 1 });
  list.selectAll(['a', 'b']);
  list.changeRows((rows) => rows.slice(1));
  expect(list.current()).toMatchObject({ selectedIds: ['b'], total: 3 });
  list.open({ customerId: 2 });
  expect(list.current()).toMatchObject({ selectedIds: [], rows: [], isLoading: true });
});
