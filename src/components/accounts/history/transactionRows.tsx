import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/ui/Badge';
import { CardLine, CardLines, KeyFigure } from '@/components/ui/list/CardLine';
import { type Column, NUMBER_COLUMN } from '@/components/ui/list/columns';
import { moneyColumn } from '@/components/ui/list/moneyColumn';
import { Text } from '@/components/ui/Text';
import { type AccountTransaction, transactionKind } from '@/domain/accounts/account';
import { fullNameOf } from '@/domain/shared/people';
import { useCurrency } from '@/hooks/session/useCurrency';
import { formatDate, formatTime } from '@/utils/values/dates';
import type { Money } from '@/utils/values/money';
import { KIND_BADGES, signedAmount } from '../transactionLooks';

function KindBadge({ transaction }: { transaction: AccountTransaction }) {
  return (
    <Badge
      {...KIND_BADGES[transactionKind(transaction).isDeposit ? 'deposit' : 'withdrawal']}
      icon={undefined}
    />
  );
}

/** A movement as a card; `transactionColumns` are for tables. */
export function TransactionCard({ transaction }: { transaction: AccountTransaction }) {
  const { formatCurrency } = useCurrency();
  const { value, color } = signedAmount(transaction, formatCurrency);
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <KindBadge transaction={transaction} />
        <Text preset="caption" color="medium">
          {formatDate(transaction.timeStamp)}
        </Text>
      </View>
      <Text preset="bodySmall" numberOfLines={2} style={styles.description}>
        {transaction.paymentDescription.trim() || 'No description'}
      </Text>
      <KeyFigure label="Amount:" color={color}>
        {value}
      </KeyFigure>
      <CardLines>
        <CardLine label="Previous Balance:" isLong>
          {formatCurrency(transaction.previousBalance)}
        </CardLine>
        <CardLine label="New Balance:" isLong>
          {formatCurrency(transaction.newBalance)}
        </CardLine>
        <CardLine label="Processed By:" isLong>
          {fullNameOf(transaction)}
        </CardLine>
        {transaction.accountNumber !== '' && (
          <CardLine label="Account:" isLong>
            {transaction.accountNumber}
          </CardLine>
        )}
      </CardLines>
    </View>
  );
}

export function transactionColumns(formatCurrency: Money): Column<AccountTransaction>[] {
  return [
    { ...NUMBER_COLUMN, width: 48 },
    { title: 'Date', width: 94, cell: ({ timeStamp }) => formatDate(timeStamp) },
    { title: 'Time', width: 84, cell: ({ timeStamp }) => formatTime(timeStamp) },
    {
      title: 'Description',
      share: 2,
      lines: 2,
      cell: ({ paymentDescription }) => paymentDescription.trim() || 'N/A',
    },
    { title: 'Type', width: 104, cell: (transaction) => <KindBadge transaction={transaction} /> },
    moneyColumn({
      title: 'Amount',
      amountOf: ({ amount }) => amount,
      money: (_, transaction) => signedAmount(transaction, formatCurrency).value,
      color: (transaction) => signedAmount(transaction, formatCurrency).color,
      isStrong: true,
    }),
    moneyColumn({ title: 'Balance', amountOf: ({ newBalance }) => newBalance, money: formatCurrency }),
    { title: 'Processed By', width: 100, share: 1, cell: fullNameOf },
  ];
}

const styles = StyleSheet.create({
  card: { gap: 4 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  description: { marginVertical: 4 },
});
