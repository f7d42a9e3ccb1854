import { findAccount } from '@/domain/accounts/accountChoice';
import { debtEvidence, type Timing } from '@/domain/accounts/evidence';
import type { NewExpenseEntry } from '@/domain/expenses/expense';
import type { Liability } from '@/domain/liabilities/liability';
import { isPayment, type LiabilityAdjustment } from '@/domain/liabilities/liabilityHistory';
import {
  openingEntries,
  type PaymentEntries,
  paymentErrors,
  planPayment,
} from '@/domain/liabilities/payment';
import { lookAtAccounts } from '@/hooks/accounts/lookAtAccounts';
import { useAccountSummary } from '@/hooks/accounts/useAccounts';
import { useMoneyForm } from '@/hooks/data/forms/useMoneyForm';
import { presentTypeName, useExpenses } from '@/hooks/expenses/useExpenses';
import { loadLiability } from '@/hooks/liabilities/useLiabilities';
import { useNewestLiability } from '@/hooks/liabilities/useNewestLiability';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { ifKnown } from '@/services/core/lookFirst';
import { showToast } from '@/stores/ui/overlays';
import { notSent } from '@/utils/failures/failures';
import { ownTextField } from '@/utils/values/ownText';

export interface AdjustmentProps {
  liability: Liability;
  onSubmit: (adjustment: LiabilityAdjustment) => Promise<unknown>;
  onClose: () => void;
}

/** All except the expense's type and description, which can still be changed if it is rejected. */
const PAYMENT_USES = [
  'paymentType',
  'includeInterest',
  'amount',
  'paymentMethod',
  'accountId',
  'accountNumber',
  'reference_number',
  'description',
] as const;

function successText(entries: PaymentEntries) {
  if (!isPayment(entries)) return 'Adjustment applied successfully';
  return entries.includeInterest
    ? 'Payment with interest processed successfully'
    : 'Payment processed successfully';
}

/** A payment with interest takes two requests: the principal reduces the debt, the interest is an expense. */
export function useLiabilityPaymentForm({ liability: opened, onSubmit, onClose }: AdjustmentProps) {
  const { record: liability, ...restsOn } = useNewestLiability(opened);
  const { tenantId, subLocationId, fName, lName, userName } = useSignedIn();
  const { formatCurrency: money } = useCurrency();
  const accounts = useAccountSummary();
  const { expenseTypes, createExpenseEntry } = useExpenses();
  const setting = { liability, accounts, money };
  const place = { tenantId, subLocationId: subLocationId ?? undefined };

  async function steps(entries: PaymentEntries) {
    const { paymentType, paymentMethod } = entries;
    const plan = planPayment(entries, setting);
    // Only once the payment is booked, when another account can't be selected any more.
    if (plan.lacksAccount)
      throw notSent('The account that paid was deleted. Record the interest as an expense.');
    // The interest of a small payment can round to 0.
    const interestAmount = plan.split?.interestAmount ?? 0;
    const type = expenseTypes.find(({ id }) => id === entries.expenseTypeId);
    if (interestAmount && !type) throw new Error('Please select an expense type for the interest');
    const [newest, expenseType] = await Promise.all([
      lookAtAccounts(accounts, [plan.account]),
      interestAmount && type ? presentTypeName({ expenseTypeId: type.id, expenseType: type.name }) : '',
    ]);
    const { kind, id: accountId } = plan.account ?? {};
    const accountNumber = kind && findAccount(newest, kind, accountId)?.accountNumber;
    const adjustment: LiabilityAdjustment = {
      ...place,
      liabilityId: liability.id,
      liability_type: liability.liability_type,
      tax_type: liability.tax_type,
      fName,
      lName,
      amount: plan.applied,
      paymentType,
      paymentMethod: isPayment(entries) ? paymentMethod : undefined,
      accountId,
      accountNumber,
      description: plan.description || undefined,
      reference_number: plan.reference_number || undefined,
      created_by: fName,
    };
    const payment = {
      name: 'payment',
      send: () => onSubmit(adjustment),
      changesRecord: true,
      uses: PAYMENT_USES,
      async evidence(timing: Timing) {
        const now = await ifKnown(loadLiability(liability.id)).catch(() => null);
        const [before, left] = [liability.remaining_amount, plan.newBalance];
        return now && debtEvidence({ before, left, now: now.remaining_amount }, timing, money);
      },
    };
    if (!interestAmount) return [payment];

    const interest: NewExpenseEntry = {
      ...place,
      expenseTypeId: entries.expenseTypeId,
      expenseType,
      description: plan.expenseDescription,
      amount: interestAmount,
      paymentType: paymentMethod === 'transfer' ? 'bank withdrawal' : paymentMethod,
      date: new Date().toISOString(),
      createdBy: userName,
      accountNumber: accountNumber || entries.accountNumber.trim() || undefined,
    };
    const halfway = 'The payment was recorded, but the interest expense is not confirmed.';
    return [payment, { name: 'interest', send: () => createExpenseEntry(interest), halfway }];
  }

  /** The generated reference includes the time of the last change, which doesn't matter here. */
  function booked(entries: PaymentEntries) {
    const changedAt = new Date(0);
    return { ...planPayment({ ...entries, changedAt }, setting), changedAt };
  }

  const form = useMoneyForm<PaymentEntries>({
    restsOn,
    initial: openingEntries(new Date()),
    booked,
    validate: (entries) => paymentErrors(entries, setting),
    steps,
    onBooked(entries) {
      showToast(successText(entries));
      onClose();
    },
  });
  const plan = planPayment(form.values, setting);

  return {
    liability,
    form,
    plan,
    /** Once the payment may be booked, the balance may only be too low because of it. */
    isInsufficient: plan.isInsufficient && !form.isSent,
    /** A field that affects the generated texts. When it changes, the `dropped` fields are reset. */
    entry: <Name extends keyof PaymentEntries>(name: Name, ...dropped: (keyof PaymentEntries)[]) => ({
      ...form.field(name),
      onChange(value: PaymentEntries[Name]) {
        const opening = openingEntries(new Date());
        form.set(name, value);
        for (const other of dropped) form.set(other, opening[other]);
        form.renew('changedAt', () => opening.changedAt);
      },
    }),
    /** A generated text that the user can edit. */
    text: (name: 'reference_number' | 'description' | 'expenseDescription') =>
      ownTextField(form.field(name), plan.written[name]),
  };
}

export type PaymentForm = ReturnType<typeof useLiabilityPaymentForm>;
