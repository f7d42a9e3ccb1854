import { customerFormOf, toCustomerInput, validateCustomerForm } from './customerForm';

const filled = { fName: ' Ann ', lName: 'Lee', phone: '1', address: 'Here', credit_limit: '' };

test('every missing entry is named at once', () => {
  expect(validateCustomerForm({ ...customerFormOf(), fName: '  ' })).toEqual({
    fName: 'First name is required',
    lName: 'Last name is required',
    phone: 'Phone number is required',
    address: 'Address is required',
  });
});

test.each([
  ['-100', 'Credit limit cannot be negative'],
  ['1,50', 'Enter a number'],
])('a limit of "%s" is refused', (credit_limit, message) => {
  expect(validateCustomerForm({ ...filled, credit_limit })).toEqual({ credit_limit: message });
});

test('texts are saved as typed, an empty limit as none', () => {
  expect(toCustomerInput(filled)).toEqual({ ...filled, credit_limit: 0 });
  expect(toCustomerInput({ ...filled, credit_limit: '2,500.50' }).credit_limit).toBe(2500.5);
});
