import { StyleSheet, View } from 'react-native';
import { SupplyPaymentBadge, SupplyStatusBadge } from '@/components/shared/supplies/SupplyBadges';
import { Text } from '@/components/ui/Text';
import { type Dealing, itemCount } from '@/domain/suppliers/dealings';
import { isSupplyReturn } from '@/domain/supplies/supplyRules';
import { useCurrency } from '@/hooks/session/useCurrency';
import { shortReference } from '@/utils/documents/documentTexts';
import { formatDate } from '@/utils/values/dates';
import { counted } from '@/utils/values/texts';
import { Remark, Spread } from '../CardParts';

/** A supply or a return in a supplier's list. */
export function DealingRow({ dealing }: { dealing: Dealing }) {
  const { formatCurrency } = useCurrency();
  const credit = isSupplyReturn(dealing) ? 0 : (dealing.creditNoteTotal ?? 0);
  return (
    <View style={styles.row}>
      <Spread>
        <Text preset="button" color="primary">
          {shortReference(dealing.id)}
        </Text>
        <SupplyStatusBadge status={dealing.status} />
      </Spread>
      <Spread>
        <Text preset="bodySmall" color="medium">
          {formatDate(dealing.timeStamp) || 'N/A'}
        </Text>
        <Text preset="button">{formatCurrency(dealing.totalAmount)}</Text>
      </Spread>
      <Spread>
        <View style={styles.payment}>
          <SupplyPaymentBadge paymentType={dealing.paymentType} />
          {credit > 0 && <Text preset="caption" color="warning">{`Credit: -${formatCurrency(credit)}`}</Text>}
        </View>
        <Text preset="caption" color="medium">
          {counted(itemCount(dealing), 'item')}
        </Text>
      </Spread>
      {isSupplyReturn(dealing) && <Remark text={dealing.description} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8 },
  payment: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', flexShrink: 1, gap: 8 },
});
