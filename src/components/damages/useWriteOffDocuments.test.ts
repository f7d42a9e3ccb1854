import { renderHook } from '@testing-library/react-native';
import { readDamage, type WriteOff } from '@/domain/damages/writeOff';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { saveTextFile } from '@/platform/files';
import { openPrintablePage, printPage } from '@/platform/printing';
import { useOverlays } from '@/stores/core/overlays';
import { useWriteOffDocuments } from './useWriteOffDocuments';

const LIST = {
  readAll: async () => ({ data: [readDamage({ id: 'd' })], total: 1 }),
} as unknown as PagedListState<WriteOff>;

test('a failed document is told of in few words', async () => {
  for (const broken of [printPage, openPrintablePage, saveTextFile])
    jest.mocked(broken).mockRejectedValue(new Error('No room'));
  const { result } = renderHook(() => useWriteOffDocuments('damage'));
  await result.current.printList(LIST, {});
  await result.current.exportList(LIST, {});
  expect(useOverlays.getState().toasts).toMatchObject([
    { message: 'Failed to print' },
    { message: 'Failed to export' },
  ]);
});
