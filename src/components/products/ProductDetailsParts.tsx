import { Platform, Pressable, StyleSheet, View } from 'react-native';
import type { Product } from '@/domain/product';
import { isLowStock, packagingText } from '@/domain/productStock';
import { useTheme } from '@/hooks/useTheme';
import { useWideWindow } from '@/hooks/useWideWindow';
import { Badge } from '../ui/Badge';
import { Icon } from '../ui/Icon';
import { Text } from '../ui/Text';

export function ViewProductBar({ onPress }: { onPress: () => void }) {
  const { colors } = useTheme();
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [
        styles.bar,
        { backgroundColor: pressed ? colors.primaryShade : colors.primary },
      ]}
    >
      <Icon name="cube-outline" size={20} color={colors.primaryContrast} />
      <Text preset="button" color="primaryContrast" style={styles.barText}>
        View Product Page
      </Text>
      <Icon name="chevron-forward" size={20} color={colors.primaryContrast} />
    </Pressable>
  );
}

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

export function Barcode({ code }: { code: string }) {
  const { colors } = useTheme();
  return (
    <View style={[styles.barcode, { backgroundColor: colors.cardBg, borderColor: colors.border }]}>
      <Icon name="barcode-outline" color={colors.medium} />
      <Text selectable style={styles.code}>
        {code}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexBasis: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingHorizontal: 16,
    borderRadius: 12,
  },
  barText: { flex: 1 },
  head: { flexBasis: '100%', gap: 4 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 4 },
  barcode: {
    flexBasis: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    padding: 16,
    borderWidth: 1,
    borderRadius: 16,
  },
  code: { flexShrink: 1, fontFamily: Platform.select({ ios: 'Menlo', default: 'monospace' }) },
});
