import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useMissingRows } from './useMissingRows';
import { type PageRequest, usePagedList } from './usePagedList';

/** A list of so many rows in pages of two, with the sizes that it asks for, and the sums that were shown. */
function renderList(total: number) {
  const asked: number[] = [];
  const sums = new Set<number>();
  const all = Array.from({ length: total }, (_, id) => ({ id }));
  async function load({ page, limit }: PageRequest<null>) {
    asked.push(limit);
    return { data: all.slice((page - 1) * limit, page * limit), total };
  }
  const { result } = renderHook(() => {
    const list = usePagedList({ source: 'till', load, filters: null, pageSize: 2 });
    if (!useMissingRows(list) && list.isCurrent) sums.add(list.rows.length);
    return list;
  });
  return { asked, sums, list: () => result.current };
}

test('the missing rows follow the first page, and come with it when the list is reloaded', async () => {
  const { asked, sums, list } = renderList(100);
  await waitFor(() => expect(list().rows).toHaveLength(100));
  await act(() => list().refresh());
  expect(asked).toEqual([2, 100, 100]);
  expect([...sums]).toEqual([100]);
});

test('they are left to the user if one request would not bring them all', async () => {
  const { asked, sums, list } = renderList(101);
  await waitFor(() => expect(list().rows).toHaveLength(2));
  expect(asked).toEqual([2]);
  expect([...sums]).toEqual([2]);
});
