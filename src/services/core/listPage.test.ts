import { ServiceError } from '@/utils/failures/failures';
import { testing } from '../../../local-service/testing/testing';
import { API_CONFIG } from './addresses/endpoints';
import { readAllPages, readListPage, readPage } from './listPage';

const rows = (count: number) => Array.from({ length: count }, (_, at) => ({ id: at }));
const asked = { page: 1, limit: 10 };

test.each([
  ['a total beside the rows', { data: rows(1), total: '45', limit: 20 }, asked, 45, 3],
  ['figures of their own', { data: rows(1), pagination: { totalItems: 45, totalPages: 5 } }, asked, 45, 5],
  ['pages under another name', { data: rows(1), pagination: { total: 45, pages: 9 } }, asked, 45, 9],
  ['no total, but pages', { data: rows(10), total: null, totalPages: 3 }, asked, 21, 3],
  ['the last of those pages', { data: rows(7), page: 3, totalPages: 3 }, asked, 27, 3],
  ['no figures and a full page', { data: rows(10), total: null, totalPages: null }, asked, 11, 2],
  ['no figures and a page with room', { data: rows(7), page: '2' }, asked, 17, 2],
  ['a page that is full by its own limit', { data: rows(5), limit: 5 }, asked, 6, 2],
  ['a page beyond the end', { data: [], total: 0, page: 3 }, asked, 0, 0],
  ['a total below its own rows', { data: rows(2), total: 0 }, asked, 2, 1],
  ['no figures where no page was asked for', { data: rows(2) }, {}, 2, 1],
  ['rows under a name of their own', { data: [], debts: rows(10) }, { ...asked, as: 'debts' }, 11, 2],
  ['nothing but the rows', rows(25), asked, 25, 1],
  ['nothing', null, asked, 0, 0],
  ['none of the rows that it counts', { data: [], total: 30, totalPages: 3 }, asked, 0, 0],
])('a page with %s', (_, answer, question, total, totalPages) => {
  expect(readListPage(answer, String, question)).toMatchObject({ total, totalPages });
});

test('a success without a list is an empty one, an error in its place is none', () => {
  expect(readListPage({ success: true, error: null }, String).data).toEqual([]);
  expect(() => readListPage({ success: true, error: 'Too busy' }, String)).toThrow('Too busy');
});

test('"not found" is an empty list if the service says why, and the end of one on a later page', async () => {
  const service = testing(API_CONFIG.BASE_URL);
  const { tenantId } = await service.createBusiness({ empty: true });
  async function ask(page: number, body: object, status = 404) {
    await service.addFault({ tenantId, kind: 'refuse', status, body });
    const question = { query: { page, limit: 10 }, fallback: 'Failed to fetch sales' };
    return readPage(`/api/tenants/${tenantId}/sales`, question, String);
  }
  expect(await ask(1, { message: 'No sales yet' })).toMatchObject({ data: [], total: 0, totalPages: 0 });
  expect(await ask(3, { message: 'No sales found' })).toMatchObject({ data: [], total: 20 });
  await expect(ask(1, {})).rejects.toThrow('Failed to fetch sales (HTTP 404)');
  await expect(ask(1, { message: 'Not today' }, 403)).rejects.toThrow('Not today');
});

/** A list of letters from a service that limits its pages to three rows. */
function serve(pages: string[], total: number) {
  const asked: number[] = [];
  return {
    asked,
    async askPage({ page }: { page: number }) {
      asked.push(page);
      return { data: [...(pages[page - 1] ?? '')].map((id) => ({ id })), total };
    },
  };
}

const read = async (...question: Parameters<typeof readAllPages<{ id: string }>>) =>
  (await readAllPages(...question)).map(({ id }) => id).join('');

test.each([
  ['comes in smaller pages than asked for', ['abc', 'def', 'ghi', 'jkl', 'm'], 13, 'abcdefghijklm', 5],
  ['shifts meanwhile', ['abc', 'cde', 'f'], 6, 'abcdef', 3],
  ['answers every page alike', ['abc', 'abc'], 6, 'abc', 2],
])('all of a list is read that %s', async (_, pages, total, all, requests) => {
  const { askPage, asked } = serve(pages, total);
  expect(await read(askPage)).toBe(all);
  expect(asked).toHaveLength(requests);
});

test('no more is read than is wanted, and nothing for somebody who has left', async () => {
  const { askPage, asked } = serve(['abc', 'def', 'ghi'], 900);
  const progress = jest.fn();
  expect(await read(askPage, { most: 5, onRows: progress })).toBe('abcde');
  expect(progress.mock.calls.map(([rows, count]) => [rows.length, count])).toEqual([
    [3, 5],
    [5, 5],
  ]);
  await expect(read(askPage, { isWanted: () => false })).rejects.toThrow();
  expect(asked).toEqual([1, 2]);
});

test('a page that fails leaves no part of the list to be taken for the whole', async () => {
  const { askPage } = serve(['abc'], 4);
  const breakLater = (paging: { page: number }) =>
    paging.page > 1 ? Promise.reject(new Error('Busy')) : askPage(paging);
  await expect(read(breakLater)).rejects.toThrow('Busy');
});

test('what takes too long is asked for again in quarters, one at a time, and so is the rest', async () => {
  const asked: string[] = [];
  let underWay = 0;
  async function askPage({ page, limit }: { page: number; limit: number }) {
    asked.push(`${page}/${limit}`);
    underWay += 1;
    await Promise.resolve();
    const isSlow = underWay * limit > 100;
    underWay -= 1;
    if (isSlow) throw new ServiceError('', 'timeout');
    return { data: rows(260).slice((page - 1) * limit, page * limit), total: 260 };
  }
  expect(await readAllPages(askPage)).toEqual(rows(260));
  const quarters = [5, 6, 7, 8, 9, 10, 11].map((page) => `${page}/25`);
  expect(asked).toEqual(['1/100', '2/100', '3/100', ...quarters]);
});

test('where smaller pages start elsewhere, a list is read anew from its start', async () => {
  let isSlow = true;
  async function askPage({ page, limit }: { page: number; limit: number }) {
    if (page > 1 && isSlow) {
      isSlow = false;
      throw new ServiceError('', 'timeout');
    }
    // One row fewer than requested.
    return { data: rows(250).slice((page - 1) * (limit - 1), page * (limit - 1)), total: 250 };
  }
  expect(await readAllPages(askPage)).toEqual(rows(250));
  isSlow = true;
  await expect(readAllPages(askPage, { canShrink: false })).rejects.toMatchObject({ networkCode: 'timeout' });
});

test('after a slow first page the others come one at a time, and a timeout still makes them smaller', async () => {
  const asked: string[] = [];
  const clock = jest.spyOn(Date, 'now').mockReturnValue(0);
  async function askPage({ page, limit }: { page: number; limit: number }) {
    asked.push(`${page}/${limit}`);
    clock.mockReturnValue(8000);
    await Promise.resolve();
    if (page === 3) throw new ServiceError('', 'timeout');
    return { data: rows(300).slice((page - 1) * limit, page * limit), total: 300 };
  }
  expect(await readAllPages(askPage)).toEqual(rows(300));
  expect(asked).toEqual(['1/100', '2/100', '3/100', '9/25', '10/25', '11/25', '12/25']);
  clock.mockRestore();
});
