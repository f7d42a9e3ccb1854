import type { Facility } from '@/domain/facilities/facility';
import { UnitConverter } from '@/utils/units/units';
import { parseTypedDay, utcDay } from '@/utils/values/dates';
import { parseTypedNumber, parseTypedWhole, sumOf, typedAmount } from '@/utils/values/numbers';
import type { FacilityQuantity, FacilityStock, Product, ProductInput } from './product';
import { categoryNames, formatCategories } from './productCategories';
import { isBarcodeText } from './productSearch';
import { SHOWN_THRESHOLD, unitsOf } from './productStock';

/** The product form's values, as typed. */
export interface ProductFormData {
  name: string;
  /** Separated by commas. */
  categories: string;
  costPrice: string;
  sellingPrice: string;
  wholesalePrice: string;
  barcode: string;
  batchNumber: string;
  expirationDate: string;
  baseUnit: string;
  packagingUnit: string;
  unitType: 'simple' | 'packaged';
  unitsPerPackaging: string;
  lowStockThreshold: string;
  allowFractionalQuantity: boolean;
  /** The opening stock. Empty when editing: stock then only changes by sales, supplies and adjustments. */
  facilityQuantities: FacilityQuantityRow[];
}

/** The opening stock in one facility: whole base units, or empty for none. */
export interface FacilityQuantityRow {
  facilityId: string;
  facilityName: string;
  quantity: string;
}

export type ProductField = keyof ProductFormData;

export type ProductFormErrors = Partial<Record<ProductField, string>>;

export const EMPTY_PRODUCT: ProductFormData = {
  name: '',
  categories: '',
  costPrice: '',
  sellingPrice: '',
  wholesalePrice: '',
  barcode: '',
  batchNumber: '',
  expirationDate: '',
  baseUnit: 'piece',
  packagingUnit: 'carton',
  unitType: 'simple',
  unitsPerPackaging: '',
  lowStockThreshold: String(SHOWN_THRESHOLD),
  allowFractionalQuantity: false,
  facilityQuantities: [],
};

/** The form for a new product, with the name or barcode of a search without results. */
export function searchedProductForm(text: string): ProductFormData {
  const searched = text.trim();
  return { ...EMPTY_PRODUCT, [isBarcodeText(searched) ? 'barcode' : 'name']: searched };
}

/** A row for each facility, with what has been typed for it so far. */
export function openingStockRows(
  facilities: Facility[],
  typed: FacilityQuantityRow[] = [],
): FacilityQuantityRow[] {
  return facilities.map(({ id, name }) => ({
    facilityId: id,
    facilityName: name,
    quantity: typed.find(({ facilityId }) => facilityId === id)?.quantity ?? '',
  }));
}

export function editProductForm(product: Product): ProductFormData {
  const { baseUnit, packagingUnit } = unitsOf(product);
  return {
    name: product.name,
    categories: formatCategories(product.categories, ''),
    costPrice: numberText(product.costPrice),
    sellingPrice: numberText(product.sellingPrice),
    wholesalePrice: numberText(product.wholesalePrice),
    barcode: product.barcode,
    batchNumber: product.batchNumber,
    expirationDate: product.expirationDate,
    baseUnit,
    packagingUnit,
    unitType: product.unitType,
    unitsPerPackaging: numberText(product.unitsPerPackaging),
    lowStockThreshold: String(product.lowStockThreshold ?? SHOWN_THRESHOLD),
    allowFractionalQuantity: product.allowFractionalQuantity,
    facilityQuantities: [],
  };
}

/** The opening stock over all facilities. Invalid rows count as 0. */
export function totalOpeningStock(rows: FacilityQuantityRow[]): number {
  return sumOf(rows, (row) => parseTypedWhole(row.quantity) ?? 0);
}

/** A message for each invalid field. */
export function validateProductForm(values: ProductFormData): ProductFormErrors {
  const costPrice = typedAmount(values.costPrice);
  const sellingPrice = typedAmount(values.sellingPrice);
  const wholesalePrice = isBlank(values.wholesalePrice) ? 0 : parseTypedNumber(values.wholesalePrice);
  const pack = UnitConverter.getPackagingUnitName(1, values.packagingUnit);
  const badRow = values.facilityQuantities.find(
    (row) => !isBlank(row.quantity) && parseTypedWhole(row.quantity) === null,
  );

  const checks: [field: keyof ProductFormData, wrong: boolean, message: string][] = [
    ['name', isBlank(values.name), 'Product name is required'],
    ['costPrice', costPrice <= 0, 'Valid cost price is required'],
    ['sellingPrice', sellingPrice <= 0, 'Valid selling price is required'],
    [
      'wholesalePrice',
      wholesalePrice !== null && sellingPrice > 0 && wholesalePrice > sellingPrice,
      'Wholesale price should be less than selling price',
    ],
    [
      'wholesalePrice',
      wholesalePrice === null || wholesalePrice < 0,
      'Enter a valid wholesale price, or leave it empty',
    ],
    [
      'unitsPerPackaging',
      values.unitType === 'packaged' && !parseTypedWhole(values.unitsPerPackaging),
      `Valid units per ${pack} is required for packaged items`,
    ],
    [
      'lowStockThreshold',
      !isBlank(values.lowStockThreshold) && parseTypedWhole(values.lowStockThreshold) === null,
      'Enter a whole number, or leave it empty',
    ],
    [
      'expirationDate',
      !isBlank(values.expirationDate) && !parseTypedDay(values.expirationDate),
      'Enter a date as YYYY-MM-DD, or leave it empty',
    ],
    ['facilityQuantities', badRow !== undefined, `Enter a whole number for ${badRow?.facilityName}`],
  ];
  return Object.fromEntries(
    checks.filter(([, wrong]) => wrong).map(([field, , message]) => [field, message]),
  );
}

