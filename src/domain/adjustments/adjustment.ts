import { isPackaged, UnitConverter } from '@/utils/units/units';
import { roundMoney, sumMoney } from '@/utils/values/money';
import { exact, safeNumber, sumOf } from '@/utils/values/numbers';
import { isRecord, readList, readRecord, readText } from '@/utils/values/records';

/** A "decrease" has at least one line that removes stock. Only the lines' signs are reliable. */
export type AdjustmentType = 'increase' | 'decrease';

/** A change of the stock in one facility. Missing texts are empty. */
export interface StockAdjustment {
  id: string;
  facilityId: string;
  fName: string;
  lName: string;
  adjustedList: StockAdjustmentLine[];
  /** The cost of all goods, added or removed. Never negative. */
  totalAmount: number;
  description: string;
  timeStamp: string;
}

export interface StockAdjustmentLine {
  /** Missing in some stored lines. */
  product?: AdjustedProduct;
}

export interface AdjustedProduct {
  id: string;
  name: string;
  /** In base units: above 0 adds stock, below 0 removes it. */
  quantity: number;
  /** Both per base unit. */
  costPrice: number;
  sellingPrice: number;
  /** The quantity at cost, without its sign. */
  amountCP: number;
  packagingUnit: string;
  unitType: string;
  unitsPerPackaging: number;
  baseUnit: string;
}

/** Parses an adjustment from the service. Fields that the app doesn't know are kept. */
export function readAdjustment(value: unknown): StockAdjustment {
  const record = readRecord(value);
  return {
    ...record,
    id: readText(record.id),
    facilityId: readText(record.facilityId),
    fName: readText(record.fName),
    lName: readText(record.lName),
    adjustedList: readList(record.adjustedList).map(readLine),
    totalAmount: safeNumber(record.totalAmount),
    description: readText(record.description),
    timeStamp: readText(record.timeStamp),
  };
}

function readLine(value: unknown): StockAdjustmentLine {
  const { product } = readRecord(value);
  if (!isRecord(product)) return {};
  return {
    product: {
      ...product,
      id: readText(product.id),
      name: readText(product.name),
      quantity: safeNumber(product.quantity),
      costPrice: safeNumber(product.costPrice),
      sellingPrice: safeNumber(product.sellingPrice),
      amountCP: safeNumber(product.amountCP),
      packagingUnit: readText(product.packagingUnit),
      unitType: readText(product.unitType),
      unitsPerPackaging: safeNumber(product.unitsPerPackaging),
      baseUnit: readText(product.baseUnit),
    },
  };
}

/** The lines that have a product, each with its position among all lines, starting at 1. */
export function adjustedProducts({ adjustedList }: StockAdjustment) {
  return adjustedList.flatMap(({ product }, index) => (product ? [{ product, position: index + 1 }] : []));
}

/** The totals of adjustments: quantities in base units over all products, and values at cost. */
export function adjustmentFigures(...adjustments: StockAdjustment[]) {
  const lines = adjustments.flatMap(({ adjustedList }) => adjustedList);
  const products = lines.flatMap(({ product }) => product ?? []);
  const added = movedBy(products.filter(({ quantity }) => quantity > 0));
  const removed = movedBy(products.filter(({ quantity }) => quantity < 0));
  return {
    lineCount: lines.length,
    addedQuantity: added.quantity,
    addedValue: added.value,
    removedQuantity: removed.quantity,
    removedValue: removed.value,
    netQuantity: exact(added.quantity - removed.quantity),
    netValue: roundMoney(added.value - removed.value),
  };
}

export type AdjustmentFigures = ReturnType<typeof adjustmentFigures>;

function movedBy(products: AdjustedProduct[]) {
  return {
    quantity: sumOf(products, ({ quantity }) => Math.abs(quantity)),
    value: sumMoney(products, ({ amountCP }) => Math.abs(amountCP)),
  };
}

/** An adjustment that changes nothing counts as mixed. */
export function adjustmentKind(adjustment: StockAdjustment): AdjustmentType | 'mixed' {
  const { addedQuantity, removedQuantity } = adjustmentFigures(adjustment);
  const [adds, removes] = [addedQuantity > 0, removedQuantity > 0];
  if (adds === removes) return 'mixed';
  return adds ? 'increase' : 'decrease';
}

/** The change of the stock's value. The stored total has no sign, and adds up both directions. */
export function adjustmentImpact(adjustment: StockAdjustment): number {
  const { addedQuantity, removedQuantity, netValue } = adjustmentFigures(adjustment);
  if (addedQuantity > 0 && removedQuantity > 0) return netValue;
  return removedQuantity > 0 ? -Math.abs(adjustment.totalAmount) : adjustment.totalAmount;
}

/** "+5", "-$2.00". Zero gets a plus. */
export function signed(value: number, write: (size: number) => string = String): string {
  return (value < 0 ? '-' : '+') + write(Math.abs(value));
}

/** A line of 0 counts as a removal. */
export function lineSign({ quantity }: AdjustedProduct): '+' | '-' {
  return quantity > 0 ? '+' : '-';
}

/** A line's quantity in its own units, without its sign: "2 cartons and 2 pieces". */
export function getProductDisplayString(product: AdjustedProduct): string {
  return UnitConverter.formatDisplayQuantity(
    Math.abs(product.quantity),
    product.baseUnit || 'piece',
    isPackaged(product) ? product.unitsPerPackaging : 1,
    product.packagingUnit || 'carton',
  );
}
