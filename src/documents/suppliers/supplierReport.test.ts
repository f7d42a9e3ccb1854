import { cellsOf, textOf } from '@/documents/testing';
import { readSupplier } from '@/domain/suppliers/supplier';
import { summarizeSupplier } from '@/domain/suppliers/supplierSummary';
import { readSupply, readSupplyReturn } from '@/domain/supplies/supply';
import {
  generateSupplierPrintHTML,
  generateSupplyDetailPrintHTML,
  type SupplierReport,
} from './supplierReport';

const options = { formatCurrency: (amount: number) => `$${amount.toFixed(2)}` };
const supply = readSupply({
  id: 'supply-12345678',
  totalAmount: 100,
  status: 'delivered',
  paymentType: 'cash withdrawal',
  creditNoteTotal: 15,
  orderList: [{ product: { name: '<Tea>', quantity: 40, costPrice: '2.50' } }],
});
const supplies = [supply, readSupply({ totalAmount: 50, status: 'partial', paymentType: 'credit' })];

const report = (given: Partial<SupplierReport>) =>
  textOf(
    generateSupplierPrintHTML(
      {
        supplier: readSupplier({ businessName: 'Ada & Sons' }),
        range: { startDate: '2026-03-01', endDate: '2026-03-15' },
        supplies: { rows: supplies, total: 25 },
        returns: { rows: [], total: 0 },
        ...given,
      },
      options,
    ),
  );

test('the net amount counts delivered supplies, paid or not, and beside it stands what is owed', () => {
  const summary = summarizeSupplier(supplies, [readSupplyReturn({ totalAmount: 120 })]);
  const text = report({ summary });
  expect(text).toContain('Total Supplies | 2 | $150.00 | Total Returns | 1 | $120.00');
  expect(text).toContain(
    'Net Amount | $-20.00 | Amount owed: $50.00 | Supply History (First 2 of 25 Transactions)',
  );
  expect(text).toContain('No return records found');
});

test('a supply prints its lines, and its credit where it has any', () => {
  const page = generateSupplyDetailPrintHTML(supply, options);
  expect(cellsOf(page)).toEqual(['1', '&lt;Tea&gt;', '40', '$2.50', '$100.00']);
  expect(textOf(page)).toMatch(/Reference: 12345678.*Credit Applied: -\$15\.00/);
  const bare = textOf(generateSupplyDetailPrintHTML(readSupply({}), options));
  expect(bare).toContain('Items Supplied (0) | No items found | This is');
});
