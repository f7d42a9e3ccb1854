import { act, fireEvent, screen } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { renderRoutes } from '@/testing/renderRoutes';
import { type TestBusiness, testing, userOf } from '../../../../local-service/testing/testing';
import { ActivityScreen } from './ActivityScreen';

const service = testing(API_CONFIG.BASE_URL);
let shop: TestBusiness;

beforeAll(async () => {
  shop = await service.createBusiness();
  const { email, password } = userOf(shop, 'attendant');
  await service.recordSale({ email });
  await service.recordSale({ email });
  await useAuthStore.getState().login(email, password);
});

const open = () => renderRoutes({ index: ActivityScreen });

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const search = (text: string) =>
  fireEvent.changeText(screen.getByPlaceholderText('Search activities...'), text);

test('activities are searched and narrowed down on the phone', async () => {
  open();
  expect(await screen.findAllByText('Sale')).toHaveLength(2);
  search('nowhere to be found');
  expect(screen.getByText('No Activities Found')).toBeVisible();
  press('Clear Filters');
  expect(screen.getAllByText('Sale')).toHaveLength(2);

  press('Filter');
  fireEvent.press(screen.getByRole('radio', { name: 'Services Only' }));
  expect(screen.getByText('Showing services activities')).toBeOnTheScreen();
  expect(screen.queryByText('Sale')).toBeNull();
  press('Remove Services only');
  expect(screen.getAllByText('Sale')).toHaveLength(2);
  // Otherwise the list would keep rendering during the next test.
  screen.unmount();
});

test('a failure is no empty list, and leaves a loaded one alone', async () => {
  const refusal = { kind: 'refuse', status: 500, body: { message: 'Not today' } } as const;
  const refuseNext = () => service.addFault({ tenantId: shop.tenantId, path: 'dashboard-stats', ...refusal });
  await refuseNext();
  open();
  expect(await screen.findByText('Not today')).toBeVisible();
  press('Try Again');
  expect(await screen.findAllByText('Sale')).toHaveLength(2);

  await refuseNext();
  await act(() => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  expect(screen.getByText('Not today')).toBeOnTheScreen();
  expect(screen.getAllByText('Sale')).toHaveLength(2);
});

test('the whole period is listed, or else a note tells how much', async () => {
  const { email } = userOf(shop, 'attendant');
  for (let sale = 0; sale < 20; sale += 1) await service.recordSale({ email });
  open();
  expect(await screen.findAllByText('Sale')).not.toHaveLength(0);
  expect(screen.queryByText(/^The latest/)).toBeNull();

  const data = { sales: { total: 3 }, services: { total: 1 }, recentActivities: [{ type: 'sale' }] };
  const answer = { kind: 'refuse', status: 200, body: { success: true, data } } as const;
  await service.addFault({ tenantId: shop.tenantId, path: 'dashboard-stats', ...answer });
  await act(() => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  expect(screen.getByText('The latest 1 of 4 activities')).toBeVisible();
  screen.unmount();
});
