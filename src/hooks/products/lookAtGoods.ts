import type { Product } from '@/domain/products/product';
import { getFacilityStock } from '@/domain/products/productStock';
import { namesOf, type StockLine } from '@/domain/products/stockLine';
import { lookForAll } from '@/services/core/lookFirst';
import { overtaken } from '@/utils/failures/failures';
import { readActiveProduct } from './useProducts';

/**
 * Loads products before their goods are booked. Throws if one was deleted, since its goods couldn't be found
 * any more.
 *
 * @param lines may include a product twice; those without an id, from old records, are skipped
 * @returns the newest version of the products
 */
export async function lookAtProducts(lines: readonly Pick<Product, 'id' | 'name'>[]): Promise<Product[]> {
  const shown = [...new Map(lines.map((line) => [line.id, line])).values()].filter(({ id }) => id !== '');
  return lookForAll(shown, ({ id }) => readActiveProduct(id), goneText);
}

function goneText(gone: { name: string }[]): string {
  const names = gone.map(({ name }) => name).join(', ');
  return gone.length === 1
    ? `${names} has been deleted. Restore it first.`
    : `${names} have been deleted. Restore them first.`;
}

/** Call this before goods leave a facility. Also throws if the stock is too low. */
export async function lookAtStock(lines: readonly StockLine[], facilityId: string | undefined) {
  const products = await lookAtProducts(lines.map(({ product }) => product));
  const held = new Map(products.map((product) => [product.id, getFacilityStock(product, facilityId)]));
  const short = lines.filter(({ product, quantity }) => (quantity ?? 0) > (held.get(product.id) ?? 0));
  if (short.length > 0) throw overtaken(`Insufficient stock for: ${namesOf(short)}`);
}
