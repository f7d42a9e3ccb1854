import { cellsOf, textOf } from '@/documents/testing';
import { readRenderedService } from '@/domain/services/renderedService';
import { saveTextFile } from '@/platform/files';
import { printPage } from '@/platform/printing';
import { formatDate } from '@/utils/values/dates';
import { exportRenderedServicesToCSV, printRenderedServicesTable } from './renderedServices';

const timeStamp = '2026-03-01T12:00:00Z';
const rendered = [
  {
    id: '64fe0c1b2a3d4e5f60718293',
    timeStamp,
    customerFName: 'Walk-in Customer',
    customerLName: '',
    paymentType: 'cash deposit',
    totalAmount: '1500.5',
    outstandingAmount: 20,
    servicesList: [{}, {}],
    status: 'paid',
    fName: 'Ada',
    lName: 'Obi',
  },
  {},
].map(readRenderedService);

async function printed(options: { startDate?: string; endDate?: string } = {}): Promise<string> {
  await printRenderedServicesTable(rendered, 'Rendered Services Report', { currency: undefined, ...options });
  return jest.mocked(printPage).mock.lastCall?.[0] ?? '';
}

test('shows what was rendered, with the total', async () => {
  const page = await printed();
  expect(textOf(page)).toContain(
    'Total Records | 2 | Total Amount | $1500.50 | Average Amount | $750.25 | #',
  );
  expect(cellsOf(page)).toEqual([
    ...['1', formatDate(timeStamp), '60718293', 'Walk-in Customer', 'CASH', '$1500.50', '2', 'paid'],
    ...['2', 'N/A', 'N/A', '', 'N/A', '$0.00', '0', 'N/A'],
    ...['TOTAL:', '$1500.50', '', ''],
  ]);
});

test('the period is named when it has both ends', async () => {
  await expect(printed({ startDate: '2026-03-01', endDate: '2026-03-31' })).resolves.toContain(
    'Period: 2026-03-01 to 2026-03-31',
  );
  await expect(printed({ startDate: '2026-03-01' })).resolves.not.toContain('Period');
});

test('without records there is nothing to print or to export', async () => {
  const showToast = jest.fn();
  await expect(printRenderedServicesTable([], 'T', { currency: '$', showToast })).resolves.toBe(false);
  expect(showToast.mock.lastCall).toEqual(['No rendered services to print', 'warning']);
  await expect(exportRenderedServicesToCSV([], { showToast })).rejects.toThrow(
    'No rendered services to export',
  );
  expect(showToast.mock.lastCall).toEqual(['Failed to export rendered services', 'error']);
});

test('the file has whole identifiers and plain numbers', async () => {
  await exportRenderedServicesToCSV(rendered);
  const [name, text] = jest.mocked(saveTextFile).mock.lastCall ?? [];
  expect(name).toMatch(/^rendered_services_export_/);
  expect(text?.split('\n')).toEqual([
    'Service ID,Date,Customer,Payment Type,Total Amount,Items Count,Status,Outstanding Amount,Created By,Description',
    `64fe0c1b2a3d4e5f60718293,${formatDate(timeStamp)},Walk-in Customer,cash deposit,1500.5,2,paid,20,Ada Obi,`,
    'N/A,N/A,N/A,N/A,0,0,N/A,0,N/A,',
  ]);
});
