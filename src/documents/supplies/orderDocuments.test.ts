import { cellsOf, textOf } from '@/documents/testing';
import { readSupplyReturn } from '@/domain/supplies/supply';
import { TEA, teaSupply } from '@/domain/supplies/testing';
import { saveTextFile, shareFile } from '@/platform/files';
import { printPage } from '@/platform/printing';
import { exportSingleSupplyToCSV, printReturnOrderDetails, printSupplyOrderDetails } from './orderDetails';
import { exportReturnsToCSV, exportSuppliesToCSV, printSuppliesTable } from './orderLists';

const showToast = jest.fn();
const options = { currency: '$', showToast };
const printed = () => jest.mocked(printPage).mock.lastCall?.[0] ?? '';
const saved = () => jest.mocked(saveTextFile).mock.calls.map(([, text]) => text);
const returned = readSupplyReturn({
  id: 'R1',
  totalAmount: 60,
  status: 'returned',
  paymentType: 'none',
  returnList: [{ product: { ...TEA, quantity: 30, packagingUnit: 'bag', baseUnit: 'kilogram' } }],
});

beforeEach(() => jest.clearAllMocks());

test.each([
  [{ amount: 240 }, ''],
  [{ amount: 200 }, 'Credit Note Applied | -$40.00 | Payable Amount | $200.00 | '],
  [{ amount: 0, creditNoteTotal: 40 }, 'Credit Note Applied | -$40.00 | Payable Amount | $0.00 | '],
  [{ amount: 0 }, 'Payable Amount | $0.00 | '],
  [
    { paymentType: 'cash withdrawal', status: 'returned' },
    'Paid Amount | -$240.00 | Payable Amount | $0.00 | ',
  ],
  [{ paymentType: 'refunded' }, 'Payable Amount | $0.00 | '],
])('the page of a supply with %j', async (amounts, text) => {
  await printSupplyOrderDetails(teaSupply(amounts), options);
  expect(textOf(printed())).toContain(`Total Amount | $240.00 | ${text}Products (1)`);
});

test('the page of a return lists its lines in the units of their products', async () => {
  await printReturnOrderDetails(returned, { ...options, facilityName: 'Front Shop' });
  expect(textOf(printed())).toContain(
    'Return Facility: | Front Shop | Status | returned | Return Type | Exchange/Replacement Return',
  );
  expect(cellsOf(printed())).toEqual([
    '1',
    'Tea',
    '2 bags + 6 kilograms',
    '$2.00',
    '$60.00',
    'Grand Total:',
    '$60.00',
  ]);
});

test('both files of a supply are offered, and the success is told once', async () => {
  await exportSingleSupplyToCSV(teaSupply({ amount: 192 }), options);
  expect(jest.mocked(shareFile).mock.calls.map(([file]) => file.name.replace(/_[\d-]+\.csv$/, ''))).toEqual([
    'supply_S1_order_summary',
    'supply_S1_products',
  ]);
  expect(saved()).toEqual([
    'Order ID,Supplier,Date,Created By,Total Amount,Credit Note Applied,Payable Amount,Status,Payment Type,Facility,Description\n' +
      'S1,Leaf & Co,,,$240.00,$48.00,$192.00,not delivered,Credit,,',
    '#,Product Name,Quantity,Unit Price,Total,Current Stock\n1,Tea,120,$2.00,$240.00,0',
  ]);
  expect(showToast.mock.calls).toEqual([['CSV exported successfully', 'success']]);
});

test('the summary of a supply without lines is offered all the same', async () => {
  await exportSingleSupplyToCSV(teaSupply({ orderList: [] }), options);
  expect(shareFile).toHaveBeenCalledTimes(1);
});

test('the report adds up to its rows, and counts as payable only what is still to pay', async () => {
  const supplies = [
    teaSupply({ amount: 192 }),
    teaSupply({ amount: 0 }),
    teaSupply({ paymentType: 'cash withdrawal' }),
    teaSupply({ status: 'cancelled' }),
  ];
  await printSuppliesTable(supplies, 'Report', {
    ...options,
    startDate: '2026-03-01',
    facilityName: 'Store',
  });
  expect(textOf(printed())).toContain('Total Payable | $192.00 | Facility: Store | #');
  expect(textOf(printed())).not.toContain('-$0.00');
  expect(textOf(printed())).toContain(
    'Total Supplies: 4 entries | Total Amount: $960.00 | Total Payable: $192.00',
  );
});

test('the file of the supplies counts as payable what the report does', async () => {
  const settled = [teaSupply({ paymentType: 'cash withdrawal' }), teaSupply({ status: 'cancelled' })];
  await exportSuppliesToCSV([teaSupply(), ...settled], options);
  const payable = (saved()[0] ?? '').split('\n').map((line) => line.split(',')[6]);
  expect(payable).toEqual(['Payable Amount', '$240.00', '$0.00', '$0.00']);
});

test('the file of the returns has a row for each', async () => {
  await exportReturnsToCSV([returned], options);
  expect(saved()).toEqual([
    'Date,Return ID,Supplier,Created By,Total Amount,Items Count,Total Pieces,Status,Return Type,Facility,Description\n' +
      ',R1,,,$60.00,1,30,returned,Exchange Return,,',
  ]);
});
