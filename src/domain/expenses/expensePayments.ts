/** The payment types of expenses, in the order of the form. */
export const EXPENSE_PAYMENTS = [
  { value: 'cash withdrawal', kind: 'cash', label: 'Cash', paidVia: 'Cash' },
  { value: 'bank withdrawal', kind: 'bank', label: 'Bank Transfer', paidVia: 'Bank Transfer' },
  { value: 'pos withdrawal', kind: 'pos', label: 'Card Payment', paidVia: 'Card' },
] as const;

export type ExpensePayment = (typeof EXPENSE_PAYMENTS)[number];

/** Undefined for unknown payment types. */
export function expensePayment(paymentType: string): ExpensePayment | undefined {
  return EXPENSE_PAYMENTS.find(({ value }) => value === paymentType.toLowerCase());
}

export const paymentLabel = (paymentType: string) => expensePayment(paymentType)?.label ?? paymentType;
