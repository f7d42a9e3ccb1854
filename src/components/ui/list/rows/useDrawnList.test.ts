import { act, renderHook } from '@testing-library/react-native';
import { useDrawnList } from './useDrawnList';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const draw = (rows: string[]) => renderHook(useDrawnList<{ rows: string[] }>, { initialProps: { rows } });
const nextFrame = () => act(() => jest.advanceTimersByTime(17));

test('a further page is drawn with the next frame', () => {
  const { result, rerender } = draw(['a']);
  rerender({ rows: ['a', 'b'] });
  expect(result.current.rows).toEqual(['a']);
  nextFrame();
  expect(result.current.rows).toEqual(['a', 'b']);
});

test.each([
  ['the first page', [], ['a']],
  ['a shorter list', ['a', 'b'], ['a']],
  ['a longer list of other rows', ['a', 'b'], ['a', 'c', 'd']],
])('%s is drawn at once', (_case, before, after) => {
  const { result, rerender } = draw(before);
  rerender({ rows: after });
  expect(result.current.rows).toEqual(after);
});

test('a page that was waiting is dropped with its list', () => {
  const { result, rerender } = draw(['a']);
  rerender({ rows: ['a', 'b'] });
  rerender({ rows: [] });
  expect(result.current.rows).toEqual([]);
  nextFrame();
  expect(result.current.rows).toEqual([]);
});
