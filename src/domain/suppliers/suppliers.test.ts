import { teaSupply } from '../supplies/testing';
import { isPastExpiry, readCreditNote, whyNotResupplied } from './creditNote';
import { whyNotDeleted } from './openDealings';
import { supplierContact, validateSupplier } from './supplierForm';

test('blanks alone fill no field', () => {
  expect(validateSupplier({ ...supplierContact(), businessName: '  ', email: ' ' })).toEqual({
    businessName: 'Business name is required',
    fName: 'First name is required',
    lName: 'Last name is required',
    email: 'Email is required',
    phone: 'Phone number is required',
    address: 'Address is required',
  });
});

test.each([
  [' ada@shop.example ', undefined],
  ['orders: ada@shop.example or call', undefined],
  ['ada@shop', 'Email is invalid'],
  ['ada@shop. ', 'Email is invalid'],
  ['ada @shop.example', 'Email is invalid'],
])('the e-mail "%s" gets the message %s', (email, message) => {
  expect(validateSupplier({ ...supplierContact(), email }).email).toBe(message);
});

test.each([
  ['2026-03-14', true],
  ['2026-03-15', false],
  ['2026-03-15T00:00:00.000Z', false],
  [null, false],
])('on the 15th of March, a note valid through %s is past its expiry: %s', (expiryDate, isPast) => {
  expect(isPastExpiry(readCreditNote({ expiryDate }), '2026-03-15')).toBe(isPast);
});

test.each([
  [{ status: 'active', availableBalance: 24 }, /still open, with 24 on it/],
  [{ status: 'active', availableBalance: 20, usedAmount: 4 }, /has been used/],
  [{ status: 'used' }, /has been used/],
  [{ status: 'cancelled', usedAmount: 4 }, /has been used/],
  [{ status: 'cancelled' }, /^$/],
  [{ status: 'expired' }, /^$/],
])('goods whose credit note is %p: their replacement is refused with %p', (note, text) => {
  expect(whyNotResupplied(readCreditNote(note), String) ?? '').toMatch(text);
});

test('a supplier is kept for his debts, his open orders and his credit notes, and for nothing that is settled', () => {
  const paid = { paymentType: 'cash withdrawal' };
  const settled = [teaSupply({ ...paid, status: 'delivered' }), teaSupply({ status: 'cancelled' })];
  const spent = readCreditNote({ status: 'used', usedAmount: 24 });
  expect(whyNotDeleted(settled, [spent], String)).toBeUndefined();
  const open = [
    teaSupply({ status: 'delivered' }),
    teaSupply({ amount: 100 }),
    teaSupply({ ...paid, status: 'Partial' }),
  ];
  expect(whyNotDeleted([...settled, ...open], [readCreditNote({ availableBalance: 24 })], String)).toBe(
    "This supplier can't be deleted while something is open:\n" +
      '• 2 unpaid supplies: 340\n• 1 order not fully delivered\n• 1 credit note: 24',
  );
});
