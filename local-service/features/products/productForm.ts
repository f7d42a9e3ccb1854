import {
  type Body,
  optionalNumber,
  optionalText,
  Refusal,
  requiredNumber,
  requiredText,
} from '../../http/refusal';
import type { Call } from '../../http/router';
import { newId } from '../../ids';
import { Content, type Place } from '../../world';
import { facilityOf } from '../facilities/facilities';
import type { Product, Shelf } from './records';

/** The product's fields that the form sets. */
export type ProductInput = Omit<
  Product,
  'id' | 'sku' | 'productImage' | 'isDeleted' | 'deletedAt' | 'createdAt' | 'updatedAt'
>;

/** The product form's values for one facility. */
export interface FacilityRow {
  facilityId: string;
  quantity: number;
  shelf: Shelf;
}

export function readProduct(body: Body): ProductInput {
  const packaged = body.unitType === 'packaged';
  const unitsPerPackaging = packaged
    ? requiredNumber(body, 'unitsPerPackaging', 'Units per package')
    : undefined;
  if (unitsPerPackaging === 0) throw new Refusal(400, 'Units per package must be more than 0');
  return {
    name: requiredText(body, 'name', 'Product name'),
    categories: readList(body, 'categories').map(String),
    costPrice: requiredNumber(body, 'costPrice', 'Cost price'),
    sellingPrice: requiredNumber(body, 'sellingPrice', 'Selling price'),
    wholesalePrice: optionalNumber(body, 'wholesalePrice', 'Wholesale price'),
    barcode: optionalText(body, 'barcode'),
    batchNumber: optionalText(body, 'batchNumber'),
    expirationDate: optionalText(body, 'expirationDate'),
    baseUnit: optionalText(body, 'baseUnit') ?? 'piece',
    packagingUnit: packaged ? requiredText(body, 'packagingUnit', 'Packaging unit') : undefined,
    unitType: packaged ? 'packaged' : 'simple',
    unitsPerPackaging,
    allowFractionalQuantity: String(body.allowFractionalQuantity) === 'true',
    lowStockThreshold: optionalNumber(body, 'lowStockThreshold', 'Low stock threshold') ?? 0,
  };
}

export function readFacilityRows(place: Place, body: Body, product: ProductInput): FacilityRow[] {
  return readList(body, 'facilityQuantities').map((item) => {
    const row = item as Body;
    const facility = facilityOf(place, requiredText(row, 'facilityId', 'Facility'));
    return {
      facilityId: facility.id,
      quantity: requiredNumber(row, 'quantity', `The quantity in ${facility.name}`),
      shelf: {
        batchNumber: optionalText(row, 'batchNumber'),
        expirationDate: optionalText(row, 'expirationDate'),
        unitCost: optionalNumber(row, 'unitCost') ?? product.costPrice,
        unitPrice: optionalNumber(row, 'unitPrice') ?? product.sellingPrice,
        unitWholesalePrice: optionalNumber(row, 'unitWholesalePrice') ?? product.wholesalePrice,
      },
    };
  });
}

/** A list, which forms send as JSON text. */
function readList(body: Body, field: string): unknown[] {
  const value = body[field] ?? [];
  try {
    const list: unknown = typeof value === 'string' ? JSON.parse(value) : value;
    if (Array.isArray(list)) return list;
  } catch {
    // Rejected below, like any other value that isn't a list.
  }
  throw new Refusal(400, `${field} is not a list`);
}

/** Saves an uploaded picture, and returns its URL. */
export function keepPicture({ world, place, files, headers }: Call): string | undefined {
  const file = files.productImage;
  if (!file) return undefined;
  if (!file.type.startsWith('image/')) throw new Refusal(400, 'The product image is not a picture');
  const folder = place.tenant.subLocationId ? '/productImages/subLocationProductImages' : '/productImages';
  const path = `${folder}/${newId()}`;
  world.pictures.set(path, new Content(file.type, file.data));
  return `http://${headers.host}${path}`;
}
