import { act, fireEvent, screen } from '@testing-library/react-native';
import { RefreshControl, Text } from 'react-native';
import { usePagedList } from '@/hooks/data/usePagedList';
import { renderPiece } from '@/testing/renderPiece';
import { PagedList } from './PagedList';

interface Shelf {
  id: string;
}

const load = jest.fn();
const onOpen = jest.fn();
const edit = jest.fn();

function Shelves() {
  const list = usePagedList<Shelf, null>({ source: 'shop', load, fallback: 'Failed', filters: null });
  return (
    <PagedList
      list={list}
      noun="shelves"
      nameOf={({ id }) => id}
      onOpen={onOpen}
      columns={[]}
      card={({ id }) => <Text>{id}</Text>}
      actions={(shelf) => [{ icon: 'pencil', label: 'Edit', onPress: () => edit(shelf) }]}
      empty={<Text>No shelves</Text>}
    />
  );
}

test('shows each state of a list, and never a failure as an empty one', async () => {
  let fail = (_: Error) => {};
  load.mockReturnValueOnce(new Promise((_, reject) => (fail = reject)));
  await renderPiece(<Shelves />);
  const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));
  expect(screen.getByText('Loading shelves...')).toBeVisible();
  await act(async () => fail(new Error('Not today')));
  expect(screen.getByText('Not today')).toBeVisible();

  load.mockResolvedValueOnce({ data: [], total: 0 });
  await press('Try Again');
  expect(screen.getByText('No shelves')).toBeVisible();

  const refresh = () => act(() => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  load.mockResolvedValueOnce({ data: [{ id: 'Top' }], total: 2 });
  await refresh();
  await press('Top');
  expect(onOpen).toHaveBeenCalledWith({ id: 'Top' });
  await press('Edit Top');
  expect(edit).toHaveBeenCalledWith({ id: 'Top' });

  load.mockRejectedValueOnce(new Error('Still not'));
  await press('Load More');
  expect(screen.getByText('Still not')).toBeOnTheScreen();
  expect(screen.getByText('Top')).toBeVisible();

  load.mockResolvedValueOnce({ data: [{ id: 'Bottom' }], total: 2 });
  await press('Load More');
  expect(await screen.findByText('Bottom')).toBeVisible();
  expect(screen.getByText('No more shelves to load')).toBeVisible();
});
