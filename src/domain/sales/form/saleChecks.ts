import type { PaymentType } from '@/domain/accounts/paymentType';
import { discountProblem } from '@/domain/shared/checkout';
import { parseTypedNumber, typedAmount } from '@/utils/values/numbers';
import { lineProblem, NO_QUANTITY, NOT_A_NUMBER } from './basket';
import type { SaleEntries, SaleSetting } from './saleEntries';
import {
  awaitsAccounts,
  CREDIT,
  creditNotice,
  getAvailableAccountsForType,
  isNumbered,
  partsOf,
  paymentLabel,
  paymentsOf,
  splitMatches,
} from './salePayment';
import { STEPS, stepProblem } from './saleSteps';
import { saleTotals } from './saleTotals';

/** Problems with the payment, all of which the payment step shows itself. */
function paymentProblem(entries: SaleEntries, setting: SaleSetting): string | undefined {
  if (creditNotice(entries, setting)?.creditLimitExceeded) return 'Cannot proceed: Credit limit exceeded';
  if (entries.paymentType === 'split') {
    const parts = entries.splitPayments;
    if (parts.length === 0) return 'Please add at least one split payment';
    if (!splitMatches(parts, saleTotals(entries, setting.tax).total))
      return 'Split payments must equal total amount';
  }
  // A business without such accounts can still be paid this way, but not in part.
  const needsAccount = (type: PaymentType) =>
    isNumbered(type) &&
    (entries.paymentType === 'split' || getAvailableAccountsForType(setting.accounts, type).length > 0);
  const homeless = paymentsOf(entries, setting.accounts).find(
    ({ type, account }) => !account && needsAccount(type),
  );
  return homeless && `Please select an account for ${paymentLabel(homeless.type)} payment`;
}

const isUnreadable = (text: string) => text.trim() !== '' && parseTypedNumber(text) === null;

/** Credit without a customer, or an invalid number. */
function figureProblem(entries: SaleEntries, { tax, formatCurrency }: SaleSetting): string | undefined {
  const { saleItems, saleCustomer, paymentType, discount } = entries;
  const parts = partsOf(entries);
  const amounts = parts.map(({ amount }) => amount);
  if (!saleCustomer && [paymentType, ...parts.map(({ type }) => type)].includes(CREDIT))
    return 'Please select a customer for a credit sale';
  const wrongDiscount = discountProblem(saleTotals(entries, tax), formatCurrency);
  if (wrongDiscount) return wrongDiscount;
  if (amounts.some((amount) => typedAmount(amount) < 0)) return 'Split amounts cannot be negative';
  if (saleItems.some(({ quantity, refused }) => quantity <= 0 && !refused)) return NO_QUANTITY;
  // On another step than the button.
  if (isUnreadable(discount ?? '')) return `Discount: ${NOT_A_NUMBER}`;
  if (amounts.some(isUnreadable)) return NOT_A_NUMBER;
  const wrong = saleItems.find((line) => lineProblem(entries, line));
  return wrong && `${wrong.product.name}: ${lineProblem(entries, wrong)}`;
}

/** The first reason why the entries can't be sent. */
export function validateForm(entries: SaleEntries, setting: SaleSetting): string | undefined {
  const unfinished = STEPS[entries.formType].map((step) => stepProblem(entries, step)).find(Boolean);
  return unfinished ?? paymentProblem(entries, setting) ?? figureProblem(entries, setting);
}

/** Whether the buttons are enabled. A press reports the problems that the payment step doesn't show. */
export function canSubmit(entries: SaleEntries, setting: SaleSetting): boolean {
  const isReady = entries.saleItems.length > 0 && entries.defaultFacility !== null;
  return isReady && !awaitsAccounts(setting, entries.paymentType) && !paymentProblem(entries, setting);
}
