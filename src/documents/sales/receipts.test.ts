import { textOf } from '@/documents/testing';
import { readSale } from '@/domain/sales/sale';
import { printPage } from '@/platform/printing';
import { printReturnDetails, printSaleDetails } from './receipts';

const SALE = {
  id: 'S1',
  customerFName: '<b>Nora',
  status: 'paid',
  paymentType: 'split',
  salesTaxAmount: 3,
  totalAmount: '63',
  salesList: [
    {
      product: { name: 'Tea', quantity: 24, sellingPrice: 2, displayQuantity: 2, displayUnit: 'box' },
      facilityId: 'a',
      facilityName: 'Shop',
    },
    { product: { quantity: -3, sellingPrice: 4 } },
  ],
  splitPayments: [{ type: 'pos deposit', amount: 63 }],
};

async function printed(print: typeof printSaleDetails, more: object = {}) {
  await print(readSale({ ...SALE, ...more }), { currency: '$' });
  return textOf(jest.mocked(printPage).mock.lastCall?.[0] ?? '');
}

test('a sale is listed by facility, with the parts of its payment', async () => {
  const text = await printed(printSaleDetails, { comment: 'Unseen' });
  expect(text).toContain('Customer | &lt;b&gt;Nora');
  expect(text).toMatch(
    /Shop \| Total: \$48.00.*1 \| Tea \| 2 box \(24 pcs\).*unknown \| Total: \$12.00.*1 \| Unknown \| 3 piece/,
  );
  expect(text).toContain(
    'Subtotal: | $60.00 | GRAND TOTAL: | $63.00 | Split Payments: | Card Payment: | $63.00 | Thank you',
  );
});

test.each([
  [0, 'paid'],
  [20, 'partial'],
  [63, 'credit'],
])('of a split payment that was sent as "paid", %d is owed: %s', async (outstandingAmount, status) => {
  expect(await printed(printSaleDetails, { outstandingAmount })).toContain(`Status | ${status} |`);
});

test('a return is one list, with its reason', async () => {
  const text = await printed(printReturnDetails, {
    salesId: 'S0',
    is_tax_enabled: true,
    discount: 1,
    description: 'Torn',
  });
  expect(text).toMatch(/Original Sale ID \| S0.*1 \| Tea \| 2 box \| .*2 \| Unknown/);
  expect(text).toContain(
    'Discount: | -$1.00 | Tax (Tax): | $3.00 | TOTAL REFUNDED: | $63.00 | Return Reason: | Torn',
  );
});

test('a receipt whose code cannot be made is printed with the facts in its place', async () => {
  jest.spyOn(console, 'warn').mockImplementationOnce(() => undefined);
  expect(await printed(printSaleDetails, { customerLName: 'x'.repeat(4000) })).toMatch(
    /TRANSACTION INFO \| ID: S1.*Amount: \$63.00/,
  );
});
