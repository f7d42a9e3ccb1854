import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { useProducts } from '@/hooks/products/useProducts';
import { ProductFormModal } from './ProductFormModal';

/** The product form as a screen of its own, for the quick-create button. */
export function CreateProductModal() {
  const router = useRouter();
  const { createProduct } = useProducts({ autoFetch: false });
  const [isOpen, setIsOpen] = useState(true);

  // The sheet goes first: a phone can't close it together with the screen that it lies on.
  useEffect(() => {
    if (isOpen) return;
    // Opened by its address, it has nothing behind it.
    if (router.canGoBack()) router.back();
    else router.replace('/(tabs)/products');
  }, [isOpen, router]);

  return isOpen && <ProductFormModal onClose={() => setIsOpen(false)} onSubmit={createProduct} />;
}
