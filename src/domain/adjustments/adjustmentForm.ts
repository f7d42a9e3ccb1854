import type { Facility } from '@/domain/facilities/facility';
import type { Product } from '@/domain/products/product';
import { getFacilityStock, SHOWN_THRESHOLD, totalStock } from '@/domain/products/productStock';
import {
  displayUnit,
  isBarcode,
  isUnreadable,
  lineAmount,
  lineText,
  namesOf,
  type StockLine,
  startLine,
} from '@/domain/products/stockLine';
import type { Author } from '@/domain/session/author';
import { sumMoney } from '@/utils/values/money';
import type { AdjustmentType } from './adjustment';

/** The quantity has no sign: `adjustmentType` has the direction. */
export interface AdjustmentFormLine extends StockLine {
  adjustmentType: AdjustmentType;
  /** The product with the stock that was shown when the quantity or the direction was last entered. */
  counted: Product;
}

export interface AdjustmentValues {
  facility: Facility | null;
  lines: AdjustmentFormLine[];
  description: string;
}

export const EMPTY_ADJUSTMENT: AdjustmentValues = { facility: null, lines: [], description: '' };

/** Here a product has packs whenever it names one that holds several units, whatever its `unitType` says. */
export function startAdjustmentLine(product: Product): AdjustmentFormLine {
  const packagingUnit = product.packagingUnit || 'unit';
  const unitsPerPackaging = product.unitsPerPackaging || 1;
  const packaged = unitsPerPackaging > 1 && packagingUnit !== 'unit';
  const units = { packaged, baseUnit: product.baseUnit || 'unit', packagingUnit, unitsPerPackaging };
  return { ...startLine(product, units), adjustmentType: 'increase', counted: product };
}

/** The stock in the chosen facility, or in all facilities until one is chosen. */
export function availableStock(line: Pick<StockLine, 'product'>, facility: Facility | null): number {
  return facility ? getFacilityStock(line.product, facility.id) : totalStock(line.product);
}

export function isShort(line: AdjustmentFormLine, facility: Facility | null): boolean {
  return line.adjustmentType === 'decrease' && (line.quantity ?? 0) > availableStock(line, facility);
}

export function stockAfter(line: AdjustmentFormLine, facility: Facility | null): number {
  const change = line.adjustmentType === 'decrease' ? -(line.quantity ?? 0) : (line.quantity ?? 0);
  return availableStock(line, facility) + change;
}

export function directionOf(lines: readonly AdjustmentFormLine[]): AdjustmentType {
  return lines.some(({ adjustmentType }) => adjustmentType === 'decrease') ? 'decrease' : 'increase';
}

/** The cost of all goods, added or removed. */
export function totalCost(lines: readonly StockLine[]): number {
  return sumMoney(lines, (line) => lineAmount(line, 'costPrice'));
}

/** The first problem that prevents saving. */
export function adjustmentProblem({ facility, lines }: AdjustmentValues, author: Author): string | undefined {
  if (lines.length === 0) return 'Please add at least one product';
  const faults: [string, (line: AdjustmentFormLine) => boolean][] = [
    ['Enter a number for', isUnreadable],
    ['Check the quantity of', isBarcode],
    ['Quantity cannot be zero for', ({ quantity }) => quantity === 0],
    ['Insufficient stock for', (line) => isShort(line, facility)],
  ];
  for (const [text, isFaulty] of faults) {
    if (lines.some(isFaulty)) return `${text}: ${namesOf(lines.filter(isFaulty))}`;
  }
  if (!facility) return 'Please select a facility';
  return author.fName.trim() && author.lName.trim() ? undefined : 'User name information is missing';
}

/** The request for entries without a problem. */
export function toAdjustment({ facility, lines, description }: AdjustmentValues, author: Author, now: Date) {
  const total = totalCost(lines);
  return {
    tenantId: author.tenantId,
    subLocationId: author.subLocationId ?? undefined,
    facilityId: facility?.id,
    fName: author.fName.trim(),
    lName: author.lName.trim(),
    adjustedList: lines.map((line) => ({ product: toAdjustedProduct(line, facility) })),
    totalAmount: total,
    description: description.trim() || undefined,
    amount: total,
    timeStamp: now.toISOString(),
    status: 'stock adjustment',
  };
}

export type NewAdjustment = ReturnType<typeof toAdjustment>;

function toAdjustedProduct(line: AdjustmentFormLine, facility: Facility | null) {
  const { product, units } = line;
  return {
    id: product.id,
    name: product.name,
    quantity: (line.adjustmentType === 'decrease' ? -1 : 1) * (line.quantity ?? 0),
    costPrice: line.costPrice,
    sellingPrice: line.sellingPrice,
    adjustedList: {},
    amountCP: lineAmount(line, 'costPrice'),
    amountSP: lineAmount(line, 'sellingPrice'),
    currentStock: availableStock(line, facility),
    packagingUnit: units.packagingUnit,
    unitType: product.unitType,
    unitsPerPackaging: units.unitsPerPackaging,
    displayQuantity: lineText(line),
    baseUnit: units.baseUnit,
    allowFractionalQuantity: product.allowFractionalQuantity,
    displayUnit: displayUnit(line),
    barcode: product.barcode || undefined,
    lowStockThreshold: product.lowStockThreshold || SHOWN_THRESHOLD,
  };
}
