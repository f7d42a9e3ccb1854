import { StyleSheet, View } from 'react-native';
import { roomForTax } from '@/components/shared/bills/TaxSwitch';
import { Card } from '@/components/ui/cards/Card';
import { FoldingRows } from '@/components/ui/cards/FoldingRows';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { Text } from '@/components/ui/Text';
import type { SaleEntries, SaleSetting } from '@/domain/sales/form/saleEntries';
import { getQuantityDisplay, getUnitMode } from '@/domain/sales/form/saleLine';
import { saleTotals, shownBasket } from '@/domain/sales/form/saleTotals';
import { isTaxed } from '@/domain/shared/checkout';
import { useTheme } from '@/hooks/ui/useTheme';
import { minus } from '@/utils/values/numbers';

export function OrderSummary({ entries, setting }: { entries: SaleEntries; setting: SaleSetting }) {
  const { colors } = useTheme();
  const { tax, formatCurrency } = setting;
  const totals = saleTotals(entries, tax);
  const { lines, subtotal } = shownBasket(entries, tax);
  const taxName = `${tax.name} ${tax.percent}%`.trim();
  return (
    <Card style={styles.card}>
      <Text preset="button" role="heading">
        Order Summary
      </Text>
      <FoldingRows limit={4}>
        {lines.map(({ line, lineTotal }) => (
          <View key={line.key} style={styles.line}>
            <Text preset="bodySmall" style={styles.name}>
              {`${line.product.name}  `}
              <Text preset="caption" color="medium">
                {getQuantityDisplay(line, getUnitMode(entries.unitModes, line.product)).replaceAll(
                  ' ',
                  '\u00a0',
                )}
              </Text>
            </Text>
            <Text preset="bodySmall" style={styles.amount}>
              {formatCurrency(lineTotal)}
            </Text>
          </View>
        ))}
      </FoldingRows>
      <View style={[styles.rule, { backgroundColor: colors.border }]} />
      <DetailsRows
        isCompact
        rows={[
          { label: 'Subtotal:', value: formatCurrency(subtotal) },
          isTaxed(entries, tax) && { label: `Tax (${taxName}):`, value: formatCurrency(totals.tax) },
          { label: 'Discount:', value: minus(formatCurrency(totals.discount)) },
          { label: 'Total:', value: formatCurrency(totals.total), isStrong: true, isLarge: true },
          roomForTax(entries, tax),
        ]}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  // In large fonts, the amount moves below the name.
  line: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  name: { flex: 1, minWidth: 120 },
  amount: { marginLeft: 'auto' },
  rule: { height: 1 },
});
