import type { Product } from './product';
import { categoryNames } from './productCategories';

/** Whether a loaded product matches the search text; a blank text matches all products. */
export function matchesSearch(product: Product, text: string): boolean {
  const wanted = text.trim().toLowerCase();
  const places = [product.name, product.barcode, product.id, ...categoryNames(product.categories)];
  return places.some((place) => place.toLowerCase().includes(wanted));
}

/** Whether a searched text can only be a barcode. Shorter ones and those with letters may also be names, such as "7up". */
export const isBarcodeText = (text: string): boolean => /^\d{6,}$/.test(text);
