import type { Product } from '@/domain/products/product';
import { SHOWN_THRESHOLD, totalStock } from '@/domain/products/productStock';

export type LowStockStatus = 'Out of Stock' | 'Critical' | 'Low';

/** Compares the stock of a product that the service reports as low with its threshold. */
export function lowStockFigures(product: Product) {
  const stock = totalStock(product);
  const threshold = product.lowStockThreshold || SHOWN_THRESHOLD;
  const status: LowStockStatus = stock <= 0 ? 'Out of Stock' : stock <= threshold / 2 ? 'Critical' : 'Low';
  return {
    threshold,
    status,
    /** In whole per cent of the threshold, at most 100. */
    level: Math.round(Math.min(100, Math.max(0, (stock / threshold) * 100))),
  };
}
