import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/ui/Badge';
import { Button } from '@/components/ui/Button';
import { Text } from '@/components/ui/Text';
import { supplierOf } from '@/domain/liabilities/supplierDebt';
import type { Supply } from '@/domain/supplies/supply';
import { payableAmount } from '@/domain/supplies/supplyRules';
import { useCurrency } from '@/hooks/session/useCurrency';
import { formatDate } from '@/utils/values/dates';

export function ActiveDebtRow({
  debt,
  isStale,
  onPay,
}: {
  debt: Supply;
  isStale: boolean;
  onPay: () => void;
}) {
  const { formatCurrency } = useCurrency();
  const owed = formatCurrency(payableAmount(debt));
  return (
    <View role="group" accessibilityLabel={`Debt to ${supplierOf(debt)}`} style={styles.row}>
      <View style={styles.texts}>
        <Text preset="bodySmall" style={styles.name}>
          {supplierOf(debt)}
        </Text>
        <Text preset="bodySmall" color="danger">{`Owed: ${owed}`}</Text>
        {debt.description !== '' && (
          <Text preset="caption" color="medium" numberOfLines={1}>
            {debt.description}
          </Text>
        )}
      </View>
      <Button
        kind="outline"
        title="Pay"
        label={`Pay ${[supplierOf(debt), owed, formatDate(debt.timeStamp)].join(', ')}`}
        disabled={isStale}
        onPress={onPay}
      />
    </View>
  );
}

function deliveryBadge(status: string) {
  if (status === 'delivered') return { label: status, icon: 'checkmark', color: 'success' } as const;
  if (status === 'returned') return { label: status, icon: 'refresh', color: 'danger' } as const;
  if (status === 'not delivered') return { label: 'Pending', icon: 'time', color: 'warning' } as const;
  return { label: status, icon: 'help', color: 'medium' } as const;
}

export function RecentPurchaseRow({ supply }: { supply: Supply }) {
  const { formatCurrency } = useCurrency();
  const payable = payableAmount(supply);
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text preset="bodySmall" style={styles.name}>
          {supplierOf(supply)}
        </Text>
        <View style={styles.facts}>
          <Text preset="caption" color="medium">
            {formatDate(supply.timeStamp)}
          </Text>
          <Badge {...deliveryBadge(supply.status)} isCapitalized />
        </View>
      </View>
      <Text preset="bodySmall" color={payable === 0 ? 'success' : 'danger'} style={styles.amount}>
        {payable === 0 ? 'Paid' : formatCurrency(payable)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  texts: { flex: 1, gap: 2 },
  name: { fontWeight: '500' },
  facts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  amount: { textAlign: 'right' },
});
