import { StyleSheet, View } from 'react-native';
import { Badge, type BadgeProps } from '@/components/ui/Badge';
import { UsageBar } from '@/components/ui/cards/UsageBar';
import { CardLine, CardLines, KeyFigure } from '@/components/ui/list/CardLine';
import type { Column } from '@/components/ui/list/columns';
import { moneyColumn } from '@/components/ui/list/moneyColumn';
import { Text } from '@/components/ui/Text';
import { type LowStockStatus, lowStockFigures } from '@/domain/inventory/lowStock';
import type { Product } from '@/domain/products/product';
import { categoriesText } from '@/domain/products/productCategories';
import { stockText, thresholdText } from '@/domain/products/productStock';
import { useCurrency } from '@/hooks/session/useCurrency';
import type { Money } from '@/utils/values/money';

const LOOKS: Record<LowStockStatus, Pick<BadgeProps, 'color' | 'icon'>> = {
  'Out of Stock': { color: '#ef4444', icon: 'alert-circle' },
  Critical: { color: '#ef4444', icon: 'alert-circle' },
  Low: { color: '#f59e0b', icon: 'warning' },
};

function statusBadge(product: Product) {
  const { status } = lowStockFigures(product);
  return <Badge label={status} {...LOOKS[status]} />;
}

function levelBar(product: Product, suffix: string) {
  const { status, level } = lowStockFigures(product);
  return (
    <UsageBar
      label={`Stock level of ${product.name}`}
      percent={level}
      color={LOOKS[status].color}
      text={`${level}${suffix}`}
    />
  );
}

const twoLines = (text: string, note: string, isName?: boolean) => (
  <>
    <Text preset="bodySmall" style={isName && styles.strong}>
      {text}
    </Text>
    <Text preset="caption" color="medium">
      {note}
    </Text>
  </>
);

export const lowStockColumns = (money: Money): Column<Product>[] => [
  {
    title: 'Product',
    width: 152,
    share: 2,
    cell: ({ name, categories }) => twoLines(name, categoriesText(categories), true),
  },
  { title: 'Status', width: 136, cell: statusBadge },
  {
    title: 'Stock / Threshold',
    width: 176,
    align: 'right',
    cell: (product) => twoLines(stockText(product), `/ ${thresholdText(product)}`),
  },
  { title: 'Level', width: 88, share: 1, cell: (product) => levelBar(product, '%') },
  moneyColumn({ title: 'Price', amountOf: ({ sellingPrice }) => sellingPrice, money }),
];

export function LowStockCard({ product }: { product: Product }) {
  const { formatCurrency } = useCurrency();
  return (
    <>
      <View style={styles.top}>
        <View style={styles.name}>
          <Text preset="button">{product.name}</Text>
          <Text preset="caption" color="medium" numberOfLines={1}>
            {categoriesText(product.categories)}
          </Text>
        </View>
        {statusBadge(product)}
      </View>
      <CardLines>
        <CardLine label="Threshold:">{thresholdText(product)}</CardLine>
      </CardLines>
      <View style={styles.bar}>{levelBar(product, '% of threshold')}</View>
      <CardLines>
        <CardLine label="Selling Price">{formatCurrency(product.sellingPrice)}</CardLine>
        <CardLine label="Cost Price">{formatCurrency(product.costPrice)}</CardLine>
      </CardLines>
    </>
  );
}

export const LowStockFoot = ({ product }: { product: Product }) => (
  <KeyFigure label="Current Stock:" color="danger">
    {stockText(product)}
  </KeyFigure>
);

const styles = StyleSheet.create({
  top: { flexDirection: 'row', gap: 8 },
  name: { flex: 1 },
  strong: { fontWeight: '600' },
  bar: { marginTop: 4 },
});
