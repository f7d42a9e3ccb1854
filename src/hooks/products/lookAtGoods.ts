import type { Product } from '@/domain/products/product';
import { namesOf, type StockLine, stockIn } from '@/domain/products/stockLine';
import { nullIfMissing } from '@/services/core/client';
import { forChange } from '@/services/core/oneRecord';
import { overtaken } from '@/utils/failures/failures';
import { readProductAnew } from './useProducts';

/**
 * Reads products anew before goods of them are booked, and fails when one has been deleted: its goods would lie where no
 * search finds them.
 *
 * @param lines may name a product twice; one that a stored record has lost its id of can't be asked about
 * @returns the products as they are now
 */
export async function lookAtProducts(lines: readonly Pick<Product, 'id' | 'name'>[]): Promise<Product[]> {
  const shown = [...new Map(lines.map((line) => [line.id, line])).values()].filter(({ id }) => id !== '');
  const found = await forChange(Promise.all(shown.map(({ id }) => readProductAnew(id).catch(nullIfMissing))));
  const products = found.filter((product) => product !== null && !product.isDeleted) as Product[];
  if (products.length === shown.length) return products;
  const gone = shown.filter((_, index) => !found[index] || found[index].isDeleted).map(({ name }) => name);
  throw overtaken(
    gone.length === 1
      ? `${gone[0]} has been deleted. Restore it first.`
      : `${gone.join(', ')} have been deleted. Restore them first.`,
  );
}

/** Comes before goods leave a facility: fails also when it holds less of them than the lines take. */
export async function lookAtStock(lines: readonly StockLine[], facilityId: string | undefined) {
  const products = await lookAtProducts(lines.map(({ product }) => product));
  const held = new Map(products.map((product) => [product.id, stockIn({ product }, facilityId)]));
  const short = lines.filter(({ product, quantity }) => (quantity ?? 0) > (held.get(product.id) ?? 0));
  if (short.length > 0) throw overtaken(`Insufficient stock for: ${namesOf(short)}`);
}
