import { printExportService } from '@/documents/printExportService';
import { cellsOf, textOf } from '@/documents/testing';
import { readService } from '@/domain/services/service';
import { saveTextFile } from '@/platform/files';
import { printPage } from '@/platform/printing';
import { formatDate } from '@/utils/values/dates';
import { exportServicesToCSV, printServicesTable } from './services';

const createdAt = '2026-03-01T12:00:00Z';
const services = [
  {
    id: 'S1',
    name: 'Haircut <b>',
    description: 'Wash and cut',
    price: '1500.5',
    duration: 45,
    categories: ['Hair', 'Beauty'],
    createdAt,
  },
  { name: 'Advice', price: 'free' },
].map(readService);

async function printed(...args: Parameters<typeof printServicesTable>): Promise<string> {
  await printServicesTable(...args);
  return jest.mocked(printPage).mock.lastCall?.[0] ?? '';
}

test('shows the services with the sum and the average of their prices', async () => {
  const page = await printed(services, 'Services Report', { currency: undefined });
  expect(textOf(page)).toContain(
    'Services Report | Total Services | 2 | Total Value | $1500.50 | Average Price | $750.25',
  );
  expect(cellsOf(page)).toEqual([
    ...['1', 'Haircut &lt;b&gt;', 'Wash and cut', '$1500.50', '45 min', 'Hair, Beauty'],
    ...['2', 'Advice', '', '$0.00', '0 min', ''],
  ]);
  expect(page).toContain('A4 portrait');
  await expect(
    printed(services, 'Services Report', { currency: undefined, orientation: 'landscape' }),
  ).resolves.toContain('A4 landscape');
});

test('a general document may print at the same time, a second one of services may not', async () => {
  const showToast = jest.fn();
  const general = printExportService.printDocument({ source: 'a', page: String, empty: '', failure: '' });
  const first = printServicesTable(services, 'T', { currency: '$' });
  await expect(printServicesTable(services, 'T', { currency: '$', showToast })).resolves.toBe(false);
  expect(showToast).toHaveBeenCalledWith('Print already in progress', 'warning');
  await expect(Promise.all([general, first])).resolves.toEqual([true, true]);
});

test('without services there is nothing to print or to export', async () => {
  const showToast = jest.fn();
  await expect(printServicesTable([], 'T', { currency: '$', showToast })).resolves.toBe(false);
  expect(showToast.mock.lastCall).toEqual(['No services to print', 'warning']);
  await expect(exportServicesToCSV([], { showToast })).rejects.toThrow('No services to export');
  expect(showToast.mock.lastCall).toEqual(['Failed to export services', 'error']);
});

test('the file has plain numbers', async () => {
  await exportServicesToCSV(services);
  const [name, text] = jest.mocked(saveTextFile).mock.lastCall ?? [];
  expect(name).toMatch(/^services_export_/);
  expect(text?.split('\n')).toEqual([
    'Service ID,Service Name,Description,Price,Duration (min),Categories,Created At',
    `S1,Haircut <b>,Wash and cut,1500.5,45,"Hair, Beauty",${formatDate(createdAt)}`,
    'N/A,Advice,,0,0,,',
  ]);
});
