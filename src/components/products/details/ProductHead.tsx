import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/ui/Badge';
import { Text } from '@/components/ui/Text';
import type { Product } from '@/domain/products/product';
import { isLowStock, packagingText } from '@/domain/products/productStock';
import { useWideWindow } from '@/hooks/ui/useWideWindow';

/** What the product is, before any figure. */
export function ProductHead({ product, categories }: { product: Product; categories: string }) {
  const isWide = useWideWindow();
  const packaging = packagingText(product, ' per ');
  return (
    <View style={styles.head}>
      <Text preset={isWide ? 'h2' : 'h3'} role="heading">
        {product.name}
      </Text>
      {categories !== '' && (
        <Text preset="bodySmall" color="medium">
          {categories}
        </Text>
      )}
      <View style={styles.badges}>
        {product.isDeleted ? (
          <Badge label="Deleted" icon="trash-outline" isAlert />
        ) : (
          isLowStock(product) && <Badge label="Low Stock" icon="alert-circle" isAlert />
        )}
        {packaging !== '' && <Badge label={packaging} icon="cube-outline" />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexBasis: '100%', gap: 4 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 4 },
});
