import { overStockWarning, type TransferFormValues, transferLinesOf } from '@/domain/facilities/transferForm';
import { quantityOf, renewTransferLine, type TransferLine } from '@/domain/facilities/transferLine';
import type { Product } from '@/domain/products/product';
import { getFacilityStock } from '@/domain/products/productStock';
import { renewalText } from '@/domain/products/renewedLine';
import { lookAtProducts } from '@/hooks/products/lookAtGoods';
import { overtaken } from '@/utils/failures/failures';

/**
 * Call this before creating a transfer. Throws if a product was deleted, if its pack size has changed since
 * the user entered the quantity, or if the source no longer has enough of it.
 *
 * @param renew updates the form's lines with the newest products
 */
export async function lookAtTransfer(
  values: TransferFormValues,
  renew: (renewed: (line: TransferLine) => TransferLine) => void,
) {
  const lines = transferLinesOf(values);
  const products = await lookAtProducts(lines.flatMap(({ product }) => product ?? []));
  const newest = new Map(products.map((product) => [product.id, product]));
  function renewed(line: TransferLine) {
    const product = newest.get(line.product?.id ?? '');
    return product ? renewTransferLine(line, product) : line;
  }

  const repacked = lines
    .filter((line) => quantityOf(renewed(line)) !== quantityOf(line))
    .flatMap(({ product }) => product ?? []);
  if (repacked.length > 0) {
    renew(renewed);
    throw overtaken(
      renewalText(repacked.map((product) => ({ line: { product }, isRepriced: false, isRepacked: true }))),
    );
  }
  const stockOf = (product: Product) => getFacilityStock(product, values.fromFacilityId);
  const shortage = lines.map((line) => overStockWarning(renewed(line), values, stockOf)).find(Boolean);
  if (shortage) throw overtaken(shortage);
}
