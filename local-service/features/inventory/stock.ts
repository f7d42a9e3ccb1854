import { found, Refusal } from '../../http/refusal';
import { type Act, type StockMovement, signed, sum } from '../../ledgers';
import type { Place } from '../../world';
import { facilityOf } from '../facilities/facilities';
import { notifyOfLowStock } from '../notifications/notify';

export interface StockMove {
  productId: string;
  facilityId: string;
  /** In base units: positive adds to the facility's stock, negative removes from it; 0 books nothing. */
  quantity: number;
}

/** Makes the checks of `moveStock` without booking anything. Moves of the same stock are added up. */
export function checkStock(place: Place, moves: readonly StockMove[]): void {
  for (const { productId, facilityId } of moves) {
    const product = found(place.products.get(productId), 'Product');
    const facility = facilityOf(place, facilityId);
    const change = sum(moves, (move) =>
      move.productId === productId && move.facilityId === facilityId ? move.quantity : 0,
    );
    if (change >= 0) continue;
    const held = place.stock.quantity(productId, facilityId);
    if (held < -change) {
      throw new Refusal(400, `Not enough stock of ${product.name}: ${facility.name} holds ${held}`);
    }
  }
}

interface StockAct extends Act {
  type: StockMovement;
  recordId?: string;
  /** The text in the stock history; by default the type of movement. */
  description?: string;
}

/** Books all moves or none. Rejects unknown products and facilities, and insufficient stock. */
export function moveStock(place: Place, moves: readonly StockMove[], act: StockAct): void {
  checkStock(place, moves);
  const before = new Map(moves.map(({ productId }) => [productId, place.stock.quantity(productId)]));
  const { type, recordId, description } = act;
  const shared = { ...signed(act), type, recordId, description };
  for (const { productId, facilityId, quantity } of moves) {
    if (quantity !== 0) place.stock.post({ productId, facilityId, quantity, ...shared });
  }
  // Transferred goods arrive in the other facility right afterwards.
  if (type === 'transfer_out') return;
  for (const [productId, stock] of before) notifyOfLowStock(place, productId, stock, act.at);
}

/** The moves that remove these quantities. */
export const takenOut = (lines: readonly StockMove[]): StockMove[] =>
  lines.map((line) => ({ ...line, quantity: -line.quantity }));
