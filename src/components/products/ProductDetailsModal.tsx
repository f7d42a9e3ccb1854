import { useRouter } from 'expo-router';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { Product } from '@/domain/product';
import { formatCategories as defaultCategories } from '@/domain/productCategories';
import { useProductDetails } from '@/hooks/useProductDetails';
import { useTheme } from '@/hooks/useTheme';
import type { Action } from '../ui/ActionBar';
import { DetailsSection, DetailsSheet } from '../ui/DetailsSheet';
import { Text } from '../ui/Text';
import { FacilityCard } from './FacilityCard';
import { PriceHistoryItem } from './PriceHistoryItem';
import { Barcode, ProductHead, ViewProductBar } from './ProductDetailsParts';
import { ProductFigures } from './ProductFigures';
import { useProductReport } from './useProductReport';

interface ProductDetailsModalProps {
  product: Product;
  onClose: () => void;
  canEdit?: boolean;
  /** Takes over from the details: whoever opened them closes them. */
  onEdit?: () => void;
  /** How the categories read, here and in the report. */
  formatCategories?: (categories: Product['categories']) => string;
  /** Offers the way to the product in the products tab. */
  showViewProduct?: boolean;
  /** Goes that way in place of the sheet. */
  onViewProduct?: (product: Product) => void;
}

/** One product in full, with its stock in each facility and its price changes. Mount it only while it is open. */
export function ProductDetailsModal(props: ProductDetailsModalProps) {
  const { product, onClose, canEdit, onEdit, formatCategories, showViewProduct, onViewProduct } = props;
  const router = useRouter();
  const { facilities, areFacilitiesLoading, priceHistory, isHistoryLoading } = useProductDetails(product);
  const report = useProductReport({ product, facilities, priceHistory, formatCategories });
  const actions: Action[] = [
    { icon: 'share-social-outline', label: 'Share', onPress: report.handleShareReport },
    { icon: 'download-outline', label: 'Export', onPress: report.handleExportCSV },
    { icon: 'print-outline', label: 'Print', onPress: report.handlePrintProduct },
  ];
  if (canEdit && onEdit) actions.push({ icon: 'create-outline', label: 'Edit', onPress: onEdit });

  function handleViewProduct() {
    if (onViewProduct) {
      onViewProduct(product);
      return;
    }
    onClose();
    const params = { productId: product.id, productName: product.name, highlight: 'true' };
    // The sheet has to be gone before the screen below it changes.
    requestAnimationFrame(() => router.push({ pathname: '/(tabs)/products', params }));
  }

  return (
    <DetailsSheet title="Product Details" actions={actions} onClose={onClose}>
      {showViewProduct && <ViewProductBar onPress={handleViewProduct} />}
      <ProductHead
        product={product}
        categories={
          formatCategories?.(product.categories) ?? defaultCategories(product.categories, 'Uncategorized')
        }
      />
      <ProductFigures product={product} />
      {areFacilitiesLoading ? (
        <LoadingLine text="Loading facility details..." />
      ) : (
        facilities.length > 0 && (
          <DetailsSection title="Facility Distribution" note={counted(facilities.length, 'location')} isWhole>
            <View style={styles.entries}>
              {facilities.map((stock, index) => (
                <FacilityCard key={index} product={product} stock={stock} />
              ))}
            </View>
          </DetailsSection>
        )
      )}
      {isHistoryLoading ? (
        <LoadingLine text="Loading price history..." />
      ) : (
        priceHistory.length > 0 && (
          <DetailsSection title="Price History" note={counted(priceHistory.length, 'price change')} isWhole>
            <View style={styles.entries}>
              {priceHistory.map((change, index) => (
                <PriceHistoryItem key={index} product={product} change={change} />
              ))}
            </View>
          </DetailsSection>
        )
      )}
      {product.barcode !== '' && <Barcode code={product.barcode} />}
    </DetailsSheet>
  );
}

const counted = (count: number, noun: string) => `${count} ${noun}${count === 1 ? '' : 's'}`;

function LoadingLine({ text }: { text: string }) {
  const { colors } = useTheme();
  return (
    <View style={styles.loading}>
      <ActivityIndicator size="small" color={colors.primary} />
      <Text preset="bodySmall" color="medium">
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  entries: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, paddingBottom: 12 },
  loading: {
    flexBasis: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 48,
  },
});
