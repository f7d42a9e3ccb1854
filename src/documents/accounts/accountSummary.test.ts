import { cellsOf } from '@/documents/testing';
import { readAccount } from '@/domain/accounts/account';
import { printPage } from '@/platform/printing';
import { printAccountSummaryTable } from './accountSummary';

test('the balances add up, debt included', async () => {
  const accounts = [
    { accountType: 'Cash', accountName: 'Cash at Hand', balance: 100 },
    { accountType: 'Debt', accountName: 'Debt Account', balance: 40 },
    { accountType: 'Bank', accountName: 'Tom & Co', balance: '60' },
    { accountType: 'Card', accountName: 'New', balance: readAccount({ balance: 'none' }).balance },
  ];
  await expect(printAccountSummaryTable(accounts, 'Account Summary', { currency: 'GHS' })).resolves.toBe(
    true,
  );
  const page = jest.mocked(printPage).mock.calls[0]?.[0] ?? '';
  expect(cellsOf(page)).toEqual([
    ...['1', 'Cash', 'Cash at Hand', 'GHS100.00'],
    ...['2', 'Debt', 'Debt Account', 'GHS40.00'],
    ...['3', 'Bank', 'Tom &amp; Co', 'GHS60.00'],
    ...['4', 'Card', 'New', 'GHS0.00'],
    ...['Total Balance', 'GHS200.00'],
  ]);
});

test('without accounts there is nothing to print', async () => {
  const showToast = jest.fn();
  await expect(printAccountSummaryTable([], 'T', { currency: '$', showToast })).resolves.toBe(false);
  expect(showToast).toHaveBeenCalledWith('No data to print', 'warning');
});
