import { cancelSupply } from '../../features/supplies/cancellations';
import { isOpen, receiveSupply, restOf } from '../../features/supplies/deliveries';
import { isOwed, orderSupply, paymentOf, paySupply, type SupplyOrder } from '../../features/supplies/orders';
import type { AppliedCreditNote, Supply } from '../../features/supplies/records';
import { type Act, sum } from '../../ledgers';
import type { Place } from '../../world';
import { type Day, facilitiesOf, firstAccount } from '../day';
import { type Goods, supplyDraft } from '../drafts';
import { supplierIdOf } from '../goods';

/** Suppliers take no smaller orders. */
const SMALLEST_ORDER = 50;

/** It is no longer made, so the shop runs out of it. */
const DISCONTINUED = 'Table Salt 500 g';

/** Goods are ordered every fifth day, and delivered after two days. Those on credit are paid after three weeks. */
export function suppliesDay({ place, ago, ageOf, chance, staff, at }: Day): void {
  const by = staff('manager');
  for (const supply of place.supplies.values()) {
    if (isOpen(supply) && ageOf(supply) >= 2) {
      const goods = restOf(supply, facilitiesOf(place).shop);
      at(chance.next() / 2, (now) => receiveSupply(place, supply, goods, { by, at: now }));
    }
    if (isOwed(supply) && ageOf(supply) >= 21)
      at(chance.next(), (now) => paySupply(place, supply, fromBank(place), { by, at: now }));
  }
  if (ago % 5 === 1) at(chance.next() / 2, (now) => reorder(place, { by, at: now }));

  // What happens to some of yesterday's orders.
  const awaited = [...place.supplies.values()].filter(
    (supply) => supply.status === 'not delivered' && ageOf(supply) === 1,
  );
  const [first, ...others] = awaited;
  if (first && ago % 10 === 0) at(0.3, (now) => receiveHalf(place, first, { by, at: now }));
  const paid = others.find(paymentOf);
  if (paid && ago % 20 === 0) at(0.4, (now) => cancelPaid(place, paid, { by, at: now }));
}

function receiveHalf(place: Place, supply: Supply, act: Act): void {
  const items = restOf(supply, facilitiesOf(place).storeRoom);
  const half = items.map((item) => ({ ...item, quantity: Math.ceil(item.quantity / 2) }));
  receiveSupply(place, supply, half, act);
}

function cancelPaid(place: Place, supply: Supply, act: Act): void {
  cancelSupply(place, supply, { cancelReason: 'The supplier is out of stock', refundToAccount: true }, act);
}

/** Orders products whose stock is down to three quarters of the usual one, from their suppliers. */
function reorder(place: Place, act: Act): void {
  const due = [...place.products.values()].flatMap((product) => {
    const usual = sum(place.stock.of(product.id), (entry) =>
      entry.at === product.createdAt ? entry.quantity : 0,
    );
    const missing = usual - place.stock.quantity(product.id);
    if (missing * 4 < usual || product.name === DISCONTINUED) return [];
    const holds = product.unitsPerPackaging ?? 1;
    const quantity = Math.ceil(missing / holds) * holds;
    return [{ productId: product.id, quantity, from: supplierIdOf(place, product) }];
  });
  for (const supplierId of place.suppliers.keys()) {
    const goods = { supplierId, lines: due.filter((line) => line.from === supplierId) };
    const total = supplyDraft(place, goods).totalAmount;
    if (total < SMALLEST_ORDER) continue;
    order(place, { ...goods, creditNotes: creditFor(place, supplierId, total) }, act);
  }
}

/** On credit, unless the supplier still waits for the payment of another order. */
export function order(
  place: Place,
  goods: Goods & Pick<SupplyOrder, 'supplierId' | 'creditNotes'>,
  act: Act,
): Supply {
  const isWaiting = [...place.supplies.values()].some(
    (supply) => supply.supplierId === goods.supplierId && isOwed(supply),
  );
  return orderSupply(place, supplyDraft(place, { ...goods, ...(isWaiting && fromBank(place)) }), act);
}

/** The supplier's oldest note without an expiry date, up to the amount that the order can use. */
function creditFor(place: Place, supplierId: string, total: number): AppliedCreditNote[] {
  const note = [...place.creditNotes.values()].find(
    (one) => one.supplierId === supplierId && one.status === 'active' && !one.expiryDate,
  );
  return note ? [{ creditNoteId: note.id, appliedAmount: Math.min(note.availableBalance, total) }] : [];
}

function fromBank(place: Place) {
  return { paymentType: 'bank withdrawal', accountNumber: firstAccount(place, 'bank').accountNumber };
}
