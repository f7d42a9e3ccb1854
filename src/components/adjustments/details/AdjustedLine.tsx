import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/ui/Badge';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { Text } from '@/components/ui/Text';
import { type AdjustedProduct, getProductDisplayString, lineSign } from '@/domain/adjustments/adjustment';
import { useTheme } from '@/hooks/ui/useTheme';
import { isPackaged, UnitConverter } from '@/utils/units/units';
import type { Money } from '@/utils/values/money';
import { alsoAs } from '@/utils/values/texts';

interface AdjustedLineProps {
  product: AdjustedProduct;
  /** The position among the adjustment's lines, starting at 1. */
  position: number;
  money: Money;
}

/** The change to one product. */
export function AdjustedLine({ product, position, money }: AdjustedLineProps) {
  const { colors } = useTheme();
  const { unitsPerPackaging, sellingPrice } = product;
  const hasPacks = isPackaged(product);
  const baseUnit = product.baseUnit || 'piece';
  const pack = UnitConverter.getPackagingUnitName(1, product.packagingUnit || 'carton');
  const inBaseUnits = (count: number) => UnitConverter.formatDisplayQuantity(Math.abs(count), baseUnit);
  const quantity = getProductDisplayString(product);
  const color = product.quantity > 0 ? 'success' : 'danger';
  return (
    <View style={[styles.line, { borderTopColor: colors.border }]}>
      <View style={styles.head}>
        <Text preset="caption" color="medium">{`#${position}`}</Text>
        <Badge label={lineSign(product) + quantity} color={color} />
      </View>
      <View>
        <Text preset="button">{product.name}</Text>
        <Text preset="caption" color="medium">
          {hasPacks ? `${inBaseUnits(unitsPerPackaging)} per ${pack}` : `Simple unit (${baseUnit})`}
        </Text>
      </View>
      <DetailsRows
        isCompact
        rows={[
          {
            label: 'Quantity Adjusted:',
            value: alsoAs(quantity, inBaseUnits(product.quantity)),
          },
          { label: 'Cost Price:', value: `${money(product.costPrice)} per ${baseUnit}` },
          { label: 'Selling Price:', value: `${money(sellingPrice)} per ${baseUnit}` },
          hasPacks && {
            label: `Price per ${pack}:`,
            value: money(sellingPrice * unitsPerPackaging),
            color: 'primary',
          },
          {
            label: 'Total Value Impact:',
            value: lineSign(product) + money(Math.abs(product.amountCP)),
            color,
            isStrong: true,
          },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { gap: 8, paddingTop: 12, borderTopWidth: 1 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
});
