import type { Product } from '@/domain/products/product';
import { categoriesText } from '@/domain/products/productCategories';
import { mayChangeProduct } from '@/domain/session/rights';
import type { useProducts } from '@/hooks/products/useProducts';
import { useSession } from '@/hooks/session/useSession';
import { ProductDetailsModal } from '../details/ProductDetailsModal';
import { ProductFormModal } from '../form/ProductFormModal';
import { type ConfirmedAction, DeleteConfirmationModal } from './DeleteConfirmationModal';

/** The sheets for a product. */
export type ProductSheet = 'details' | 'edit' | ConfirmedAction;

export type OpenSheet = { sheet: 'create' } | { sheet: ProductSheet; product: Product };

interface ProductSheetsProps {
  opened: OpenSheet;
  /** Null closes the open sheet. */
  open: (sheet: OpenSheet | null) => void;
  catalogue: ReturnType<typeof useProducts>;
  showDeleted: boolean;
  onCreated: (name: string) => void;
}

/** The sheets of the products tab. */
export function ProductSheets({ opened, open, catalogue, showDeleted, onCreated }: ProductSheetsProps) {
  const { role } = useSession();
  const close = () => open(null);
  if (opened.sheet === 'create') {
    return (
      <ProductFormModal onSubmit={catalogue.createProduct} onProductCreated={onCreated} onClose={close} />
    );
  }

  const { sheet, product } = opened;
  switch (sheet) {
    case 'edit':
      return (
        <ProductFormModal
          product={product}
          onSubmit={(input, newest) => catalogue.updateProduct(product.id, input, newest)}
          onClose={close}
        />
      );
    case 'details':
      return (
        <ProductDetailsModal
          product={product}
          onRead={catalogue.showNewest}
          formatCategories={categoriesText}
          canEdit={!showDeleted && mayChangeProduct(role, 'editProduct', product)}
          onEdit={() => open({ sheet: 'edit', product })}
          onClose={close}
        />
      );
    default:
      return (
        <DeleteConfirmationModal
          action={sheet}
          product={product}
          onConfirm={() => catalogue[sheet](product.id)}
          onClose={close}
        />
      );
  }
}
