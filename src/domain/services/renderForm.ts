import type { AccountSummary } from '@/domain/accounts/account';
import {
  ACCOUNTS_NOT_LOADED,
  accountsOfKind,
  findAccount,
  kindOfPayment,
} from '@/domain/accounts/accountChoice';
import { isLoaded, type LoadedAccounts } from '@/domain/accounts/loadedAccounts';
import type { Customer } from '@/domain/customers/customer';
import type { Author } from '@/domain/session/author';
import {
  calculateTotal,
  checkCreditLimit,
  discountProblem,
  isTaxed,
  type Tax,
} from '@/domain/shared/checkout';
import type { Money } from '@/utils/values/money';
import { parseTypedNumber, sumOf, typedAmount } from '@/utils/values/numbers';
import type { Service } from './service';

/** The payment types. Bank and card payments only count after a user has marked the service as paid. */
export const SERVICE_PAYMENTS = {
  'cash deposit': { label: 'Cash', status: 'paid', noAccount: 'No cash account found for this tenant' },
  'bank deposit': { label: 'Bank', status: 'pending payment', noAccount: 'Please select a bank account' },
  'pos deposit': { label: 'POS', status: 'pending payment', noAccount: 'Please select a POS account' },
  'debt deposit': { label: 'Credit', status: 'credit', noAccount: 'No credit account found for this tenant' },
} as const;

export type ServicePaymentType = keyof typeof SERVICE_PAYMENTS;

export interface RenderEntries {
  /** Each counts once, at its price. */
  lines: Service[];
  /** Null for a walk-in. */
  customer: Customer | null;
  paymentType: ServicePaymentType;
  discount: string;
  /** Ignored if there is no tax: see `isTaxed`. */
  applyTax: boolean;
  /** The chosen bank account or card terminal. */
  accountId: string;
  description: string;
}

/** The form's data about the business and the signed-in user. */
export interface RenderSetting extends Author, LoadedAccounts {
  tax: Tax;
  formatCurrency: Money;
}

export function emptyRenderEntries(): RenderEntries {
  return {
    lines: [],
    customer: null,
    paymentType: 'cash deposit',
    discount: '0',
    applyTax: true,
    accountId: '',
    description: '',
  };
}

export function renderTotals(entries: RenderEntries, tax: Tax) {
  const subtotal = sumOf(entries.lines, (line) => line.price);
  return calculateTotal(subtotal, isTaxed(entries, tax) ? tax.percent : 0, typedAmount(entries.discount));
}

/** The receiving account. If it is the only one of its kind, it is chosen by default. */
export function resolveAccount({ paymentType, accountId }: RenderEntries, accounts: AccountSummary) {
  const kind = kindOfPayment(paymentType);
  const offered = accountsOfKind(accounts, kind);
  return offered.length === 1 && !accountId ? offered[0] : findAccount(accounts, kind, accountId);
}

/** How much of it the customer will owe. */
export const amountOnCredit = (entries: RenderEntries, tax: Tax) =>
  entries.paymentType === 'debt deposit' ? renderTotals(entries, tax).total : 0;

/** The customer's figures if this service would exceed the credit limit, otherwise null. */
export function blockedCredit(entries: RenderEntries, tax: Tax) {
  const credit = checkCreditLimit(entries.customer, amountOnCredit(entries, tax));
  return credit?.isExceeded ? credit : null;
}

/** The problems that prevent saving, in display order. */
export function renderErrors(entries: RenderEntries, setting: RenderSetting) {
  const { tax, formatCurrency } = setting;
  const credit = blockedCredit(entries, tax);
  const isUnreadable = entries.discount.trim() !== '' && parseTypedNumber(entries.discount) === null;
  return {
    lines: linesProblem(entries.lines),
    accountId: accountProblem(entries, setting),
    paymentType: credit
      ? `Credit limit exceeded. Limit: ${formatCurrency(credit.limit)}, Used: ${formatCurrency(credit.used)}, Available: ${formatCurrency(credit.available)}`
      : undefined,
    discount: isUnreadable ? 'Enter a number' : discountProblem(renderTotals(entries, tax), formatCurrency),
  };
}

function accountProblem(entries: RenderEntries, setting: RenderSetting) {
  if (resolveAccount(entries, setting.accounts)) return undefined;
  const kind = kindOfPayment(entries.paymentType);
  return kind && isLoaded(setting, kind)
    ? SERVICE_PAYMENTS[entries.paymentType].noAccount
    : ACCOUNTS_NOT_LOADED;
}

function linesProblem(lines: Service[]) {
  if (lines.length === 0) return 'Please add at least one service';
  return lines.some(({ id }) => !id) ? 'Some services are missing IDs and cannot be added' : undefined;
}

/** The request. It names payment type and account: the service books the money. */
export function newRenderedService(entries: RenderEntries, setting: RenderSetting, now: Date) {
  const { lines, customer, paymentType } = entries;
  const { tax, discount, total } = renderTotals(entries, setting.tax);
  const { status } = SERVICE_PAYMENTS[paymentType];
  const account = resolveAccount(entries, setting.accounts);
  return {
    tenantId: setting.tenantId,
    subLocationId: setting.subLocationId ?? undefined,
    customerId: customer?.id ?? null,
    customerFName: customer?.fName ?? 'Walk-in Customer',
    customerLName: customer?.lName ?? '',
    fName: setting.fName,
    lName: setting.lName,
    servicesList: lines.map(({ id, name, price, duration }) => ({
      id,
      name,
      price,
      duration,
      quantity: 1,
      amount: price,
    })),
    serviceTaxAmount: tax,
    tax_name: setting.tax.name || null,
    is_tax_enabled: isTaxed(entries, setting.tax),
    tax_config: null,
    discount,
    outstandingAmount: status === 'credit' ? total : 0,
    totalAmount: total,
    description: entries.description.trim(),
    amount: status === 'paid' ? total : 0,
    paymentType,
    status,
    comment: '',
    accountId: account?.id ?? '',
    accountNumber: status === 'pending payment' ? account?.accountNumber : undefined,
    timeStamp: now.toISOString(),
  };
}

export type NewRenderedService = ReturnType<typeof newRenderedService>;
