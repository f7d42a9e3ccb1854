import { Badge, type BadgeProps } from '@/components/ui/Badge';
import { DetailsSection } from '@/components/ui/details/DetailsSection';
import { DetailsSheet } from '@/components/ui/sheets/DetailsSheet';
import type { AccountTransaction } from '@/domain/accounts/account';
import { fullNameOf } from '@/domain/shared/people';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import { useViewAll, type ViewAllProps } from '@/hooks/ui/useViewAll';
import { formatDateAndTime } from '@/utils/values/dates';
import { KIND_BADGES, signedAmount } from './transactionLooks';

interface TransactionDetailsModalProps extends ViewAllProps {
  visible: boolean;
  transaction: AccountTransaction | null | undefined;
}

/** Unknown types are shown unchanged. */
function badgeOf({ transactionType }: AccountTransaction): BadgeProps {
  const kind = transactionType.toLowerCase();
  if (kind === 'deposit' || kind === 'withdrawal') return KIND_BADGES[kind];
  return { label: transactionType, icon: 'swap-horizontal' };
}

/** The details of a deposit or withdrawal, for any screen. */
export function TransactionDetailsModal(props: TransactionDetailsModalProps) {
  const { visible, transaction, onClose } = props;
  const letterhead = useLetterhead();
  const { printTransactionDetails, exportTransactionToCSV } = usePrintExport();
  const viewAll = useViewAll(props, 'View All Transactions', '/(screens)/finance/accounts/summary');
  if (!visible || !transaction) return null;

  const { formatCurrency } = letterhead;
  const send = (work: typeof printTransactionDetails) =>
    sendDocument((options) => work(transaction, { ...letterhead, ...options }), { isAlert: true });
  return (
    <DetailsSheet
      title="Transaction Details"
      actions={[
        { icon: 'print-outline', label: 'Print', onPress: () => send(printTransactionDetails) },
        { icon: 'download-outline', label: 'Export', onPress: () => send(exportTransactionToCSV) },
      ]}
      viewAll={viewAll}
      onClose={onClose}
    >
      <DetailsSection
        title="Transaction Information"
        rows={[
          { label: 'Date & Time', value: formatDateAndTime(transaction.timeStamp) || 'N/A' },
          { label: 'Transaction Type', value: <Badge {...badgeOf(transaction)} /> },
          { label: 'Description', value: transaction.paymentDescription.trim() || 'N/A' },
        ]}
      />
      <DetailsSection
        title="Amount Details"
        rows={[
          { label: 'Amount', ...signedAmount(transaction, formatCurrency), isStrong: true },
          { label: 'Previous Balance', value: formatCurrency(transaction.previousBalance) },
          { label: 'New Balance', value: formatCurrency(transaction.newBalance), color: 'success' },
        ]}
      />
      <DetailsSection
        title="Additional Information"
        rows={[
          { label: 'Account Number', value: transaction.accountNumber },
          { label: 'Processed By', value: fullNameOf(transaction) },
          { label: 'Reference ID', value: transaction.id },
        ]}
      />
    </DetailsSheet>
  );
}
