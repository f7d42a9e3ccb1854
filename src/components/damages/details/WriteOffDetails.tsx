import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/ui/Badge';
import { FigureStrip } from '@/components/ui/cards/FigureStrip';
import type { DetailsRow } from '@/components/ui/details/DetailsRows';
import { DetailsSection } from '@/components/ui/details/DetailsSection';
import type { Action } from '@/components/ui/sheets/ActionBar';
import { DetailsSheet } from '@/components/ui/sheets/DetailsSheet';
import { Text } from '@/components/ui/Text';
import { writeOffBadge } from '@/documents/damages/writeOffBadge';
import { isPromo, productsOf, totalQuantity, type WriteOff } from '@/domain/damages/writeOff';
import { fullNameOf } from '@/domain/shared/people';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useTheme } from '@/hooks/ui/useTheme';
import { useViewAll, type ViewAllProps } from '@/hooks/ui/useViewAll';
import { formatDateTime } from '@/utils/values/dates';
import { useWriteOffDocuments } from '../useWriteOffDocuments';

const KINDS = {
  damage: {
    title: 'Damage Details',
    all: 'View All Damages',
    list: '/(screens)/inventory/damages',
    color: 'danger',
  },
  promo: {
    title: 'Promo Details',
    all: 'View All Promotions',
    list: '/(screens)/inventory/promotions',
    color: 'primary',
  },
} as const;

interface WriteOffDetailsProps extends ViewAllProps {
  record: WriteOff;
  /** The record's id in the format of its kind. */
  reference: string;
  /** The rows between date and total. */
  rows: DetailsRow[];
  action?: Action | false;
}

/** The details of a damage or promotion. Doesn't load anything. */
export function WriteOffDetails({ record, reference, rows, action, ...opener }: WriteOffDetailsProps) {
  const kind = isPromo(record) ? 'promo' : 'damage';
  const { title, all, list, color } = KINDS[kind];
  const { colors } = useTheme();
  const { formatCurrency } = useCurrency();
  const { printOne } = useWriteOffDocuments(kind);
  const viewAll = useViewAll(opener, all, list);
  const products = productsOf(record);
  return (
    <DetailsSheet
      title={title}
      onClose={opener.onClose}
      viewAll={viewAll}
      actions={[{ icon: 'print-outline', label: 'Print', onPress: () => printOne(record) }, action]}
    >
      <DetailsSection
        title="Information"
        badge={<Badge {...writeOffBadge(record)} isCapitalized />}
        isWhole
        rows={[
          { label: 'ID:', value: reference },
          { label: 'Created By:', value: fullNameOf(record) },
          { label: 'Date:', value: formatDateTime(record.timeStamp) },
          ...rows,
          { label: 'Total Amount:', value: formatCurrency(record.totalAmount), color, isStrong: true },
        ]}
      />
      <FigureStrip
        figures={[
          { label: 'Products', value: String(products.length), color: 'primary' },
          { label: 'Total Quantity', value: String(totalQuantity(record)), color },
        ]}
      />
      <DetailsSection title={`Products (${products.length})`} isWhole>
        {products.map(({ name, quantity, sellingPrice, amountSP }, index) => (
          <View key={index} style={[styles.product, { borderTopColor: colors.border }]}>
            <Text>{name}</Text>
            <View style={styles.figures}>
              <Text preset="bodySmall" color={color}>{`Qty: ${quantity}`}</Text>
              <Text preset="bodySmall" color="medium">{`${formatCurrency(sellingPrice)}/pc`}</Text>
              <Text preset="bodySmall" color="primary" style={styles.amount}>
                {formatCurrency(amountSP)}
              </Text>
            </View>
          </View>
        ))}
      </DetailsSection>
    </DetailsSheet>
  );
}

const styles = StyleSheet.create({
  product: { gap: 4, paddingTop: 12, borderTopWidth: 1 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16 },
  amount: { marginLeft: 'auto', fontWeight: '700' },
});
