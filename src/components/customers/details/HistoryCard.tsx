import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Column } from '@/components/ui/list/columns';
import { moneyColumn } from '@/components/ui/list/moneyColumn';
import { Text } from '@/components/ui/Text';
import { formatRecordDate } from '@/domain/customers/customerHistory';
import type { Sale } from '@/domain/sales/sale';
import type { HistoryRow } from '@/hooks/customers/useCustomerHistory';
import { useCurrency } from '@/hooks/session/useCurrency';
import { exceeds, type Money } from '@/utils/values/money';
import { PaymentBadge, StatusBadge } from './recordBadges';

export const rowLabel = ({ record, number }: HistoryRow<Sale>) =>
  `#${record.id.slice(-8) || `TEMP-${number}`}`;

interface HistoryCardProps {
  row: HistoryRow<Sale>;
  /** The timestamp of the displayed date. */
  moment: string;
  /** Shown before the record's number. */
  children?: ReactNode;
}

/** One of a customer's records as a card. */
export function HistoryCard({ row, moment, children }: HistoryCardProps) {
  const { formatCurrency } = useCurrency();
  const { status, totalAmount, outstandingAmount = 0 } = row.record;
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        {children}
        <Text preset="button" color="primary" style={styles.rest}>
          {rowLabel(row)}
        </Text>
        <StatusBadge status={status} />
      </View>
      <View style={styles.line}>
        <Text preset="bodySmall" color="medium" style={styles.rest}>
          {formatRecordDate(moment)}
        </Text>
        <Text preset="button">{formatCurrency(totalAmount)}</Text>
      </View>
      {exceeds(outstandingAmount, 0) && (
        <Text preset="bodySmall" color="danger">{`Outstanding: ${formatCurrency(outstandingAmount)}`}</Text>
      )}
    </View>
  );
}

/** The rest of the card, beside its actions. */
export function HistoryFoot({ paymentType, isPayable }: { paymentType: string; isPayable?: boolean }) {
  return (
    <View style={styles.line}>
      <PaymentBadge paymentType={paymentType} />
      <Text preset="caption" color="medium">
        {isPayable ? 'Tap to view or pay' : 'Tap to view details'}
      </Text>
    </View>
  );
}

/** The columns that both tables of a customer's records share. */
export function historyColumns(momentOf: (record: Sale) => string, money: Money) {
  return {
    date: { title: 'Date', width: 104, cell: ({ record }) => formatRecordDate(momentOf(record)) },
    amount: moneyColumn({ title: 'Amount', amountOf: ({ record }) => record.totalAmount, money }),
    payment: {
      title: 'Payment',
      width: 148,
      cell: ({ record }) => <PaymentBadge paymentType={record.paymentType} />,
    },
    status: { title: 'Status', width: 132, cell: ({ record }) => <StatusBadge status={record.status} /> },
  } satisfies Record<string, Column<HistoryRow<Sale>>>;
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  rest: { flexGrow: 1 },
});
