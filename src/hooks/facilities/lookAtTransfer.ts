import { type TransferFormValues, transferLinesOf } from '@/domain/facilities/transferForm';
import { quantityOf, renewTransferLine, type TransferLine } from '@/domain/facilities/transferLine';
import { renewalText } from '@/domain/products/renewedLine';
import { lookAtProducts } from '@/hooks/products/lookAtGoods';
import { overtaken } from '@/utils/failures/failures';

/**
 * Comes before a transfer is created, and fails when a product has gone, or when its packs hold another number than when
 * its user counted them.
 *
 * @param renew brings the form's lines the newest products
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
  if (repacked.length === 0) return;
  renew(renewed);
  throw overtaken(
    renewalText(repacked.map((product) => ({ line: { product }, isRepriced: false, isRepacked: true }))),
  );
}
