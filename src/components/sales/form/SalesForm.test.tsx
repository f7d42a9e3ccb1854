import { act, screen, waitFor } from '@testing-library/react-native';
import { DeviceEventEmitter, Dimensions, Platform } from 'react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { renderPiece } from '@/testing/renderPiece';
import { testing, userOf } from '../../../../local-service/testing/testing';
import { SalesForm } from './SalesForm';

const keyboard = (event: 'keyboardDidShow' | 'keyboardDidHide') =>
  act(() => DeviceEventEmitter.emit(event, { endCoordinates: { screenY: 340, height: 250 } }));

test.each([
  [640, 0],
  [800, 0],
  [844, 1],
])('in a window %i high, the keyboard leaves %i of the tabs and of the buttons', async (height, shown) => {
  const platform = jest.replaceProperty(Platform, 'OS', 'android');
  Dimensions.set({ window: { ...Dimensions.get('window'), width: 360, height } });
  const business = await testing(API_CONFIG.BASE_URL).createBusiness({ products: 1 });
  const { email, password } = userOf(business, 'attendant');
  await useAuthStore.getState().login(email, password);
  await renderPiece(<SalesForm visible formType="sale" onClose={jest.fn()} onSubmit={jest.fn()} />);
  const count = () => [
    screen.queryAllByRole('tab', { name: 'Products' }).length,
    screen.queryAllByRole('button', { name: 'Continue' }).length,
  ];
  // Dragging dismisses the keyboard, but a hardware scanner's field keeps the focus.
  const onDrag = () => screen.UNSAFE_queryAllByProps({ keyboardDismissMode: 'on-drag' }).length > 0;
  await waitFor(() => expect(count()).toEqual([1, 1]));
  expect(onDrag()).toBe(false);
  keyboard('keyboardDidShow');
  expect(onDrag()).toBe(true);
  expect(count()).toEqual([shown, shown]);
  keyboard('keyboardDidHide');
  expect(count()).toEqual([1, 1]);
  platform.restore();
});