/**
 * The request for valid values. The fields are sent in this order.
 *
 * @param newest the existing product, when editing
 */
export function toProductInput(values: ProductFormData, newest?: Product): ProductInput {
  const day = parseTypedDay(values.expirationDate);
  const packaged = values.unitType === 'packaged';
  // A category's name may include a comma, which the field's text can't tell from a separator.
  const hasOldCategories = newest && values.categories === editProductForm(newest).categories;
  const input: ProductInput = {
    name: values.name.trim(),
    categories: categoryNames(hasOldCategories ? newest.categories : values.categories),
    costPrice: typedAmount(values.costPrice),
    sellingPrice: typedAmount(values.sellingPrice),
    wholesalePrice: parseTypedNumber(values.wholesalePrice) ?? undefined,
    barcode: values.barcode.trim() || undefined,
    batchNumber: values.batchNumber.trim() || undefined,
    baseUnit: values.baseUnit,
    packagingUnit: packaged ? values.packagingUnit : undefined,
    unitType: values.unitType,
    unitsPerPackaging: parseTypedWhole(values.unitsPerPackaging) ?? undefined,
    lowStockThreshold: parseTypedWhole(values.lowStockThreshold) ?? undefined,
    allowFractionalQuantity: values.allowFractionalQuantity,
    facilityQuantities: undefined,
    expirationDate: day ? new Date(day) : undefined,
  };
  const rows = values.facilityQuantities.map((row) => ({
    ...row,
    quantity: parseTypedWhole(row.quantity) ?? 0,
  }));
  return withStock(input, rows);
}

/** These fields only make sense together. */
export const PACKAGING: readonly ProductField[] = ['unitType', 'packagingUnit', 'unitsPerPackaging'];

/**
 * Adds the current stock to the request that changes a product. The service may take over the quantities in a
 * request, so outdated ones would undo sales made since then. Facilities that had the product's own batch or
 * expiry date get its new one.
 */
export function withCurrentStock(input: ProductInput, current: Product): ProductInput {
  const ownOf = (stock: FacilityStock, name: 'batchNumber' | 'expirationDate') =>
    stock[name] === current[name] ? '' : stock[name];
  const rows = Object.values(current.facilityBreakdown).map((stock) => ({
    ...stock,
    batchNumber: ownOf(stock, 'batchNumber'),
    expirationDate: ownOf(stock, 'expirationDate'),
  }));
  return withStock(input, rows);
}

type StockRow = Pick<FacilityStock, 'facilityId' | 'quantity'> & Partial<FacilityStock>;

/** Adds the facilities that have stock, at the product's new prices. */
function withStock(input: ProductInput, rows: StockRow[]): ProductInput {
  const day = input.expirationDate && utcDay(input.expirationDate);
  const stocked = rows
    .filter((row) => row.quantity > 0)
    .map(
      (row): FacilityQuantity => ({
        facilityId: row.facilityId,
        quantity: row.quantity,
        batchNumber: row.batchNumber || input.batchNumber,
        expirationDate: row.expirationDate || day,
        displayUnit: input.unitType === 'packaged' ? 'mixed' : 'unit',
        unitCost: input.costPrice,
        unitPrice: input.sellingPrice,
        unitWholesalePrice: input.wholesalePrice,
      }),
    );
  return { ...input, facilityQuantities: stocked.length > 0 ? stocked : undefined };
}

/** The error for the duplicate field if the service rejects a product that exists; empty for other errors. */
export function duplicateError(message: string, name: string, code?: string): ProductFormErrors {
  const text = message.toLowerCase();
  const saysBarcode = text.includes('barcode') && text.includes('exists');
  if (code === 'DUPLICATE_BARCODE' || (saysBarcode && code !== 'DUPLICATE_PRODUCT_NAME')) {
    return { barcode: message };
  }
  if (code === 'DUPLICATE_PRODUCT_NAME' || text.includes('already exists')) {
    return { name: `"${name.trim()}" already exists. Please use a different name.` };
  }
  return {};
}

function isBlank(text: string): boolean {
  return text.trim() === '';
}

function numberText(number: number): string {
  return number === 0 ? '' : String(number);
}
