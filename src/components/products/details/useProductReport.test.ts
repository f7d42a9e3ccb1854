import { act, renderHook } from '@testing-library/react-native';
import { readProduct } from '@/domain/products/product';
import { ThemeProvider } from '@/hooks/ui/useTheme';
import { canShareFiles, saveTextFile } from '@/platform/files';
import { openPrintablePage, printPage } from '@/platform/printing';
import { openDialog } from '@/stores/ui/overlays';
import { useProductReport } from './useProductReport';

const broken = new Error('broken');

test.each([
  [
    'handleShareReport',
    () => jest.mocked(canShareFiles).mockResolvedValueOnce(false),
    'Share Error',
    'Sharing is not available on this device',
  ],
  [
    'handleShareReport',
    () => jest.mocked(saveTextFile).mockRejectedValueOnce(broken),
    'Share Error',
    'Failed to share report. Please try again.',
  ],
  [
    'handleExportCSV',
    () => jest.mocked(saveTextFile).mockRejectedValueOnce(broken),
    'Export Error',
    'Failed to export product details. Please try again.',
  ],
  [
    'handlePrintProduct',
    () => {
      jest.mocked(printPage).mockRejectedValueOnce(broken).mockRejectedValueOnce(broken);
      jest.mocked(openPrintablePage).mockRejectedValueOnce(broken);
    },
    'Print Error',
    'Failed to print product details. Please try again.',
  ],
] as const)('%s tells what went wrong: %#', async (action, breakIt, title, message) => {
  jest.spyOn(console, 'warn').mockImplementation();
  const details = { product: readProduct({ name: 'Cola' }), facilities: [], priceHistory: [] };
  const { result } = renderHook(() => useProductReport(details), { wrapper: ThemeProvider });
  await act(async () => {});

  await act(() => result.current[action]());
  expect(openDialog()).toBeUndefined();

  breakIt();
  const pressed = result.current[action]();
  await act(async () => {});
  expect(openDialog()).toMatchObject({ title, message });
  openDialog()?.answer(true);
  await pressed;
});
