import { readAllPages, readListPage } from './listPage';

test.each([
  [{ data: [1], total: '45', limit: 20 }, 45, 3],
  [{ data: [1], pagination: { totalItems: 45, totalPages: 5 } }, 45, 5],
  [{ data: [1], pagination: { total: 45, pages: 9 } }, 45, 9],
  [{ data: [1, 2] }, 2, 1],
  [[1, 2, 3], 3, 1],
  [null, 0, 0],
])('the page %j has %d rows on %d pages', (answer, total, totalPages) => {
  expect(readListPage(answer, String)).toMatchObject({ total, totalPages });
});

const pageOf = (ids: string, total: number) => ({ data: [...ids].map((id) => ({ id })), total });

test.each([
  ['shifts meanwhile', ['abc', 'cde', 'f'], 6, 'abcdef'],
  ['comes in smaller pages than asked for', ['ab', 'cd', 'e'], 5, 'abcde'],
  ['names no total', ['abc', 'd'], 0, 'abcd'],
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
