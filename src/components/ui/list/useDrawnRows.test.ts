import { act, renderHook } from '@testing-library/react-native';
import { useDrawnRows } from './useDrawnRows';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const draw = (initialProps: string[]) => renderHook(useDrawnRows<string>, { initialProps });
const nextFrame = () => act(() => jest.advanceTimersByTime(17));

test('a further page is drawn with the next frame', () => {
  const { result, rerender } = draw(['a']);
  rerender(['a', 'b']);
  expect(result.current).toEqual(['a']);
  nextFrame();
  expect(result.current).toEqual(['a', 'b']);
});

test.each([
  ['the first page', [], ['a']],
  ['a shorter list', ['a', 'b'], ['a']],
  ['a longer list of other rows', ['a', 'b'], ['a', 'c', 'd']],
])('%s is drawn at once', (_case, before, after) => {
  const { result, rerender } = draw(before);
  rerender(after);
  expect(result.current).toEqual(after);
});

test('a page that was waiting is dropped with its list', () => {
  const { result, rerender } = draw(['a']);
  rerender(['a', 'b']);
  rerender([]);
  expect(result.current).toEqual([]);
  nextFrame();
  expect(result.current).toEqual([]);
});
