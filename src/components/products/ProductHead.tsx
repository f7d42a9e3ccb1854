import { StyleSheet, View } from 'react-native';
import type { Product } from '@/domain/product';
import { isLowStock, packagingText } from '@/domain/productStock';
import { useWideWindow } from '@/hooks/useWideWindow';
import { Badge } from '../ui/Badge';
import { Text } from '../ui/Text';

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
