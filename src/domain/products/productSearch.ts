import type { Product } from './product';
import { categoryNames } from './productCategories';

/** Whether a loaded product matches the search text; a blank text matches all products. */
export function matchesSearch(product: Product, text: string): boolean {
  const wanted = text.trim().toLowerCase();
  const places = [product.name, product.barcode, product.id, ...categoryNames(product.categories)];
  return places.some((place) => place.toLowerCase().includes(wanted));
}

/**
 * Whether a text may be a scanned code: digits, perhaps with capitals and signs, or a long word with digits. "7up" and
 * "500 ml" are typed by people.
 */
export const mayBeScanned = (text: string): boolean => /^(?=.*\d)([\dA-Z$%+./-]{2,}|[!-~]{8,})$/.test(text);
