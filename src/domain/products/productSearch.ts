import type { Product } from './product';
import { categoryNames } from './productCategories';

/** Whether a loaded product matches the search text; a blank text matches all products. */
export function matchesSearch(product: Product, text: string): boolean {
  const wanted = text.trim().toLowerCase();
  const places = [product.name, product.barcode, product.id, ...categoryNames(product.categories)];
  return places.some((place) => place.toLowerCase().includes(wanted));
}
