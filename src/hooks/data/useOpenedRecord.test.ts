import { act, renderHook } from '@testing-library/react-native';
import { useOverlays } from '@/stores/ui/overlays';
import { useOpenedRecord } from './useOpenedRecord';

test('a record comes up unless its user has opened something else meanwhile', async () => {
  const answers: (() => void)[] = [];
  const read = (id: string) => new Promise<{ id: string }>((resolve) => answers.push(() => resolve({ id })));
  const { result } = renderHook(() => useOpenedRecord(read, 'Failed'));
  const answer = () => act(async () => answers.pop()?.());
  const layer = { id: Symbol(), depth: 1 };

  await act(async () => result.current.open('a'));
  act(() => useOverlays.setState({ layers: [layer] }));
  await answer();
  expect(result.current).toMatchObject({ record: null, openingId: '' });

  act(() => useOverlays.setState({ layers: [] }));
  await act(async () => result.current.open('a'));
  await answer();
  expect(result.current.record).toEqual({ id: 'a' });
});
