import { optionalDay } from '../../http/lists';
import {
  type Body,
  oneOf,
  optionalNumber,
  optionalText,
  requiredNumber,
  requiredText,
} from '../../http/refusal';
import { WITHDRAWAL_TYPES } from '../accounts/withdrawals';
import type { LiabilityChange } from './liabilities';
import { LIABILITY_STATUSES, LIABILITY_TYPES, type LiabilityInput } from './records';

export function readLiability(sent: Body): LiabilityInput {
  const body: Body = { liability_type: 'other', status: 'unpaid', ...sent };
  return {
    name: requiredText(body, 'name', 'Name'),
    description: optionalText(body, 'description') ?? '',
    liability_type: oneOf(body, 'liability_type', LIABILITY_TYPES, 'Liability type'),
    initial_amount: requiredNumber(body, 'initial_amount', 'Initial amount'),
    status: oneOf(body, 'status', LIABILITY_STATUSES, 'Status'),
    due_date: optionalDay(body, 'due_date') ?? null,
    payment_date: optionalDay(body, 'payment_date') ?? null,
    payment_reference: optionalText(body, 'payment_reference') ?? null,
    interest_rate: optionalNumber(body, 'interest_rate', 'Interest rate') ?? null,
    lender_name: optionalText(body, 'lender_name') ?? null,
    loan_term_months: optionalNumber(body, 'loan_term_months', 'Loan term') ?? null,
    accountId: optionalText(body, 'accountId') ?? null,
  };
}

export const readLiabilityChange = (body: Body): LiabilityChange => ({
  paymentType: oneOf(body, 'paymentType', ['payment', 'adjustment'], 'Transaction type'),
  amount: requiredNumber(body, 'amount', 'Amount'),
  paymentMethod: body.paymentMethod
    ? oneOf(body, 'paymentMethod', [...WITHDRAWAL_TYPES, 'transfer'], 'Payment method')
    : undefined,
  accountNumber: optionalText(body, 'accountNumber'),
  description: optionalText(body, 'description'),
  reference_number: optionalText(body, 'reference_number'),
});
