import { act, renderHook } from '@testing-library/react-native';
import { startMoving } from '@/stores/ui/blocks';
import { useCloseLast } from './useCloseLast';

test('a sheet closes only once the one above it has gone', async () => {
  jest.useFakeTimers();
  const close = jest.fn();
  const { result } = renderHook(() => useCloseLast(close));
  act(() => {
    result.current[1]();
    startMoving();
  });
  await act(async () => {});
  expect(result.current[0]).toBe(true);
  expect(close).not.toHaveBeenCalled();
  await act(async () => jest.advanceTimersByTime(500));
  expect(close).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
