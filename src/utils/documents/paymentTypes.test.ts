import { getPaymentTypeBadgeStyle, mapPaymentType } from './paymentTypes';

test.each([
  ['CASH DEPOSIT', 'Cash', '#d1fae5'],
  ['bank_transfer', 'Bank Transfer', '#dbeafe'],
  ['debt deposit', 'Credit', '#fef3c7'],
  ['card', 'Card Payment', '#e0e7ff'],
  ['split', 'Split Payment', '#fce7f3'],
  ['split_payment', 'Split Payment', '#f3f4f6'],
  ['pos withdrawal', 'Pos withdrawal', '#f3f4f6'],
  ['credit_note_fully_paid', 'Credit note fully paid', '#f3f4f6'],
  [undefined, 'N/A', '#f3f4f6'],
])('%p is shown as %p on %p', (type, name, background) => {
  expect(mapPaymentType(type)).toBe(name);
  expect(getPaymentTypeBadgeStyle(type).bg).toBe(background);
});
