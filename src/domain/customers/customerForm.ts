import { parseTypedNumber } from '@/utils/values/numbers';
import type { Customer, CustomerInput } from './customer';

/** The customer form's values, as typed. */
export type CustomerFormData = Record<keyof CustomerInput, string>;

export function customerFormOf(customer?: Customer | null): CustomerFormData {
  return {
    fName: customer?.fName ?? '',
    lName: customer?.lName ?? '',
    phone: customer?.phone ?? '',
    address: customer?.address ?? '',
    credit_limit: String(customer?.credit_limit ?? 0),
  };
}

const limitOf = (text: string) => (text.trim() === '' ? 0 : parseTypedNumber(text));

const required = (text: string, name: string) => (text.trim() === '' ? `${name} is required` : undefined);

function limitError(text: string): string | undefined {
  const limit = limitOf(text);
  if (limit === null) return 'Enter a number';
  return limit < 0 ? 'Credit limit cannot be negative' : undefined;
}

export function validateCustomerForm(values: CustomerFormData): Partial<CustomerFormData> {
  return {
    fName: required(values.fName, 'First name'),
    lName: required(values.lName, 'Last name'),
    phone: required(values.phone, 'Phone number'),
    address: required(values.address, 'Address'),
    credit_limit: limitError(values.credit_limit),
  };
}

export function toCustomerInput(values: CustomerFormData): CustomerInput {
  return { ...values, credit_limit: limitOf(values.credit_limit) ?? 0 };
}
