import { readJson } from '@/utils/values/records';
import type { Product } from './product';

/** The names of a product's categories. One text may hold them as a JSON list or separated by commas. */
export function categoryNames(categories: Product['categories']): string[] {
  const names =
    typeof categories === 'string' ? (readJsonList(categories) ?? categories.split(',')) : categories;
  return names.map((name) => name.trim()).filter(Boolean);
}

/** The categories in one line, or the given text if there are none. */
export function formatCategories(categories: Product['categories'], none: string): string {
  return categoryNames(categories).join(', ') || none;
}

/** The categories in one line for lists: "N/A" if unknown, empty if there are none. */
export function categoriesText(categories: Product['categories']): string {
  return formatCategories(categories, Array.isArray(categories) ? '' : 'N/A');
}

/** All categories of the products, without duplicates and sorted, for a filter. */
export function categoriesOf(products: Product[]): string[] {
  return [...new Set(products.flatMap((product) => categoryNames(product.categories)))].sort();
}

function readJsonList(text: string): string[] | null {
  const list = readJson(text);
  return Array.isArray(list) ? list.map(String) : null;
}
