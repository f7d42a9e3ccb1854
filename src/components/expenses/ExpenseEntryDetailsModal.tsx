import { StyleSheet } from 'react-native';
import { ACCOUNT_ICONS } from '@/components/shared/accounts/accountIcons';
import { Badge } from '@/components/ui/Badge';
import { Card } from '@/components/ui/cards/Card';
import { FittingFigure } from '@/components/ui/cards/FittingFigure';
import { DetailsSection } from '@/components/ui/details/DetailsSection';
import { DetailsSheet } from '@/components/ui/sheets/DetailsSheet';
import { Text } from '@/components/ui/Text';
import { paymentColors } from '@/documents/expenses/expensePage';
import type { ExpenseEntry } from '@/domain/expenses/expense';
import { expensePayment, paymentLabel } from '@/domain/expenses/expensePayments';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useExpensePrintExport } from '@/hooks/expenses/useExpensePrintExport';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useAccent } from '@/hooks/ui/useAccent';
import { useViewAll, type ViewAllProps } from '@/hooks/ui/useViewAll';
import type { Accent } from '@/theme/accents';
import { withToday } from '@/utils/documents/printExport';
import { formatDateAndTime } from '@/utils/values/dates';

interface ExpenseEntryDetailsModalProps extends ViewAllProps {
  visible: boolean;
  expenseEntry: ExpenseEntry | null | undefined;
}

/** The details of an expense, for any screen. */
export function ExpenseEntryDetailsModal(props: ExpenseEntryDetailsModalProps) {
  const { visible, expenseEntry: entry, onClose } = props;
  const letterhead = useLetterhead();
  const { currency, formatCurrency } = useCurrency();
  const { ink } = useAccent('danger');
  const { printExpenseEntryDetails, exportSingleExpenseToCSV } = useExpensePrintExport();
  const viewAll = useViewAll(props, 'View All Expenses', '/(screens)/finance/expenses/all-expenses');
  if (!visible || !entry) return null;

  const handlePrint = () =>
    sendDocument((options) => printExpenseEntryDetails(entry, { ...letterhead, ...options }), {
      isAlert: true,
    });
  const handleExport = () => {
    const filename = withToday(`expense_entry_${entry.id}`);
    return sendDocument((options) => exportSingleExpenseToCSV(entry, { ...options, filename, currency }), {
      isAlert: true,
    });
  };

  return (
    <DetailsSheet
      title="Expense Details"
      onClose={onClose}
      viewAll={viewAll}
      actions={[
        { icon: 'print-outline', label: 'Print', onPress: handlePrint },
        { icon: 'download-outline', label: 'Export', onPress: handleExport },
      ]}
    >
      <Card style={styles.amount}>
        <Text preset="bodySmall" color="medium">
          Amount
        </Text>
        <FittingFigure
          value={formatCurrency(entry.amount)}
          color={ink}
          size={32}
          usualRoom={280}
          align="center"
        />
      </Card>
      <DetailsSection
        title="Expense Information"
        rows={[
          { label: 'Expense Type', value: entry.expenseType },
          { label: 'Date & Time', value: formatDateAndTime(entry.date) || 'N/A' },
          { label: 'Payment Type', value: <PaymentBadge paymentType={entry.paymentType} /> },
          { label: 'Account Number', value: entry.accountNumber },
          { label: 'Created By', value: entry.createdBy },
          { label: 'Reference ID', value: entry.id },
        ]}
      />
      <DetailsSection title="Description" isWhole>
        <Text preset="bodySmall">{entry.description}</Text>
      </DetailsSection>
    </DetailsSheet>
  );
}

function PaymentBadge({ paymentType }: { paymentType: string }) {
  const payment = expensePayment(paymentType);
  const colors = paymentColors(paymentType);
  return (
    <Badge
      label={paymentLabel(paymentType)}
      icon={payment ? ACCOUNT_ICONS[payment.kind] : 'wallet-outline'}
      color={colors?.color as Accent | undefined}
      background={colors?.bg}
    />
  );
}

const styles = StyleSheet.create({ amount: { width: '100%', alignItems: 'center', gap: 4 } });
