import { readAllPages, readListPage } from './listPage';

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
  ['rows under a name of their own', { data: null, debts: rows(10) }, { ...asked, as: 'debts' }, 11, 2],
  ['nothing but the rows', rows(25), asked, 25, 1],
  ['nothing', null, asked, 0, 0],
])('a page with %s', (_, answer, question, total, totalPages) => {
  expect(readListPage(answer, String, question)).toMatchObject({ total, totalPages });
});

const pageOf = (ids: string, total: number) => ({ data: [...ids].map((id) => ({ id })), total });

test.each([
  ['shifts meanwhile', ['abc', 'cde', 'f'], 6, 'abcdef'],
  ['comes in smaller pages than asked for', ['ab', 'cd', 'e'], 5, 'abcde'],
  ['answers every page alike', ['abc', 'abc'], 9, 'abc'],
])('all of a list is read that %s', async (_, pages, total, all) => {
  const readPage = jest.fn(async ({ page }) => pageOf(pages[page - 1] ?? '', total));
  expect(await readAllPages(readPage, 3)).toEqual(pageOf(all, 0).data);
  expect(readPage).toHaveBeenCalledTimes(pages.length);
});

test('a page that fails leaves no part of the list to be taken for the whole', async () => {
  const readPage = jest.fn().mockResolvedValueOnce(pageOf('ab', 4)).mockRejectedValue(new Error('Busy'));
  await expect(readAllPages(readPage, 2)).rejects.toThrow('Busy');
});
