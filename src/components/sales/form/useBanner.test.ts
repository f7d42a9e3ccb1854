import { act, renderHook } from '@testing-library/react-native';
import { useBanner } from './useBanner';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a message that comes as the last one ends is still shown', () => {
  const { result } = renderHook(useBanner);
  act(() => result.current.showAlert('success', 'Added'));
  act(() => {
    result.current.showAlert('warning', 'No product found');
    jest.advanceTimersByTime(5000);
  });
  expect(result.current.formAlert?.message).toBe('No product found');
});
