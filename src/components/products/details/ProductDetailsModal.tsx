import type { Action } from '@/components/ui/sheets/ActionBar';
import { DetailsSheet } from '@/components/ui/sheets/DetailsSheet';
import type { Product } from '@/domain/products/product';
import { formatCategories as defaultCategories } from '@/domain/products/productCategories';
import { useProductDetails } from '@/hooks/products/useProductDetails';
import { useOpenRoute } from '@/hooks/ui/useOpenRoute';
import { afterLayerLeft } from '@/stores/ui/overlays';
import { BarcodeBox } from './BarcodeBox';
import { EntrySection } from './EntrySection';
import { FacilityCard } from './FacilityCard';
import { PriceHistoryItem } from './PriceHistoryItem';
import { ProductFigures } from './ProductFigures';
import { ProductHead } from './ProductHead';
import { useProductReport } from './useProductReport';

interface ProductDetailsModalProps {
  /** As in the caller's list. */
  product: Product;
  /** Called with the newest version, since that list may be older. */
  onRead?: (newest: Product) => void;
  onClose: () => void;
  canEdit?: boolean;
  /** Opens the form instead of the details, which the caller closes. */
  onEdit?: () => void;
  /** The format of the categories, here and in the report. */
  formatCategories?: (categories: Product['categories']) => string;
  /** Shows a link to the product in the products tab. */
  showViewProduct?: boolean;
  /** Replaces the default action of that link. */
  onViewProduct?: (product: Product) => void;
}

/** The details of a product, with stock by facility and price changes. Only mount it while it is open. */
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
    // The sheet must be closed before the screen below it changes.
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
