import type { Product } from '@/domain/products/product';
import { newestOf } from '@/services/core/lookFirst';
import { readNewestProduct } from './useProducts';

/**
 * The newest versions of a form's products, by id, as far as the service tells them.
 *
 * @param held may include a product twice
 */
export async function newestProducts(held: readonly Product[]): Promise<Map<string, Product>> {
  const shown = new Map(held.map((product) => [product.id, product]));
  const newest = await newestOf([...shown.values()], readNewestProduct);
  return new Map(newest.map((product) => [product.id, product]));
}
