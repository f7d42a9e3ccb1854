import { cellsOf, textOf } from '@/documents/testing';
import { readStockTransfer } from '@/domain/facilities/stockTransfer';
import { canShareFiles, saveTextFile, shareFile } from '@/platform/files';
import { printPage, savePdfFile } from '@/platform/printing';
import { exportSingleTransferToCSV, exportSingleTransferToPDF, printSingleTransfer } from './transfer';
import { printTransfersTable } from './transfers';

const printed = () => jest.mocked(printPage).mock.lastCall?.[0] ?? '';
const transfer = readStockTransfer({
  id: 't1',
  status: 'cancelled',
  productName: 'Tea <b>',
  quantity: '12',
  wholesalePrice: 1.5,
  initiatedBy: 'Ada',
});

test('the report adds all listed transfers, and words each quantity as well as it can', async () => {
  const transfers = [
    { status: 'pending', quantity: 10, displayBreakdown: { displayString: '1 box' }, displayQuantity: 10 },
    { status: 'completed', quantity: 20, displayQuantity: 20, displayUnit: 'can' },
    { status: 'cancelled', quantity: 5 },
  ].map(readStockTransfer);
  await printTransfersTable(transfers, 'Report', { statusFilter: 'pending', startDate: '2026-03-01' });
  expect(textOf(printed())).toContain(
    'Total Transfers | 3 | Total Items Moved | 35 | Completed | 1 | Pending | 1 | Status: pending | #',
  );
  expect(cellsOf(printed())).toEqual(expect.arrayContaining(['1 box', '20 can', '5 pieces']));
});

test("a transfer's page and file are in the business's currency", async () => {
  await printSingleTransfer(transfer, { currency: '€' });
  expect(textOf(printed())).toContain(
    'Tea &lt;b&gt; | Quantity: | 12 pieces | Wholesale Price: | €1.50 | Timeline | Transfer Created | N/A | By: Ada | Transfer Cancelled',
  );
  await exportSingleTransferToCSV(transfer, { currency: '€' });
  expect(jest.mocked(saveTextFile).mock.lastCall?.[1]).toContain('€1.50,Ada');
});

test('the PDF is announced only when it was offered to other apps', async () => {
  const showToast = jest.fn();
  const send = () => exportSingleTransferToPDF(transfer, { currency: '€', showToast });
  await expect(send()).resolves.toBe(true);
  expect(shareFile).toHaveBeenLastCalledWith(
    expect.objectContaining({ name: expect.stringMatching(/^transfer_t1_[\d-]{10}T[\d-]{8}\.pdf$/) }),
    'Export Transfer PDF',
  );
  jest.mocked(canShareFiles).mockResolvedValueOnce(false);
  await expect(send()).resolves.toBe(false);
  jest.mocked(savePdfFile).mockRejectedValueOnce(new Error('Disk full'));
  await expect(send()).rejects.toThrow('Disk full');
  expect(showToast.mock.calls).toEqual([
    ['PDF exported successfully', 'success'],
    ['Sharing not available', 'warning'],
    ['Failed to export PDF', 'error'],
  ]);
});
