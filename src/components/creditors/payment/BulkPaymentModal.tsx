import { useRef } from 'react';
import type { AggregatedCreditor } from '@/domain/creditors/creditRecord';
import { paidDebts } from '@/domain/creditors/debtPayment';
import { customerNameOf } from '@/domain/shared/people';
import { useNewestRecord } from '@/hooks/data/useNewestRecord';
import { useCurrency } from '@/hooks/session/useCurrency';
import type { BulkPaymentResult } from '@/services/creditors/creditor.requests';
import { CreditorService } from '@/services/creditors/creditor.service';
import { alert } from '@/stores/ui/overlays';
import { toCents } from '@/utils/values/money';
import { DebtPaymentSheet, type PaymentHostProps } from './DebtPaymentSheet';

/** The figures after everything was paid. */
const SETTLED = {
  totalOutstanding: 0,
  totalOriginalAmount: 0,
  totalPaidAmount: 0,
  recordCount: 0,
  records: [],
};

interface BulkPaymentModalProps extends PaymentHostProps {
  /** From `payableBalance`. */
  customer: AggregatedCreditor;
  /** Loads `customer` again; null if nothing is left to pay. */
  readBalance: () => Promise<AggregatedCreditor | null>;
}

/** The form for one payment towards everything a customer owes. Only mount it while it is open. */
export function BulkPaymentModal(props: BulkPaymentModalProps) {
  const { customer: opened, readBalance, onPaymentSuccess, ...host } = props;
  const {
    record: customer,
    readAnew,
    ...restsOn
  } = useNewestRecord(opened, {
    // Otherwise the sheet would keep showing the old balance.
    read: async () => (await readBalance()) ?? { ...opened, ...SETTLED },
    figures: ({ totalOutstanding }) => [toCents(totalOutstanding)],
  });
  const { customerId, totalOutstanding, recordCount } = customer;
  const { formatCurrency } = useCurrency();
  // Null if the report's response was lost, and the user has confirmed that it went through.
  const result = useRef<BulkPaymentResult>(null);
  const debtor = customerNameOf(customer);
  const description = `Payment received from ${debtor}`;
  const total = formatCurrency(totalOutstanding);

  function announce(amount: number) {
    const remaining = result.current?.remainingOutstanding ?? totalOutstanding - amount;
    const lines = [
      `Successfully processed bulk payment of ${formatCurrency(amount)} for ${debtor}.`,
      '',
      `Records processed: ${result.current?.processedRecords || recordCount}`,
      `Remaining outstanding: ${formatCurrency(remaining)}`,
    ];
    alert('Payment Successful', lines.join('\n'));
  }

  return (
    <DebtPaymentSheet
      key={customerId}
      {...host}
      restsOn={restsOn}
      title="Multiple Payments"
      debtor={debtor}
      customerId={customerId}
      figures={[
        { label: 'Total Outstanding:', value: total, color: 'danger', isStrong: true },
        { label: 'Record Count:', value: recordCount },
        { label: 'Total Original:', value: formatCurrency(customer.totalOriginalAmount) },
        { label: 'Total Paid:', value: formatCurrency(customer.totalPaidAmount), color: 'success' },
      ]}
      warningInFull="This payment clears all outstanding records for the customer. Use only to settle full balance."
      amountLabel="Payment Amount"
      amountHint={`Maximum: ${total}`}
      clearsAccount
      submitTexts={['Process', 'Process Payment']}
      accent="success"
      due={totalOutstanding}
      readDue={async () => (await readAnew()).totalOutstanding}
      description={description}
      limit={{
        amount: totalOutstanding,
        message: `Amount cannot exceed total outstanding balance of ${total}`,
      }}
      plan={() => ({
        deposit: description,
        withdrawal: description,
        async report({ amount: paymentAmount, ...report }) {
          result.current = await CreditorService.processBulkPayment({ customerId, paymentAmount, ...report });
        },
      })}
      onPaid={(amount) => {
        announce(amount);
        onPaymentSuccess(paidDebts(customer.records, totalOutstanding - amount), amount);
      }}
    />
  );
}
