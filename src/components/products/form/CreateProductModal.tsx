import { useProducts } from '@/hooks/products/useProducts';
import { useSheetRoute } from '@/hooks/ui/useSheetRoute';
import { ProductFormModal } from './ProductFormModal';

/** The product form as a screen, for the quick-create button. */
export function CreateProductModal() {
  const { createProduct } = useProducts({ autoFetch: false });
  const { isOpen, close } = useSheetRoute('/(tabs)/products');

  return isOpen && <ProductFormModal onClose={close} onSubmit={createProduct} />;
}
