import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/ui/Icon';
import type { Column } from '@/components/ui/list/columns';
import { moneyColumn } from '@/components/ui/list/moneyColumn';
import { Text } from '@/components/ui/Text';
import type { Product } from '@/domain/products/product';
import { categoriesText } from '@/domain/products/productCategories';
import {
  compactStock,
  facilityLine,
  isLowStock,
  packagingText,
  totalStock,
  unitsOf,
} from '@/domain/products/productStock';
import { useTheme } from '@/hooks/ui/useTheme';
import { UnitConverter } from '@/utils/units/units';
import type { Money } from '@/utils/values/money';
import { ProductPicture } from '../ProductPicture';
import { MarkupBar } from './MarkupBar';

interface ColumnOptions {
  showDeleted: boolean;
  formatCurrency: Money;
}

/** The columns for tables; `ProductCard` shows the same on cards. */
export function productColumns({ showDeleted, formatCurrency }: ColumnOptions): Column<Product>[] {
  return [
    { title: 'Product', cell: (product) => <NameCell product={product} showDeleted={showDeleted} /> },
    {
      title: 'Status',
      width: 70,
      cell: (product) => <Status product={product} showDeleted={showDeleted} />,
    },
    {
      title: 'Quantity',
      width: 90,
      align: 'right',
      cell: (product) =>
        showDeleted ? (
          String(totalStock(product))
        ) : (
          <Lines first={compactStock(product)} second={packagedUnit(product)} />
        ),
    },
    {
      ...moneyColumn({ title: 'Price', amountOf: ({ sellingPrice }) => sellingPrice, money: formatCurrency }),
      cell: ({ sellingPrice, wholesalePrice }) => (
        <Lines
          first={formatCurrency(sellingPrice)}
          second={wholesalePrice > 0 ? `W: ${formatCurrency(wholesalePrice)}` : ''}
        />
      ),
    },
    { title: 'Margin', width: 70, cell: (product) => <MarkupBar product={product} decimals={0} /> },
  ];
}

function NameCell({ product, showDeleted }: { product: Product; showDeleted: boolean }) {
  const packaging = showDeleted ? '' : packagingText(product, '/');
  // The categories come last, since only they may be long enough to be truncated.
  const kind = [packaging, categoriesText(product.categories)].filter(Boolean).join(' · ');
  return (
    <View style={styles.product}>
      <ProductPicture address={product.productImage} size={40} />
      <View style={styles.texts}>
        <Text preset="bodySmall" numberOfLines={2} style={styles.name}>
          {product.name}
        </Text>
        <Text preset="caption" color="medium" numberOfLines={1}>
          {kind}
        </Text>
        <Text preset="caption" color="medium" numberOfLines={1}>
          {facilityLine(product)}
        </Text>
      </View>
    </View>
  );
}

function Status({ product, showDeleted }: { product: Product; showDeleted: boolean }) {
  const { colors } = useTheme();
  const [text, color] = showDeleted
    ? (['Deleted', 'danger'] as const)
    : isLowStock(product)
      ? (['Low', 'danger'] as const)
      : (['Active', 'success'] as const);
  const word = (
    <Text preset="bodySmall" color={color} style={styles.name}>
      {text}
    </Text>
  );
  if (text !== 'Low') return word;
  return (
    <View style={styles.status}>
      <Icon name="alert-circle" size={14} color={colors.danger} />
      {word}
    </View>
  );
}

function Lines({ first, second }: { first: string; second: string }) {
  return (
    <>
      <Text preset="bodySmall" style={styles.right}>
        {first}
      </Text>
      {second !== '' && (
        <Text preset="caption" color="medium" style={styles.right}>
          {second}
        </Text>
      )}
    </>
  );
}

/** The base unit of a packaged product's stock. */
function packagedUnit(product: Product): string {
  const { packaged, baseUnit } = unitsOf(product);
  return packaged ? UnitConverter.getBaseUnitName(totalStock(product), baseUnit) : '';
}

const styles = StyleSheet.create({
  product: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 2 },
  name: { fontWeight: '600' },
  status: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  right: { textAlign: 'right' },
});
