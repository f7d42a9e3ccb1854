import { act, renderHook } from '@testing-library/react-native';
import { useReloadWhenInDoubt } from '@/hooks/data/forms/useReloadWhenInDoubt';
import { appState } from '@/platform/testing/appState';
import { useFreshSession } from './useFreshSession';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  [29, 0],
  [30, 1],
])('after %i seconds in the pocket what is on screen loads anew %i times', (seconds, times) => {
  const reload = jest.fn();
  renderHook(() => {
    useFreshSession();
    useReloadWhenInDoubt(reload);
  });
  act(() => {
    // iOS tells of each stage on the way out.
    appState.become(false);
    jest.advanceTimersByTime(seconds * 1000 - 500);
    appState.become(false);
    jest.advanceTimersByTime(500);
    appState.become(true);
    appState.become(true);
  });
  expect(reload).toHaveBeenCalledTimes(times);
});
