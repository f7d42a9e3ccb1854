import { found, Refusal } from '../../http/refusal';
import { newId } from '../../ids';
import { type Act, fullName } from '../../ledgers';
import { type Place, shelfKey } from '../../world';
import { moveStock } from '../inventory/stock';
import { notifyOfProduct } from '../notifications/notify';
import type { User } from '../session/records';
import type { FacilityRow, ProductInput } from './productForm';
import type { Product } from './records';

export const activeProducts = (place: Place) =>
  [...place.products.values()].filter((product) => !product.isDeleted);

/** Deleted products count as unknown. */
export function productOnSale(place: Place, id: string): Product {
  const product = place.products.get(id);
  return found(product?.isDeleted ? undefined : product, 'Product');
}

/** Names and barcodes must be unique, except for deleted products. */
export function refuseDuplicate(place: Place, { name, barcode }: ProductInput, ownId?: string): void {
  const others = activeProducts(place).filter((product) => product.id !== ownId);
  const sameName = name.toLowerCase();
  if (others.some((other) => other.name.toLowerCase() === sameName)) {
    throw new Refusal(409, 'Product name already exists', 'DUPLICATE_PRODUCT_NAME');
  }
  if (barcode && others.some((other) => other.barcode === barcode)) {
    throw new Refusal(409, 'Barcode already exists', 'DUPLICATE_BARCODE');
  }
}

/** The product form's request. */
interface ProductEntry extends Act {
  input: ProductInput;
  productImage?: string;
  rows: FacilityRow[];
}

/** Creates a product with its opening stock. */
export function addProduct(
  place: Place,
  { input, productImage, rows, by, at = new Date() }: ProductEntry,
): Product {
  const id = newId();
  const time = at.toISOString();
  const sku = `SKU-${id.slice(0, 8).toUpperCase()}`;
  const product = { ...input, id, sku, productImage, isDeleted: false, createdAt: time, updatedAt: time };
  place.products.set(id, product);
  for (const { facilityId, shelf } of rows) place.shelves.set(shelfKey(id, facilityId), shelf);
  const moves = rows.map(({ facilityId, quantity }) => ({ productId: id, facilityId, quantity }));
  moveStock(place, moves, { by, at, type: 'stock_adjustment', description: 'Opening stock' });
  notifyOfProduct(place, product.name, at);
  return product;
}

/**
 * Applies the form's values. Missing optional ones are cleared, except for the picture. Quantities are
 * ignored, since stock only changes through sales, supplies and the like.
 */
export function changeProduct(
  place: Place,
  product: Product,
  { input, productImage, rows, by, at = new Date() }: ProductEntry,
): void {
  const updatedAt = at.toISOString();
  notePriceChange(place, product, input, by, updatedAt);
  const { id, sku, isDeleted, createdAt } = product;
  place.products.set(id, {
    ...input,
    id,
    sku,
    isDeleted,
    createdAt,
    productImage: productImage ?? product.productImage,
    updatedAt,
  });
  const prices = {
    unitCost: input.costPrice,
    unitPrice: input.sellingPrice,
    unitWholesalePrice: input.wholesalePrice,
  };
  for (const facilityId of place.facilities.keys()) {
    const key = shelfKey(id, facilityId);
    const shelf = place.shelves.get(key);
    const row = rows.find((one) => one.facilityId === facilityId);
    if (shelf || row) place.shelves.set(key, { ...shelf, ...prices, ...row?.shelf });
  }
}

/** It can be restored, and keeps its stock until then. */
export function deleteProduct(place: Place, product: Product): void {
  if (product.isDeleted) throw new Refusal(409, 'This product has already been deleted');
  place.products.set(product.id, { ...product, isDeleted: true, deletedAt: new Date().toISOString() });
}

export function restoreProduct(place: Place, product: Product): void {
  checkDeleted(product);
  refuseDuplicate(place, product);
  place.products.set(product.id, { ...product, isDeleted: false, deletedAt: undefined });
}

export function deleteProductForGood(place: Place, product: Product): void {
  checkDeleted(product);
  place.products.delete(product.id);
}

function checkDeleted({ isDeleted }: Product): void {
  if (!isDeleted) throw new Refusal(409, 'This product has not been deleted');
}

function notePriceChange(place: Place, old: Product, now: ProductInput, by: User, createdAt: string): void {
  const prices = ['costPrice', 'sellingPrice', 'wholesalePrice'] as const;
  if (prices.every((price) => old[price] === now[price])) return;
  place.priceChanges.push({
    id: newId(),
    productId: old.id,
    createdAt,
    changeType: 'price_update',
    oldCostPrice: old.costPrice,
    newCostPrice: now.costPrice,
    oldSellingPrice: old.sellingPrice,
    newSellingPrice: now.sellingPrice,
    oldWholesalePrice: old.wholesalePrice,
    newWholesalePrice: now.wholesalePrice,
    changedBy: fullName(by),
  });
}
