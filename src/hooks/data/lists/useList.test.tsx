import { router, Stack, useLocalSearchParams } from 'expo-router';
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { PagedList } from '@/components/ui/list/PagedList';
import { createFeatureStore } from '@/stores/core/featureStore';
import { createPaging, type List } from '@/stores/core/paging';
import { renderPiece } from '@/testing/renderPiece';
import { endSessionScope } from '@/utils/sessionScope';
import { useList } from './useList';

interface Order {
  id: string;
}

const load = jest.fn();

const useOrders = createFeatureStore<{ list: List<Order, null, string> }>((_set, _get, run) =>
  run.own(createPaging<Order, null, string>({ load, filters: null }), (list) => ({
    list,
  })),
);

function useOrdersOf(customer: string) {
  return useList(
    useOrders((state) => state.list),
    customer,
  );
}

beforeEach(() => {
  endSessionScope();
  load
    .mockReset()
    .mockImplementation(async ({ source }) => ({ data: [{ id: `Order of ${source}` }], total: 1 }));
});

function Orders() {
  return (
    <PagedList
      list={useOrdersOf('Ama')}
      noun="orders"
      nameOf={({ id }) => id}
      onOpen={() => {}}
      columns={[]}
      card={({ id }) => <Text>{id}</Text>}
      empty={<Text>No orders</Text>}
    />
  );
}

test("the list component draws a store's list, but not what failed before the screen asked", async () => {
  const { list } = useOrders.getState();
  await list.open('Ama');
  load.mockRejectedValueOnce(new Error('Long ago'));
  await list.refresh();

  await renderPiece(<Orders />);
  expect(screen.getByText('Order of Ama')).toBeVisible();
  expect(screen.queryByText('Long ago')).toBeNull();
  expect(load).toHaveBeenCalledTimes(3);
});

test('a screen asks anew after a reset, but not after the session has ended', async () => {
  await renderPiece(<Orders />);
  await act(async () => useOrders.getState().list.reset());
  expect(screen.getByText('Order of Ama')).toBeVisible();
  await act(async () => endSessionScope());
  expect(useOrders.getState().list.rows).toEqual([]);
  expect(load).toHaveBeenCalledTimes(2);
});

const drawn = new Set<string>();

function Customer() {
  const { name } = useLocalSearchParams<{ name: string }>();
  const { rows } = useOrdersOf(name);
  for (const { id } of rows) drawn.add(`${name}: ${id}`);
  return <Text>{rows[0]?.id}</Text>;
}

test("a screen never shows another's rows, and asks again when it comes back into view", async () => {
  renderRouter({ _layout: () => <Stack />, '[name]': Customer, index: () => null }, { initialUrl: '/Ama' });
  await screen.findByText('Order of Ama');
  for (const path of ['/Kofi', '/']) {
    await act(async () => router.push(path as '/'));
    await act(async () => router.back());
    expect(await screen.findByText('Order of Ama')).toBeVisible();
  }
  expect(load.mock.calls.map(([{ source }]) => source)).toEqual(['Ama', 'Kofi', 'Ama', 'Ama']);
  expect([...drawn]).toEqual(['Ama: Order of Ama', 'Kofi: Order of Kofi']);
});

const useBills = createFeatureStore<{ list: List<Order, { month: string }, string> }>((_set, _get, run) =>
  run.own(
    createPaging<Order, { month: string }, string>({
      load: async ({ filters }) => ({ data: [{ id: `Bill of ${filters.month}` }], total: 1 }),
      filters: { month: '' },
    }),
    (list) => ({ list }),
  ),
);

function Bills() {
  const held = useBills((state) => state.list);
  const { rows, changeFilters } = useList(held, 'shop', { filters: { month: 'May' } });
  return <Text onPress={() => changeFilters({ month: 'April' })}>{rows[0]?.id}</Text>;
}

test('a screen comes back to its own filters, whatever another has asked of the same list', async () => {
  renderRouter({ _layout: () => <Stack />, index: Bills, other: Bills });
  fireEvent.press(await screen.findByText('Bill of May'));
  await screen.findByText('Bill of April');
  await act(async () => router.push('/other' as '/'));
  await screen.findByText('Bill of May');
  await act(async () => router.back());
  expect(await screen.findByText('Bill of April')).toBeVisible();
});
