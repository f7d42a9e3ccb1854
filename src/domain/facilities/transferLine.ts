import type { Product } from '@/domain/products/product';
import { unitsOf } from '@/domain/products/productStock';
import { type PackCount, splitIntoPacks, totalOfPacks } from '@/utils/units/packCount';
import { sumOf } from '@/utils/values/numbers';

/** A product that can be transferred. Until the facility's stock is loaded, `facilityBreakdown` is used. */
export type TransferProductOption = Product;

/** One product in the transfer form, with its quantity. */
export interface TransferLine extends PackCount {
  /** Identifies the line while others are added and removed. */
  key: number;
  product: TransferProductOption | null;
  /** Entered as packs and extra units, or as one number of base units. */
  unitMode: 'packs' | 'pieces';
  batchNumber: string;
}

/** Returns a product's stock in the source facility, in base units. */
export type StockOf = (product: TransferProductOption) => number;

export const toTransferOption = (product: Product): TransferProductOption => ({
  ...product,
  baseUnit: product.baseUnit || 'piece',
  packagingUnit: product.packagingUnit || 'pack',
});

export function newLine(others: readonly TransferLine[] = []): TransferLine {
  const key = Math.max(0, ...others.map((line) => line.key)) + 1;
  return { key, product: null, packs: 0, pieces: 0, unitMode: 'pieces', batchNumber: '' };
}

/** The initial quantity is one pack, or one unit for a product without packs. */
export function withProduct(line: TransferLine, product: TransferProductOption): TransferLine {
  return unitsOf(product).packaged
    ? { ...line, product, packs: 1, pieces: 0, unitMode: 'packs' }
    : { ...line, product, packs: 0, pieces: 1, unitMode: 'pieces' };
}

/** @param total in base units; null for invalid input */
export function withTotal(line: TransferLine, total: number | null): TransferLine {
  const isSplit = total !== null && line.product && unitsOf(line.product).packaged;
  return { ...line, ...(isSplit ? splitIntoPacks(total, perPackOf(line)) : { packs: 0, pieces: total }) };
}

const perPackOf = ({ product }: TransferLine) => product?.unitsPerPackaging || 1;

/** In base units; null while one of its fields is invalid. */
export const quantityOf = (line: TransferLine) => totalOfPacks(line, perPackOf(line));

/** The line with the newest product. If its pack size has changed, the packs have to be entered again. */
export function renewTransferLine(line: TransferLine, newest: Product): TransferLine {
  const renewed = { ...line, product: toTransferOption(newest) };
  if (perPackOf(renewed) === perPackOf(line)) return renewed;
  if (line.unitMode === 'pieces') return withTotal(renewed, quantityOf(line));
  return unitsOf(newest).packaged
    ? { ...renewed, packs: null }
    : { ...renewed, packs: 0, pieces: null, unitMode: 'pieces' };
}

/** The total quantity in all lines of one product. */
export function quantityTaken(lines: readonly TransferLine[], productId: string): number {
  const own = lines.filter(({ product }) => product?.id === productId);
  return sumOf(own, (line) => quantityOf(line) ?? 0);
}
