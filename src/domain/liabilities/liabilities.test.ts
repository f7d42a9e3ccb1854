import { readAccount } from '@/domain/accounts/account';
import { readSupply } from '@/domain/supplies/supply';
import { readLiability } from './liability';
import { liabilityFormErrors, liabilityFormValues, liabilityInput } from './liabilityForm';
import { openingEntries, paymentErrors, planPayment, splitInterest } from './payment';
import { summarizeSupplierDebt } from './supplierDebt';

test.each([
  [1100, 10, 1000, 100],
  [500, 12.5, 444.44, 55.56],
  [0.25, 100, 0.13, 0.12],
])('%d at %d per cent is split into parts that add up', (amount, rate, principalAmount, interestAmount) => {
  expect(splitInterest(amount, rate)).toEqual({ principalAmount, interestAmount });
});

test('the texts of a payment follow its entries', () => {
  const liability = readLiability({ liability_type: 'tax', tax_type: 'PAYE', remaining_amount: '50.00' });
  const entries = {
    ...openingEntries(new Date(2025, 2, 14, 12, 30, 5)),
    amount: '20',
    paymentMethod: 'transfer',
    accountNumber: '77',
  };
  expect(planPayment(entries, { liability, accounts: null, money: String })).toMatchObject({
    newBalance: 30,
    account: undefined,
    reference_number: expect.stringMatching(/^PAY-PAY-2025-03-1\d-123005$/),
    description: 'Payment of 20 for PAYE Tax Liability via Transfer (Account: 77)',
  });
});

test.each([
  [30, 'Insufficient cash balance. Available: 5', true],
  [0, 'Nothing is owed any more', false],
])('with %d left to pay, 20 from a till of 5 is told "%s"', (remaining_amount, message, isInsufficient) => {
  const accounts = { cash: readAccount({ balance: 5 }), debt: null, banks: [], posAccounts: [] };
  const setting = { liability: readLiability({ remaining_amount }), accounts, money: String };
  const entries = { ...openingEntries(new Date()), amount: '20' };
  expect(paymentErrors(entries, setting).amount).toBe(message);
  expect(planPayment(entries, setting)).toMatchObject({ isInsufficient });
});

test.each([
  [{ interest_rate: '100', loan_term_months: '0' }, []],
  [{ interest_rate: '100.5' }, ['Interest rate cannot exceed 100%']],
  [{ remaining_amount: '11' }, ['Remaining amount cannot exceed initial amount']],
  [{ liability_type: 'overdraft' }, ['Please select a bank account to credit']],
  [{ liability_type: 'overdraft', remaining_amount: '4' }, []],
  [
    { liability_type: 'overdraft', remaining_amount: '4', tracksInterest: true, interest_rate: '5' },
    ['Please select an expense type for interest tracking'],
  ],
  [{ creditedAccountId: 'a', tracksInterest: true }, []],
  [
    { creditedAccountId: 'a', tracksInterest: true, interest_rate: '5' },
    ['Please select an expense type for interest tracking'],
  ],
])('a new liability with %j is told %j', (changes, messages) => {
  const values = { ...liabilityFormValues(), name: 'Van', initial_amount: '10', ...changes };
  expect(Object.values(liabilityFormErrors(values, true)).filter(Boolean)).toEqual(messages);
});

test.each([
  ['', 10],
  ['0', 0],
])('a new debt of 10 with "%s" remaining leaves %d', (remaining_amount, remaining) => {
  const values = { ...liabilityFormValues(), name: 'Van', initial_amount: '10', remaining_amount };
  expect(liabilityInput(values, [])).toMatchObject({ remaining_amount: remaining });
  expect(liabilityFormErrors({ ...values, initial_amount: ' ' }, true).initial_amount).toBe('Enter a number');
});

test.each([
  [{ initial_amount: 500, remaining_amount: 500 }, '5000', 5000, undefined],
  [{ initial_amount: '500', remaining_amount: '99.9' }, '600.05', 199.95, undefined],
  [{ initial_amount: 100, remaining_amount: 150 }, '100', 150, undefined],
  [{ initial_amount: 500, remaining_amount: 100 }, '300', -100, 'Remaining amount cannot be negative'],
])('%j, corrected to %s, leaves %d', (amounts, initial_amount, remaining_amount, problem) => {
  const liability = readLiability({ name: 'Van', ...amounts });
  const values = { ...liabilityFormValues(liability), initial_amount };
  expect(liabilityInput(values, [], liability)).toMatchObject({ remaining_amount });
  expect(liabilityFormErrors(values, false).remaining_amount).toBe(problem);
});

test('suppliers are owed the payable amounts of the credit supplies that stand', () => {
  const supplies = [
    { supplierName: 'A', createdAt: '2025-01-01' },
    { suppliedBy: 'A', timeStamp: '2025-01-02', amount: 70 },
    { totalAmount: '30', paymentType: 'Credit' },
    { suppliedBy: 'B', status: 'returned' },
    { suppliedBy: 'B', status: 'Cancelled' },
    { suppliedBy: 'B', amount: 0 },
  ].map((supply) => readSupply({ paymentType: 'credit', status: 'delivered', totalAmount: 100, ...supply }));
  expect(summarizeSupplierDebt(supplies)).toMatchObject({
    totalOwed: 200,
    supplierCount: 2,
    recentSupplies: [
      { supplierName: 'A', amount: 170 },
      { supplierName: 'Unknown Supplier', amount: 30 },
    ],
  });
});
