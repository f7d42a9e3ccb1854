import type { Product } from '@/domain/products/product';
import { unitsOf } from '@/domain/products/productStock';
import { type PackCount, splitIntoPacks, totalOfPacks } from '@/utils/units/packCount';
import { sumOf } from '@/utils/values/numbers';

/** A product that can be moved. Its `facilityBreakdown` tells its stock until a facility has been asked. */
export type TransferProductOption = Product;

/** One product of the transfer form, and how much of it is to move. */
export interface TransferLine extends PackCount {
  /** Tells the lines apart while some come and go. */
  key: number;
  product: TransferProductOption | null;
  /** Entered as packages and extra units, or as one count of base units. */
  unitMode: 'packs' | 'pieces';
  batchNumber: string;
}

/** The stock of a product at the chosen source, in base units. */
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

/** A product starts at one package, or without packages at one unit. */
export function withProduct(line: TransferLine, product: TransferProductOption): TransferLine {
  return unitsOf(product).packaged
    ? { ...line, product, packs: 1, pieces: 0, unitMode: 'packs' }
    : { ...line, product, packs: 0, pieces: 1, unitMode: 'pieces' };
}

/** @param total in base units; null for a text that its field refuses */
export function withTotal(line: TransferLine, total: number | null): TransferLine {
  const isSplit = total !== null && line.product && unitsOf(line.product).packaged;
  return { ...line, ...(isSplit ? splitIntoPacks(total, perPackOf(line)) : { packs: 0, pieces: total }) };
}

const perPackOf = ({ product }: TransferLine) => product?.unitsPerPackaging || 1;

/** In base units; null while one of its fields is refused. */
export const quantityOf = (line: TransferLine) => totalOfPacks(line, perPackOf(line));

/** The line with its product as it is now. Packs that hold another number by then have to be entered again. */
export function renewTransferLine(line: TransferLine, newest: Product): TransferLine {
  const renewed = { ...line, product: toTransferOption(newest) };
  if (perPackOf(renewed) === perPackOf(line)) return renewed;
  if (line.unitMode === 'pieces') return withTotal(renewed, quantityOf(line));
  return unitsOf(newest).packaged
    ? { ...renewed, packs: null }
    : { ...renewed, packs: 0, pieces: null, unitMode: 'pieces' };
}

/** What all the lines of one product take from its stock together. */
export function quantityTaken(lines: readonly TransferLine[], productId: string): number {
  const own = lines.filter(({ product }) => product?.id === productId);
  return sumOf(own, (line) => quantityOf(line) ?? 0);
}
