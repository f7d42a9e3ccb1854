import { readJson } from '@/utils/values/records';
import type { Product } from './product';

/** The names of a product's categories. One text may hold them as a JSON list or separated by commas. */
export function categoryNames(categories: Product['categories']): string[] {
  const names =
    typeof categories === 'string' ? (readJsonList(categories) ?? categories.split(',')) : categories;
  return names.map((name) => name.trim()).filter(Boolean);
}

/** The categories in one line, or the given text for a product without any. */
export function formatCategories(categories: Product['categories'], none: string): string {
  return categoryNames(categories).join(', ') || none;
}

/** The categories in one line for lists: "N/A" where nobody knows them, nothing for a product that has none. */
export function categoriesText(categories: Product['categories']): string {
  return formatCategories(categories, Array.isArray(categories) ? '' : 'N/A');
}

/** Every category of the products once, in the order of a filter's choices. */
export function categoriesOf(products: Product[]): string[] {
  return [...new Set(products.flatMap((product) => categoryNames(product.categories)))].sort();
}

function readJsonList(text: string): string[] | null {
  const list = readJson(text);
  return Array.isArray(list) ? list.map(String) : null;
}
