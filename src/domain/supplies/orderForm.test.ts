import type { Account } from '@/domain/accounts/account';
import { readProduct } from '@/domain/products/product';
import { startLine } from '@/domain/products/stockLine';
import { readSupplier } from '@/domain/suppliers/supplier';
import {
  appliedNotes,
  describeOrder,
  EMPTY_ORDER,
  noteCap,
  type OrderForm,
  toSupply,
  validateOrder,
} from './orderForm';
import { TEA } from './testing';

const money = (amount: number) => amount.toFixed(2);
const origin = { tenantId: 't', description: '', fName: 'Ama', lName: 'Owusu', timeStamp: 'now' };
const line = { ...startLine(readProduct({ ...TEA, quantity: 30 })), quantity: 120 };
const supplier = readSupplier({ id: 'leaf', businessName: 'Leaf & Co' });
const order: OrderForm = { ...EMPTY_ORDER, lines: [line], supplier };
const bank = { id: 'bank', accountNumber: '0042', balance: 200 } as Account;
const byBank = { paymentType: 'bank withdrawal', account: bank } as const;
const note = (id: string, appliedAmount: number | null, availableBalance = 500) => ({
  id,
  noteNumber: id,
  availableBalance,
  appliedAmount,
});

test.each<[Partial<OrderForm>, string | undefined]>([
  [{ lines: [{ ...line, quantity: 0 }] }, 'Quantity must be greater than 0 for Tea'],
  [{ lines: [{ ...line, quantity: 27.6 }] }, 'Tea: This product is sold in whole units only'],
  [{ lines: [{ ...line, costPrice: 0 }] }, 'Cost price must be greater than 0 for Tea'],
  [{ lines: [{ ...line, quantity: 54006381333931 }] }, 'Check the quantity of Tea'],
  [{ lines: [{ ...line, sellingPrice: null }] }, 'Enter a number for Tea'],
  [{ lines: [{ ...line, product: { ...line.product, isDeleted: true } }] }, 'No longer there: Tea'],
  [{ notes: [note('A', null)] }, 'Enter a number for A'],
  [{ notes: [note('A', 30, 20)] }, 'A has only 20.00 left'],
  [{ notes: [note('A', 240.01)] }, 'Credit note total cannot exceed order total'],
  [{ ...byBank, account: null }, 'Please select an account for the payment type'],
  [byBank, 'Insufficient balance. Available: 200.00, Required: 240.00'],
  [{ ...byBank, notes: [note('A', 40)] }, undefined],
  [{ paymentType: 'cash withdrawal' }, undefined],
])('case %#: the first problem of an order', (changes, problem) => {
  const form = { ...order, ...changes };
  const payer = form.account ? bank : undefined;
  expect(Object.values(validateOrder('supply', form, payer, money)).find(Boolean)).toBe(problem);
});

test('a return may have broken pieces', () => {
  const form = { ...order, lines: [{ ...line, quantity: 0.6 }] };
  expect(validateOrder('return', form, undefined, money).lines).toBeUndefined();
});

test('a note pays no more than its balance, nor than the others leave', () => {
  const [a, b] = [note('A', 100, 100), note('B', 20)];
  expect([a, b].map((one) => noteCap({ ...order, notes: [a, b] }, one))).toEqual([100, 140]);
});

test.each([
  [0.125, [note('A', 3.13)], [3.125], 0],
  [0.125, [note('A', 2), note('B', 1.13)], [2, 1.125], 0],
  [0.125, [note('A', 3)], [3], 0.125],
  // The note covers all but a fraction of a cent, which isn't owed.
  [0.12492, [note('A', 3.12, 3.12)], [3.12], 0],
])('25 pieces at %d with the notes %j', (costPrice, notes, applied, amount) => {
  const form = { ...order, lines: [{ ...line, quantity: 25, costPrice }], notes };
  expect(appliedNotes(form).map(({ appliedAmount }) => appliedAmount)).toEqual(applied);
  const creditNoteTotal = applied.reduce((sum, one) => sum + one);
  expect(toSupply(form, origin)).toMatchObject({ creditNoteTotal, amount });
});

test('a supply carries its account and its credit only where it has them', () => {
  const sent = (changes: Partial<OrderForm>) =>
    JSON.parse(JSON.stringify(toSupply({ ...order, ...changes }, origin)));
  expect(Object.keys(sent({ notes: [note('A', 0)] })).join(' ')).toBe(
    'tenantId description totalAmount fName lName timeStamp supplierId suppliedBy orderList paymentType status amount',
  );
  expect(sent({ ...byBank, notes: [note('A', 48)] })).toMatchObject({
    totalAmount: 240,
    amount: 192,
    creditNoteTotal: 48,
    accountNumber: '0042',
    accountId: 'bank',
    orderList: [{ product: { quantity: 120, displayQuantity: 10, displayUnit: 'carton', currentStock: 30 } }],
  });
});

test('the description sums the order up', () => {
  const by = { author: 'Ama Owusu', money };
  expect(describeOrder('supply', EMPTY_ORDER, by)).toBe('');
  expect(describeOrder('supply', { ...order, ...byBank, notes: [note('A', 48)] }, by)).toContain(
    'SUPPLY ORDER: | Supplier: Leaf & Co | Items: 10.00 cartons Tea | Total: 240.00 | Payment: Bank Transfer (0042) | ' +
      'Credit Notes Applied: 48.00 | Net Payable: 192.00 | Created by: Ama Owusu | Date: ',
  );
});
