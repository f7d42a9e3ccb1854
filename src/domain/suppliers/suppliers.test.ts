import { teaSupply } from '../supplies/testing';
import { compensation, isPastExpiry, readCreditNote } from './creditNote';
import { openDealings } from './openDealings';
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
  [{ status: 'active', availableBalance: 20, usedAmount: 4 }, /partly used, with 20 still on it/],
  [{ status: 'active', availableBalance: 0.001, usedAmount: 24 }, /has been used/],
  [{ status: 'used' }, /has been used/],
  [{ status: 'cancelled', usedAmount: 4 }, /has been used/],
  [{ status: 'cancelled' }, /^$/],
  [{ status: 'expired' }, /^$/],
])('goods whose credit note is %p: the notice on replacing them is %p', (note, text) => {
  expect(compensation(readCreditNote(note), String) ?? '').toMatch(text);
});

test('what is open with a supplier are his debts, open orders and credit notes, and nothing that is settled', () => {
  const paid = { paymentType: 'cash withdrawal' };
  const settled = [teaSupply({ ...paid, status: 'delivered' }), teaSupply({ status: 'cancelled' })];
  const spent = readCreditNote({ status: 'used', usedAmount: 24 });
  expect(openDealings(settled, [spent], String)).toBeUndefined();
  const open = [
    teaSupply({ status: 'delivered' }),
    teaSupply({ amount: 100 }),
    teaSupply({ ...paid, status: 'Partial' }),
  ];
  expect(openDealings([...settled, ...open], [readCreditNote({ availableBalance: 24 })], String)).toBe(
    'Still open with this supplier:\n' +
      '• 2 unpaid supplies: 340\n• 1 order not fully delivered\n• 1 credit note: 24',
  );
});
