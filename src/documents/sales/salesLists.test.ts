import { readSale } from '@/domain/sales/sale';
import { saveTextFile, shareFile } from '@/platform/files';
import { printPage } from '@/platform/printing';
import { exportReturnsToCSV, exportSingleSaleToCSV } from './salesFiles';
import { printSalesTable } from './salesReports';

const sale = readSale({
  id: 's1',
  salesId: 's0',
  customerFName: '<Ann>',
  status: 'paid',
  paymentType: 'bank deposit',
  totalAmount: '110',
  discount: 10,
  salesTaxAmount: 20,
  is_tax_enabled: true,
  salesList: [{ facilityId: 'f1', product: { name: 'Tea', quantity: -4, sellingPrice: 25 } }],
});
const savedTexts = () => jest.mocked(saveTextFile).mock.calls.map(([, text]) => text);

beforeEach(() => jest.clearAllMocks());

test('a cancelled sale keeps its row in the report, and adds no revenue', async () => {
  await printSalesTable([sale, { ...sale, status: 'cancelled' }], 'Sales Report', { currency: '$' });
  const page = jest.mocked(printPage).mock.calls[0]?.[0];
  expect(page).toContain('Total Sales: 2 entries | Total Revenue: $110.00');
  expect(page).toContain('&lt;Ann&gt;');
});

test('the file of returns names the original sale and counts pieces without their sign', async () => {
  await exportReturnsToCSV([sale], { currency: '$' });
  expect(savedTexts()[0]?.split('\n')).toEqual([
    'Date,Return ID,Original Sale ID,Customer,Processed By,Total Refunded,Discount,Tax,Items Count,Total Pieces,Refund Method,Description,Comment',
    ',s1,s0,<Ann>,N/A,$110.00,$10.00,$20.00,1,4,Bank Transfer,,',
  ]);
});

test('one sale is two files, and both are offered; the amounts of the first add up, also with a fee', async () => {
  await exportSingleSaleToCSV({ ...sale, totalAmount: 113 }, { currency: '$' });
  expect(savedTexts().map((text) => text.split('\n')[1])).toEqual([
    's1,<Ann>,,N/A,paid,Bank Transfer,$103.00,$10.00,$20.00,$113.00,,',
    '1,Tea,4,$25.00,$100.00,f1',
  ]);
  expect(shareFile).toHaveBeenCalledTimes(2);
});
