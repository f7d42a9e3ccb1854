import { type CreditRecord, creditKindOf, isPendingPayment } from '@/domain/creditors/creditRecord';
import { paidDebts, recordTypeOf } from '@/domain/creditors/debtPayment';
import { customerNameOf } from '@/domain/shared/people';
import { useCreditors } from '@/hooks/creditors/useCreditors';
import { useNewestDebt } from '@/hooks/creditors/useNewestDebt';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { alert } from '@/stores/ui/overlays';
import { DebtPaymentSheet, type PaymentHostProps } from './DebtPaymentSheet';

const MANUAL = {
  title: 'Pay Credit Balance',
  amountLabel: 'Amount to Pay',
  note: "This payment will reduce the customer's credit balance and will be recorded as a withdrawal from the debt account.",
  submitTexts: ['Pay', 'Process Payment'],
} as const;

const PENDING = {
  title: 'Confirm Pending Payment',
  amountLabel: 'Amount to Confirm',
  amountHint: 'Amount is fixed for pending sales/services',
  isAmountFixed: true,
  note: "This will confirm the pending payment and deposit the amount to the selected account. The sale/service will be marked as 'paid'.",
  submitTexts: ['Confirm', 'Confirm Payment'],
  accent: 'success',
} as const;

const ON_CREDIT = {
  title: 'Receive Payment',
  amountLabel: 'Amount to Receive',
  submitTexts: ['Receive', 'Receive Payment'],
} as const;

function namesOf(creditor: CreditRecord) {
  const kind = creditKindOf(creditor);
  if (kind === 'manual')
    return { type: 'Manual Credit Adjustment', description: 'Payment for credit adjustment' };
  if (kind === 'sales') return { type: 'Sale', description: `Payment for sale ${creditor.id}` };
  return { type: 'Service', description: kind === 'services' ? `Payment for service ${creditor.id}` : '' };
}

function depositText(creditor: CreditRecord, recordType: string): string {
  if (creditKindOf(creditor) === 'manual') return 'Payment received for manual credit adjustment';
  return `${isPendingPayment(creditor) ? 'Confirmed pending payment' : 'Payment received'} for ${recordType}`;
}

const dueOn = (creditor: CreditRecord) =>
  isPendingPayment(creditor) ? creditor.totalAmount : creditor.outstandingAmount;

/** The form to pay one debt, or to confirm a pending payment. Only mount it while it is open. */
export function PaymentModal(props: PaymentHostProps & { creditor: CreditRecord }) {
  const { creditor: opened, onPaymentSuccess, ...host } = props;
  const { record: creditor, readAnew, ...restsOn } = useNewestDebt(opened);
  const { updatePayment } = useCreditors();
  const { isBranch } = useSignedIn();
  const { formatCurrency } = useCurrency();
  const isManual = creditKindOf(creditor) === 'manual';
  // A pending payment isn't a credit sale, even if it was confirmed in the meantime.
  const isPending = isPendingPayment(opened);
  const due = dueOn(creditor);
  const debtor = customerNameOf(creditor);
  const { type, description } = namesOf(creditor);

  return (
    <DebtPaymentSheet
      key={creditor.id}
      {...host}
      {...(isManual ? MANUAL : isPending ? PENDING : ON_CREDIT)}
      restsOn={restsOn}
      debtor={debtor}
      customerId={creditor.customerId}
      figures={[
        {
          label: isPending ? 'Total Amount:' : 'Outstanding Balance:',
          value: formatCurrency(isPending ? creditor.totalAmount : due),
          isStrong: true,
        },
        { label: 'Type:', value: type },
        { label: 'Status:', value: creditor.status },
      ]}
      due={due}
      readDue={async () => dueOn(await readAnew())}
      pending={isPending ? creditor : undefined}
      description={description}
      limit={{ amount: creditor.outstandingAmount, message: 'Amount cannot exceed outstanding balance' }}
      plan={() => {
        const recordType = recordTypeOf(creditor, isBranch);
        const paidFor = isManual ? 'manual adjustment' : recordType;
        return {
          deposit: depositText(creditor, recordType),
          withdrawal: isPending ? undefined : `Payment received from ${debtor} for ${paidFor}`,
          report: ({ amount: newPaidAmount, paymentType: newPaymentType, ...report }) =>
            updatePayment({
              recordId: creditor.id,
              recordType,
              newPaymentType,
              newPaidAmount,
              ...report,
            }),
        };
      }}
      onPaid={(amount) => {
        alert('Success', `Payment of ${formatCurrency(amount)} processed successfully for ${debtor}!`);
        onPaymentSuccess(paidDebts([creditor], due - amount), isPending ? 0 : amount);
      }}
    />
  );
}
