import { Badge, type BadgeProps } from '@/components/ui/Badge';
import { DetailsSection } from '@/components/ui/details/DetailsSection';
import { DetailsSheet } from '@/components/ui/sheets/DetailsSheet';
import type { AccountTransaction } from '@/domain/accounts/account';
import { fullNameOf } from '@/domain/shared/people';
import { alertOutcome, alreadyReported } from '@/hooks/documents/documentReports';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import { useViewAll, type ViewAllProps } from '@/hooks/ui/useViewAll';
import { formatDateAndTime } from '@/utils/values/dates';
import { KIND_BADGES, signedAmount } from './transactionLooks';

interface TransactionDetailsModalProps extends ViewAllProps {
  visible: boolean;
  transaction: AccountTransaction | null | undefined;
}

/** A kind that is neither of the two is shown as it came. */
function badgeOf({ transactionType }: AccountTransaction): BadgeProps {
  const kind = transactionType.toLowerCase();
  if (kind === 'deposit' || kind === 'withdrawal') return KIND_BADGES[kind];
  return { label: transactionType, icon: 'swap-horizontal' };
}

/** One deposit or withdrawal in full. Any screen can open it. */
export function TransactionDetailsModal(props: TransactionDetailsModalProps) {
  const { visible, transaction, onClose } = props;
  const options = { ...useLetterhead(), showToast: alertOutcome };
  const { printTransactionDetails, exportTransactionToCSV } = usePrintExport();
  const viewAll = useViewAll(props, 'View All Transactions', '/(screens)/finance/accounts/summary');
  if (!visible || !transaction) return null;

  const { formatCurrency } = options;
  const print = () => printTransactionDetails(transaction, options).catch(alreadyReported);
  const save = () => exportTransactionToCSV(transaction, options).catch(alreadyReported);
  return (
    <DetailsSheet
      title="Transaction Details"
      actions={[
        { icon: 'print-outline', label: 'Print', onPress: print },
        { icon: 'download-outline', label: 'Export', onPress: save },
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
