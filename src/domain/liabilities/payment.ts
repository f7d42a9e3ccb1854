import type { AccountSummary } from '@/domain/accounts/account';
import { findAccount, isShort, kindOfPayment, numberedAccount } from '@/domain/accounts/accountChoice';
import { utcDay } from '@/utils/values/dates';
import { exceeds, type Money, roundMoney } from '@/utils/values/money';
import { typedAmount } from '@/utils/values/numbers';
import { type OwnText, textOver } from '@/utils/values/ownText';
import { NOTHING_OWED, numberProblem } from '@/utils/values/typedProblems';
import { displayName, type Liability, rateOf } from './liability';
import { isPayment, type LiabilityAdjustment, shortMethod } from './liabilityHistory';

export const PAYMENT_METHODS = ['cash withdrawal', 'bank withdrawal', 'pos withdrawal', 'transfer'];

export interface PaymentEntries {
  paymentType: LiabilityAdjustment['paymentType'];
  includeInterest: boolean;
  amount: string;
  paymentMethod: string;
  accountId: string;
  /** Typed by the user, for transfers. */
  accountNumber: string;
  expenseTypeId: string;
  reference_number: OwnText;
  description: OwnText;
  expenseDescription: OwnText;
  /** When the entries last changed. The generated reference includes this time. */
  changedAt: Date;
}

export const openingEntries = (changedAt: Date): PaymentEntries => ({
  paymentType: 'payment',
  includeInterest: false,
  amount: '',
  paymentMethod: 'cash withdrawal',
  accountId: '',
  accountNumber: '',
  expenseTypeId: '',
  reference_number: null,
  description: null,
  expenseDescription: null,
  changedAt,
});

/** The rate is applied once, whatever the loan's term. Both parts always add up to the amount. */
export function splitInterest(amount: number, rate: number) {
  const principalAmount = roundMoney(amount / (1 + rate / 100));
  return { principalAmount, interestAmount: roundMoney(amount - principalAmount) };
}

/** "PAY-BAN-2025-03-14-093015": the date is in UTC, the time is local. */
function referenceFor(prefix: string, name: string, moment: Date) {
  const time = [moment.getHours(), moment.getMinutes(), moment.getSeconds()]
    .map((part) => String(part).padStart(2, '0'))
    .join('');
  return [prefix, name.slice(0, 3).toUpperCase(), utcDay(moment), time].join('-');
}

export interface PaymentSetting {
  liability: Liability;
  accounts: AccountSummary | null;
  money: Money;
}

/** Everything derived from the entries: the figures, the paying account and the texts. */
export function planPayment(entries: PaymentEntries, { liability, accounts, money }: PaymentSetting) {
  const pays = isPayment(entries);
  const amount = typedAmount(entries.amount);
  const rate = rateOf(liability);
  const split =
    pays && entries.includeInterest && rate > 0 && amount > 0 ? splitInterest(amount, rate) : null;
  const applied = split?.principalAmount ?? amount;
  const source = pays
    ? findAccount(accounts, kindOfPayment(entries.paymentMethod), entries.accountId)
    : undefined;
  const account = source?.kind === 'cash' ? undefined : source;
  const needsAccount = pays && /^(bank|pos) /.test(entries.paymentMethod);
  const accountNumber = account?.accountNumber ?? entries.accountNumber.trim();
  const isSettled = pays && !exceeds(liability.remaining_amount, 0);
  const isOverpaid = pays && exceeds(applied, liability.remaining_amount);
  const name = displayName(liability);

  function notes() {
    if (!pays) return `Adjustment of ${money(amount)} added to ${name}`;
    return [
      `Payment of ${money(amount)} for ${name}`,
      split && `(Principal: ${money(applied)} + Interest: ${money(split.interestAmount)} at ${rate}%)`,
      `via ${shortMethod(entries.paymentMethod)}`,
      accountNumber && `(Account: ${accountNumber})`,
    ]
      .filter(Boolean)
      .join(' ');
  }
  /** The generated texts. */
  const written = {
    reference_number: amount > 0 ? referenceFor(pays ? 'PAY' : 'ADJ', name, entries.changedAt) : '',
    description: amount > 0 ? notes() : '',
    expenseDescription: split
      ? `Interest payment for ${liability.name} - ${money(split.interestAmount)} at ${rate}% (Principal: ${money(applied)})`
      : '',
  };

  /** Payments by transfer are only recorded. If the number is a bank account's, that pays the interest. */
  function charged(): 'all' | 'interest' | 'nothing' {
    if (entries.paymentMethod !== 'transfer') return 'all';
    return numberedAccount(accounts, 'bank', accountNumber) ? 'interest' : 'nothing';
  }

  return {
    amount,
    split,
    charged: charged(),
    /** The amount by which the liability changes, without a sign. */
    applied,
    newBalance: roundMoney(liability.remaining_amount + (pays ? -applied : applied)),
    /** The paying account; undefined for transfers. */
    source,
    /** The same, unless it is the cash account. */
    account,
    /** No account is selected, or it was deleted. */
    lacksAccount: needsAccount && !account,
    /** Nothing is left to pay. */
    isSettled,
    isOverpaid,
    /** The amount exceeds the source's balance. Another source wouldn't help if nothing is owed. */
    isInsufficient: !isSettled && amount > 0 && source !== undefined && isShort(source, amount),
    written,
    reference_number: textOver(entries.reference_number, written.reference_number),
    description: textOver(entries.description, written.description),
    expenseDescription: textOver(entries.expenseDescription, written.expenseDescription),
  };
}

export function paymentErrors(entries: PaymentEntries, setting: PaymentSetting) {
  const { liability, money } = setting;
  const plan = planPayment(entries, setting);
  const { source, split } = plan;

  function amountProblem() {
    if (plan.isSettled) return NOTHING_OWED;
    if (plan.amount <= 0) return numberProblem(entries.amount) ?? 'Amount must be greater than 0';
    if (source && isShort(source, plan.amount)) {
      const what = source.kind === 'cash' ? 'cash balance' : 'balance in selected account';
      return `Insufficient ${what}. Available: ${money(source.balance)}`;
    }
    if (!plan.isOverpaid) return undefined;
    const what = split ? `Principal payment (${money(plan.applied)})` : 'Payment amount';
    return `${what} cannot exceed remaining liability amount (${money(liability.remaining_amount)})`;
  }

  return {
    amount: amountProblem(),
    expenseTypeId:
      split && !entries.expenseTypeId ? 'Please select an expense type for the interest' : undefined,
    expenseDescription:
      split && !plan.expenseDescription.trim()
        ? 'Please provide a description for the interest payment'
        : undefined,
    accountId: plan.lacksAccount ? 'Please select an account for this payment' : undefined,
    description:
      isPayment(entries) || plan.description.trim() ? undefined : 'Description is required for adjustments',
  };
}
