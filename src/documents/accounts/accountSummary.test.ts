import { cellsOf } from '@/documents/testing';
import { readAccount } from '@/domain/accounts/account';
import { printPage } from '@/platform/printing';
import { printAccountSummaryTable } from './accountSummary';

test('the balances and their total, which is the one on screen', async () => {
  const accounts = [
    { accountType: 'Cash', accountName: 'Cash at Hand', balance: 100 },
    { accountType: 'Debt', accountName: 'Debt Account', balance: 40 },
    { accountType: 'Bank', accountName: 'Tom & Co', balance: '60' },
    { accountType: 'Card', accountName: 'New', balance: readAccount({ balance: 'none' }).balance },
  ];
  const options = { currency: 'GHS', total: 160 };
  await expect(printAccountSummaryTable(accounts, 'Account Summary', options)).resolves.toBe(true);
  const page = jest.mocked(printPage).mock.calls[0]?.[0] ?? '';
  expect(cellsOf(page)).toEqual([
    ...['1', 'Cash', 'Cash at Hand', 'GHS100.00'],
    ...['2', 'Debt', 'Debt Account', 'GHS40.00'],
    ...['3', 'Bank', 'Tom &amp; Co', 'GHS60.00'],
    ...['4', 'Card', 'New', 'GHS0.00'],
    ...['Total Balance', 'GHS160.00'],
  ]);
});

test('without accounts there is nothing to print', async () => {
  const showToast = jest.fn();
  await expect(printAccountSummaryTable([], 'T', { currency: '$', total: 0, showToast })).resolves.toBe(
    false,
  );
  expect(showToast).toHaveBeenCalledWith('No data to print', 'warning');
});
