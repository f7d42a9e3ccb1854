import { act, renderHook } from '@testing-library/react-native';
import { AppState, type AppStateStatus, type LayoutChangeEvent, useWindowDimensions } from 'react-native';
import { followWindow } from './windowSize';

const [[, hear] = []] = jest.mocked(AppState.addEventListener).mock.calls;

function become(state: AppStateStatus) {
  AppState.currentState = state;
  act(() => hear?.(state));
}

const resize = (width: number, height: number) =>
  act(() => followWindow({ nativeEvent: { layout: { x: 0, y: 0, width, height } } } as LayoutChangeEvent));

test('a resized window counts at once, but while the app is left only its size at the return', () => {
  const { result } = renderHook(useWindowDimensions);
  const { scale, fontScale } = result.current;
  become('active');
  resize(600, 900);
  expect(result.current).toEqual({ width: 600, height: 900, scale, fontScale });

  become('background');
  resize(1200, 800);
  expect(result.current.width).toBe(600);
  become('active');
  expect(result.current).toEqual({ width: 1200, height: 800, scale, fontScale });
});
