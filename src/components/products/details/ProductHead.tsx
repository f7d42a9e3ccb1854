import { Badge } from '@/components/ui/Badge';
import { DetailsHead } from '@/components/ui/details/DetailsHead';
import type { Product } from '@/domain/products/product';
import { isLowStock, packagingText } from '@/domain/products/productStock';

/** The product's name and badges, above its figures. */
export function ProductHead({ product, categories }: { product: Product; categories: string }) {
  const packaging = packagingText(product, ' per ');
  return (
    <DetailsHead title={product.name} subtitle={categories}>
      {product.isDeleted ? (
        <Badge label="Deleted" icon="trash-outline" isAlert />
      ) : (
        isLowStock(product) && <Badge label="Low Stock" icon="alert-circle" isAlert />
      )}
      {packaging !== '' && <Badge label={packaging} icon="cube-outline" />}
    </DetailsHead>
  );
}
