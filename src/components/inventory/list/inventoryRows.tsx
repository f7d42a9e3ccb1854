import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/ui/Badge';
import { Icon } from '@/components/ui/Icon';
import { CardLine, CardLines, KeyFigure } from '@/components/ui/list/CardLine';
import { type Column, NUMBER_COLUMN } from '@/components/ui/list/columns';
import { moneyColumn } from '@/components/ui/list/moneyColumn';
import { Text } from '@/components/ui/Text';
import { type InventoryReportItem, isLowInReport } from '@/domain/inventory/inventoryReport';
import { profitFigures } from '@/domain/inventory/stockFigures';
import { formatQuantity, packagingText, unitsOf } from '@/domain/products/productStock';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useTheme } from '@/hooks/ui/useTheme';
import type { Money } from '@/utils/values/money';
import { percentText } from '@/utils/values/numbers';

type Item = InventoryReportItem;

const stockOf = (item: Item) => formatQuantity(item, item.currentStock);
const marginOf = (item: Item) => percentText(profitFigures(item).retailMargin, 2);

function statusBadge(item: Item, low: string, enough: string) {
  return isLowInReport(item) ? (
    <Badge label={low} color="danger" />
  ) : (
    <Badge label={enough} color="success" />
  );
}

function packSize(item: Item): string {
  const { packaged, unitsPerPackaging, packagingUnit } = unitsOf(item);
  return packaged ? `${unitsPerPackaging}/${packagingUnit}` : '-';
}

export function inventoryColumns(money: Money, showsProfit: boolean): Column<Item>[] {
  // The unit may be on the next line, but neither part wraps.
  const perUnit = (title: string, priceOf: (item: Item) => number): Column<Item> => ({
    ...moneyColumn({ title, amountOf: priceOf, money: (price) => `${money(price)}/` }),
    cell: (item) => (
      <View style={styles.price}>
        <Text preset="bodySmall">{`${money(priceOf(item))}/`}</Text>
        <Text preset="bodySmall">{unitsOf(item).baseUnit}</Text>
      </View>
    ),
  });
  const profit: Column<Item>[] = [
    moneyColumn({ title: 'Total Profit', amountOf: (item) => profitFigures(item).retailProfit, money }),
    { title: 'Margin %', width: 80, align: 'right', cell: marginOf },
  ];
  return [
    NUMBER_COLUMN,
    { title: 'Product Name', width: 140, share: 2, look: 'name', cell: (item) => item.productName },
    { title: 'Pack Size', width: 84, cell: packSize },
    { title: 'Current Stock', width: 140, share: 1, align: 'right', cell: stockOf },
    perUnit('Cost Price', (item) => item.unitCostPrice),
    perUnit('Selling Price', (item) => item.unitSellingPrice),
    ...(showsProfit ? profit : []),
    { title: 'Status', width: 64, cell: (item) => statusBadge(item, 'Low', 'OK') },
    { title: 'Action', width: 56, align: 'center', cell: () => <Hint icon="eye-outline" /> },
  ];
}

/** A hint that the row can be opened. The whole row is the button. */
function Hint({ icon }: { icon: 'eye-outline' | 'chevron-forward' }) {
  const { colors } = useTheme();
  return <Icon name={icon} size={18} color={colors.primary} />;
}

export function InventoryCard({
  item,
  number,
  showsProfit,
}: {
  item: Item;
  number: number;
  showsProfit: boolean;
}) {
  const { formatCurrency } = useCurrency();
  const { baseUnit, packaged } = unitsOf(item);
  return (
    <>
      <View style={styles.line}>
        <Text preset="button" style={styles.rest}>
          {item.productName}
        </Text>
        {statusBadge(item, 'Low Stock', 'In Stock')}
      </View>
      {packaged && <Badge icon="cube-outline" label={packagingText(item, ' / ')} />}
      <KeyFigure label="Stock:">{stockOf(item)}</KeyFigure>
      <CardLines>
        <CardLine label={`Cost (per ${baseUnit}):`}>{formatCurrency(item.unitCostPrice)}</CardLine>
        <CardLine label={`Price (per ${baseUnit}):`}>{formatCurrency(item.unitSellingPrice)}</CardLine>
        {showsProfit && (
          <>
            <CardLine label="Total Profit:">{formatCurrency(profitFigures(item).retailProfit)}</CardLine>
            <CardLine label="Margin:">{marginOf(item)}</CardLine>
          </>
        )}
      </CardLines>
      <View style={[styles.line, styles.foot]}>
        <Text preset="caption" color="medium" style={styles.rest}>{`#${number}`}</Text>
        <Text preset="bodySmall" color="primary">
          View History
        </Text>
        <Hint icon="chevron-forward" />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  foot: { marginTop: 4 },
  rest: { flex: 1 },
  price: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end' },
});
