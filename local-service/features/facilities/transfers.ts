import { Refusal } from '../../http/refusal';
import { type Act, fullName, signed, sum } from '../../ledgers';
import { add, type Place } from '../../world';
import { checkStock, moveStock } from '../inventory/stock';
import { productOnSale } from '../products/catalogue';
import type { Product } from '../products/records';
import { facilityOf } from './facilities';
import type { StockTransfer } from './records';

export type TransferInput = Pick<
  StockTransfer,
  'fromFacilityId' | 'toFacilityId' | 'productId' | 'quantity' | 'batchNumber' | 'notes'
>;

/** One pending transfer for each input, or none if one is invalid. Stock isn't reserved. */
export function createTransfers(place: Place, inputs: readonly TransferInput[], act: Act): StockTransfer[] {
  const transfers = inputs.map((input) => drawUp(place, input, act));
  checkStock(place, inputs.map(outOfSource));
  return transfers.map((transfer) => add(place.transfers, transfer));
}

export function completeTransfer(place: Place, transfer: StockTransfer, act: Act): void {
  checkPending(transfer);
  const { id: recordId, productId, quantity, fromFacilityName, toFacilityName } = transfer;
  const [out, into] = [outOfSource(transfer), { productId, facilityId: transfer.toFacilityId, quantity }];
  checkStock(place, [out, into]);
  const shared = { ...act, recordId, description: `Transfer from ${fromFacilityName} to ${toFacilityName}` };
  moveStock(place, [out], { ...shared, type: 'transfer_out' });
  moveStock(place, [into], { ...shared, type: 'transfer_in' });
  const { by, at } = signed(act);
  transfer.status = 'completed';
  transfer.approvedByName = fullName(by);
  transfer.completedAt = at;
  transfer.updatedAt = at;
}

export function cancelTransfer(transfer: StockTransfer, reason: string | undefined, act: Act): void {
  checkPending(transfer);
  transfer.status = 'cancelled';
  transfer.cancelReason = reason;
  transfer.updatedAt = signed(act).at;
}

function checkPending({ status }: StockTransfer): void {
  if (status !== 'pending') throw new Refusal(409, `This transfer has already been ${status}`);
}

const outOfSource = ({ productId, fromFacilityId, quantity }: TransferInput) => ({
  productId,
  facilityId: fromFacilityId,
  quantity: -quantity,
});

function drawUp(place: Place, input: TransferInput, act: Act): Omit<StockTransfer, 'id'> {
  const product = productOnSale(place, input.productId);
  const from = facilityOf(place, input.fromFacilityId);
  const to = facilityOf(place, input.toFacilityId);
  if (from.id === to.id) throw new Refusal(400, 'Choose two different facilities');
  if (input.quantity <= 0) throw new Refusal(400, 'The quantity must be more than 0');
  const { by, at } = signed(act);
  const name = fullName(by);
  return {
    ...input,
    status: 'pending',
    fromFacilityName: from.name,
    toFacilityName: to.name,
    productName: product.name,
    unitType: product.unitType,
    displayQuantity: input.quantity,
    displayUnit: product.baseUnit,
    displayBreakdown: { displayString: inWords(input.quantity, product) },
    wholesalePrice: product.wholesalePrice,
    initiatedBy: name,
    initiatedByName: name,
    transferDate: at,
    createdAt: at,
    updatedAt: at,
  };
}

/** "2 cartons and 3 cans". */
function inWords(
  quantity: number,
  { baseUnit, packagingUnit, unitsPerPackaging: holds = 1 }: Product,
): string {
  if (!packagingUnit || holds <= 1 || quantity < holds) return counted(quantity, baseUnit);
  const packages = Math.floor(quantity / holds);
  const rest = sum([quantity, -packages * holds], Number);
  return counted(packages, packagingUnit) + (rest > 0 ? ` and ${counted(rest, baseUnit)}` : '');
}

function counted(count: number, unit: string): string {
  const word = unit.replace(/[A-Z]/g, (letter) => ` ${letter.toLowerCase()}`);
  return `${count} ${word}${count === 1 ? '' : /(s|x|ch|sh)$/.test(word) ? 'es' : 's'}`;
}
