import type { Action } from '@/components/ui/sheets/ActionBar';
import { DetailsSheet } from '@/components/ui/sheets/DetailsSheet';
import type { Product } from '@/domain/products/product';
import { formatCategories as defaultCategories } from '@/domain/products/productCategories';
import { useProductDetails } from '@/hooks/products/useProductDetails';
import { useOpenRoute } from '@/hooks/ui/useOpenRoute';
import { afterLayerLeft } from '@/stores/core/overlays';
import { BarcodeBox } from './BarcodeBox';
import { EntrySection } from './EntrySection';
import { FacilityCard } from './FacilityCard';
import { PriceHistoryItem } from './PriceHistoryItem';
import { ProductFigures } from './ProductFigures';
import { ProductHead } from './ProductHead';
import { useProductReport } from './useProductReport';

interface ProductDetailsModalProps {
  /** As the caller's list has it. */
  product: Product;
  /** Hears how the product is now, since that list may be older. */
  onRead?: (newest: Product) => void;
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
  const { onClose, canEdit, onEdit, formatCategories, showViewProduct, onViewProduct } = props;
  const openRoute = useOpenRoute();
  const details = useProductDetails(props.product, props.onRead);
  const { product, facilities, areFacilitiesLoading, priceHistory, isHistoryLoading } = details;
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
    afterLayerLeft().then(() => openRoute({ pathname: '/(tabs)/products', params }));
  }

  return (
    <DetailsSheet
      title="Product Details"
      actions={actions}
      viewAll={
        showViewProduct && { label: 'View Product Page', icon: 'cube-outline', onPress: handleViewProduct }
      }
      onClose={onClose}
    >
      <ProductHead
        product={product}
        categories={
          formatCategories?.(product.categories) ?? defaultCategories(product.categories, 'Uncategorized')
        }
      />
      <ProductFigures product={product} />
      <EntrySection
        title="Facility Distribution"
        noun="location"
        entries={facilities}
        draw={(stock) => <FacilityCard product={product} stock={stock} />}
        isLoading={areFacilitiesLoading}
        loadingText="Loading facility details..."
      />
      <EntrySection
        title="Price History"
        noun="price change"
        entries={priceHistory}
        draw={(change) => <PriceHistoryItem product={product} change={change} />}
        isLoading={isHistoryLoading}
        loadingText="Loading price history..."
      />
      {product.barcode !== '' && <BarcodeBox code={product.barcode} />}
    </DetailsSheet>
  );
}
