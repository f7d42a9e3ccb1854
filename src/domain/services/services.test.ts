import { readAccount } from '@/domain/accounts/account';
import { NOTHING_LOADED } from '@/domain/accounts/loadedAccounts';
import { readCustomer } from '@/domain/customers/customer';
import { emptyRenderEntries, newRenderedService, type RenderEntries, renderErrors } from './renderForm';
import { hiddenServicesNote, readService } from './service';
import { serviceFormErrors, serviceFormValues, serviceInput } from './serviceForm';

const account = (id: string) => readAccount({ id, accountNumber: `No. ${id}` });
const tax = { isEnabled: true, name: 'VAT', percent: 7.5 };
const setting = {
  tenantId: 't',
  subLocationId: null,
  fName: 'Ada',
  lName: 'Obi',
  tax,
  accounts: {
    cash: account('cash'),
    debt: account('debt'),
    banks: [account('b1'), account('b2')],
    posAccounts: [account('pos')],
  },
  readings: { cash: 'read', debt: 'read', bank: 'read', pos: 'read' } as const,
  formatCurrency: (amount: number) => amount.toFixed(2),
};
const lines = [readService({ id: 'a', price: 100 }), readService({ id: 'b', price: '50' })];
const entries = (own: Partial<RenderEntries>) => ({
  ...emptyRenderEntries(),
  lines,
  discount: '10',
  ...own,
});

test.each([
  [
    'cash deposit',
    { status: 'paid', amount: 151.25, outstandingAmount: 0, accountId: 'cash', accountNumber: undefined },
  ],
  [
    'bank deposit',
    { status: 'pending payment', amount: 0, outstandingAmount: 0, accountId: 'b2', accountNumber: 'No. b2' },
  ],
  [
    'pos deposit',
    {
      status: 'pending payment',
      amount: 0,
      outstandingAmount: 0,
      accountId: 'pos',
      accountNumber: 'No. pos',
    },
  ],
  [
    'debt deposit',
    { status: 'credit', amount: 0, outstandingAmount: 151.25, accountId: 'debt', accountNumber: undefined },
  ],
] as const)('what a %s records', (paymentType, expected) => {
  const accountId = paymentType === 'bank deposit' ? 'b2' : '';
  const sent = newRenderedService(entries({ paymentType, accountId }), setting, new Date());
  expect(sent).toMatchObject({ ...expected, totalAmount: 151.25, serviceTaxAmount: 11.25, customerId: null });
});

const owing = (used: number) => readCustomer({ id: 'c', credit_limit: 500, current_credit: used });

test.each<[Partial<RenderEntries>, string | undefined]>([
  [{ lines: [] }, 'Please add at least one service'],
  [{ paymentType: 'bank deposit' }, 'Please select a bank account'],
  [{ paymentType: 'debt deposit', customer: owing(348.75) }, undefined],
  [
    { paymentType: 'debt deposit', customer: owing(348.76) },
    'Credit limit exceeded. Limit: 500.00, Used: 348.76, Available: 151.24',
  ],
  [{ discount: '-1' }, 'Discount must be between 0 and 161.25'],
  [{ discount: '161.26' }, 'Discount must be between 0 and 161.25'],
  [{ discount: '1,5' }, 'Enter a number'],
])('%j is answered with %s', (own, message) => {
  expect(Object.values(renderErrors(entries(own), setting)).find(Boolean)).toBe(message);
});

test('accounts that aren’t loaded are not called missing', () => {
  const { accountId } = renderErrors(entries({}), { ...setting, ...NOTHING_LOADED });
  expect(accountId).toBe('Accounts not loaded.');
});

test.each([
  ['1,50', '90min'],
  ['0', '1.5'],
])('a price of %s and a duration of %s are refused', (price, duration) => {
  expect(serviceFormErrors({ ...serviceFormValues(), price, duration })).toEqual({
    name: 'Service name is required',
    price: 'Valid price is required',
    duration: 'Valid duration is required',
  });
});

test.each([
  [', Hair ,, Nails', [], ['Hair', 'Nails']],
  ['Hair, Cut, wash, dry, Nails', ['Hair', 'Cut, wash, dry'], ['Hair', 'Cut, wash, dry', 'Nails']],
])('the categories "%s" of a service that had %j are %j', (categories, known, expected) => {
  expect(serviceInput({ ...serviceFormValues(), categories }, known).categories).toEqual(expected);
});

test('the note about inactive services names each once, and three at most', () => {
  const note = (...names: string[]) => hiddenServicesNote(names.map((name) => readService({ name })));
  expect(note()).toBe('');
  expect(note('Nails', 'Nails', 'Hair', 'Shave')).toBe('Inactive, so not offered: Nails, Hair, Shave');
  expect(note('Nails', 'Hair', 'Shave', 'Dye', 'Wax')).toMatch(/Nails, Hair, Shave \(\+2 more\)$/);
});
