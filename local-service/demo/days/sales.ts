import type { PaymentOrder } from '../../features/accounts/payments';
import { owedBy } from '../../features/customers/routes';
import { recordSale } from '../../features/sales/routes';
import type { Role, User } from '../../features/session/records';
import type { Place } from '../../world';
import type { Day } from '../day';
import type { Chance } from '../random';

/** Who stands at the till in turn, so that each of them has sold something every day. */
const SELLERS: readonly Role[] = ['admin', 'attendant', 'manager', 'attendant', 'supervisor', 'attendant'];

export function salesDay({ place, chance, staff, at }: Day): void {
  for (const role of [...SELLERS, ...SELLERS.slice(0, chance.whole(0, 4))]) {
    at(chance.next(), (now) => sellSomething(place, staff(role), now, chance));
  }
}

function sellSomething(place: Place, seller: User, at: Date, chance: Chance): void {
  const products = [...place.products.values()];
  const basket = new Set(Array.from({ length: chance.whole(1, 4) }, () => chance.pick(products)));
  const lines = [...basket].flatMap((product) => {
    const most = product.sellingPrice < 1 ? 12 : 3;
    const quantity = chance.whole(1, most);
    const inStock = [...place.facilities.keys()].some(
      (id) => place.stock.quantity(product.id, id) >= quantity,
    );
    return inStock ? [{ productId: product.id, quantity }] : [];
  });
  if (lines.length > 0) recordSale(place, seller, { lines, at, ...choosePayment(place, chance) });
}

function choosePayment(place: Place, chance: Chance): PaymentOrder {
  const way = chance.next();
  if (way < 0.6) return { paymentType: 'cash deposit' };
  if (way < 0.88) return { paymentType: 'pos deposit' };
  const customer = chance.pick([...place.customers.values()]);
  const customerId = customer.id;
  if (way < 0.95) return { paymentType: 'bank deposit', customerId };
  // No basket costs more than the room that is left here.
  const room = customer.credit_limit - owedBy(place, customerId);
  return { paymentType: room > 100 ? 'debt deposit' : 'cash deposit', customerId };
}
