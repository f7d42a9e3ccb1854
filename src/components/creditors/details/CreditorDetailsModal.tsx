import { DetailsSection } from '@/components/ui/details/DetailsSection';
import { getPaymentTypeDisplay } from '@/documents/shared/saleBadges';
import { normalizeCreditor } from '@/domain/creditors/creditDisplay';
import type { CreditRecord } from '@/domain/creditors/creditRecord';
import { customerNameOf } from '@/domain/shared/people';
import { useCreditorPrintExport } from '@/hooks/creditors/useCreditorPrintExport';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { formatDateTime } from '@/utils/values/dates';
import { exceeds } from '@/utils/values/money';
import { CreditStatusBadge } from '../CreditStatusBadge';
import { CreditItems, CreditSplits } from './CreditLines';
import { type CreditDetailsProps, CreditSheet } from './CreditSheet';

/** The details of one debt. Only mount it while it is open. */
export function CreditorDetailsModal({ creditor, ...host }: CreditDetailsProps & { creditor: CreditRecord }) {
  const letterhead = useLetterhead();
  const money = letterhead.formatCurrency;
  const { printCreditorDetails } = useCreditorPrintExport();
  const { type, isManual, items, itemsTitle, splits, paidAmount, hasTax, hasDiscount } =
    normalizeCreditor(creditor);
  const notes = [
    { label: 'Reason:', value: creditor.reason },
    { label: 'Description:', value: !isManual && creditor.description },
    { label: 'Comment:', value: creditor.comment },
    { label: 'Adjustment:', value: isManual && creditor.adjustmentType },
    { label: 'Adjusted By:', value: creditor.adjustedBy },
    { label: 'Reference:', value: creditor.referenceNumber },
  ];

  return (
    <CreditSheet
      {...host}
      title="Creditor Details"
      print={(options) => printCreditorDetails(creditor, { ...letterhead, ...options })}
      payText={exceeds(creditor.outstandingAmount, 0) && 'Receive Payment'}
    >
      <DetailsSection
        title="Customer Information"
        rows={[
          { label: 'Customer:', value: customerNameOf(creditor) },
          { label: 'Type:', value: type },
          { label: 'Status:', value: <CreditStatusBadge status={creditor.status} /> },
          { label: 'Date:', value: formatDateTime(creditor.timeStamp) || 'Unknown' },
        ]}
      />
      <DetailsSection
        title="Financial Information"
        rows={[
          hasTax && { label: 'Tax:', value: money(creditor.tax) },
          hasDiscount && { label: 'Discount:', value: `- ${money(creditor.discount)}`, color: 'warning' },
          { label: 'Total Amount:', value: money(creditor.totalAmount) },
          { label: 'Paid:', value: money(paidAmount), color: 'success', isStrong: true },
          {
            label: 'Outstanding:',
            value: money(creditor.outstandingAmount),
            color: 'danger',
            isStrong: true,
          },
          !isManual && { label: 'Payment Type:', value: getPaymentTypeDisplay(creditor.paymentType) },
          !isManual && { label: 'Account:', value: creditor.accountNumber || creditor.accountId },
        ]}
      />
      {items.length > 0 && (
        <DetailsSection title={`${itemsTitle} (${items.length})`} isWhole>
          <CreditItems lines={items} isManual={isManual} />
        </DetailsSection>
      )}
      {splits.length > 0 && (
        <DetailsSection title={`Split Payments (${splits.length})`} isWhole>
          <CreditSplits splits={splits} />
        </DetailsSection>
      )}
      {notes.some(({ value }) => value) && (
        <DetailsSection title="Additional Information" rows={notes} isWhole />
      )}
    </CreditSheet>
  );
}
