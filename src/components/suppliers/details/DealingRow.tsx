import { StyleSheet, View } from 'react-native';
import { SupplyPaymentBadge, SupplyStatusBadge } from '@/components/shared/supplies/SupplyBadges';
import { Text } from '@/components/ui/Text';
import { type Dealing, itemCount } from '@/domain/suppliers/dealings';
import { isSupplyReturn } from '@/domain/supplies/supplyRules';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useAccent } from '@/hooks/ui/useAccent';
import { shortReference } from '@/utils/documents/documentTexts';
import { formatDate } from '@/utils/values/dates';

/** A supply or a return in a supplier's list. */
export function DealingRow({ dealing }: { dealing: Dealing }) {
  const { formatCurrency } = useCurrency();
  const { ink } = useAccent('warning');
  const credit = isSupplyReturn(dealing) ? 0 : (dealing.creditNoteTotal ?? 0);
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <Text preset="button" color="primary">
          {shortReference(dealing.id)}
        </Text>
        <SupplyStatusBadge status={dealing.status} />
      </View>
      <View style={styles.line}>
        <Text preset="bodySmall" color="medium">
          {formatDate(dealing.timeStamp) || 'N/A'}
        </Text>
        <Text preset="button">{formatCurrency(dealing.totalAmount)}</Text>
      </View>
      <View style={styles.line}>
        <SupplyPaymentBadge paymentType={dealing.paymentType} />
        {credit > 0 && (
          <Text preset="caption" style={{ color: ink }}>{`Credit: -${formatCurrency(credit)}`}</Text>
        )}
        <Text preset="caption" color="medium">{`${itemCount(dealing)} items`}</Text>
      </View>
      {isSupplyReturn(dealing) && dealing.description !== '' && (
        <Text preset="bodySmall" color="medium" style={styles.description}>
          {dealing.description}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8 },
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
  description: { fontStyle: 'italic' },
});
