import { printAsync, printToFileAsync } from 'expo-print';
import { Platform } from 'react-native';
import { beforePanels } from './panels';
import { printPage } from './printing';

jest.mock('expo-print', () => ({
  Orientation: { portrait: 'portrait', landscape: 'landscape' },
  printToFileAsync: jest.fn(async () => ({ uri: 'file:///page.pdf' })),
  printAsync: jest.fn(async () => undefined),
}));

const mockFolder = { exists: true, delete: jest.fn() };
jest.mock('expo-file-system', () => ({
  Paths: { cache: 'cache' },
  Directory: jest.fn((...path: string[]) => (path.join('/') === 'cache/Print' ? mockFolder : null)),
}));

const page = '<html><head><style>@page { size: A4 landscape; margin: 10mm; }</style></head></html>';

test('the print service gets the paper and the margins that the page asks for, whatever the size of letters', async () => {
  await expect(printPage(page)).resolves.toBe(true);
  expect(printToFileAsync).toHaveBeenCalledWith(
    expect.objectContaining({
      width: 842,
      height: 595,
      margins: { top: 28, right: 28, bottom: 28, left: 28 },
      textZoom: 100,
    }),
  );
  expect(printAsync).toHaveBeenCalledWith({ uri: 'file:///page.pdf', orientation: 'landscape' });
});

test("the PDFs of earlier runs are deleted before the first one; this run's may still be printing", async () => {
  await printPage(page);
  await printPage(page);
  expect(mockFolder.delete).toHaveBeenCalledTimes(1);
  const [rendered = 0] = jest.mocked(printToFileAsync).mock.invocationCallOrder;
  expect(mockFolder.delete.mock.invocationCallOrder[0]).toBeLessThan(rendered);
});

test('Android, which only opens the dialog, claims nothing', async () => {
  const platform = jest.replaceProperty(Platform, 'OS', 'android');
  await expect(printPage(page)).resolves.toBe(false);
  platform.restore();
});

test('dismissing the dialog is no failure, everything else is', async () => {
  const refusal = (code: string) => Object.assign(new Error(code), { code });
  jest.mocked(printAsync).mockRejectedValueOnce(refusal('ERR_PRINT_INCOMPLETE'));
  await expect(printPage(page)).resolves.toBe(false);
  jest.mocked(printAsync).mockRejectedValueOnce(refusal('ERR_PRINTING_JOB_FAILED'));
  await expect(printPage(page)).rejects.toThrow('ERR_PRINTING_JOB_FAILED');
});

test('a logo that hangs is left out after a while', async () => {
  jest.useFakeTimers();
  jest.mocked(printToFileAsync).mockReturnValueOnce(new Promise(() => undefined));
  const printed = printPage(page);
  await jest.advanceTimersByTimeAsync(10_000);
  await expect(printed).resolves.toBe(true);
  expect(jest.mocked(printToFileAsync).mock.lastCall?.[0]?.html).toContain('img-src data:');
});

test('a page that outlasts its user is printed for nobody', async () => {
  let isThere = true;
  beforePanels(
    async () => undefined,
    () => () => isThere,
  );
  jest.mocked(printAsync).mockClear();
  const printed = printPage(page);
  isThere = false;
  await expect(printed).resolves.toBe(false);
  expect(printAsync).not.toHaveBeenCalled();
});
