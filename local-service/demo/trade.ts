import type { PaymentOrder } from '../features/accounts/payments';
import { accountOf } from '../features/accounts/routes';
import { owedBy } from '../features/customers/routes';
import { changeProduct } from '../features/products/catalogue';
import { recordSale } from '../features/sales/routes';
import { renderService } from '../features/services/services';
import type { Role, User } from '../features/session/records';
import type { Supply } from '../features/supplies/records';
import { orderSupply, receiveSupply } from '../features/supplies/routes';
import type { Place } from '../world';
import { SUPPLIERS } from './catalogue';
import { Chance } from './random';

/** Who stands at the till in turn, so that each of them has sold something every day. */
const SELLERS: readonly Role[] = ['admin', 'attendant', 'manager', 'attendant', 'supervisor', 'attendant'];

/** Lets a shop trade for a number of days that end now. */
export function trade(place: Place, staff: readonly User[], days: number): void {
  const chance = new Chance(days);
  const sellers = SELLERS.flatMap((role) => staff.filter((user) => user.tenantUserRole === role));
  const [owner] = sellers;
  const [shop] = place.facilities.keys();
  if (!owner || !shop) return;
  const wanted = new Map([...place.products.keys()].map((id) => [id, place.stock.quantity(id)]));
  let ordered: Supply[] = [];

  for (let ago = days; ago >= 0; ago -= 1) {
    const hours = openingHours(ago);
    const goodsIn = hours(0);
    for (const supply of ordered) receiveSupply(place, owner, supply, shop, goodsIn);
    ordered = ago % 5 === 0 ? reorder(place, owner, wanted, hours(0.01)) : [];
    if (ago % 7 === 3) bankTheCash(place, owner, hours(0.02));
    if (ago === 45) raisePrices(place, owner, hours(0.03));

    const customers = sellers.length + chance.whole(0, 4);
    for (let turn = 0; turn < customers; turn += 1) {
      const seller = sellers[turn % sellers.length] ?? owner;
      const at = hours((turn + chance.next()) / customers);
      sellSomething(place, seller, at, chance);
      if (chance.next() < 0.2) {
        const serviceId = chance.pick([...place.services.keys()]);
        renderService(place, seller, { serviceId, at });
      }
    }
  }
}

/** Moments of a day, from 0 for opening to 1 for closing; today the shop closes now. */
function openingHours(daysAgo: number): (part: number) => Date {
  const now = new Date();
  const day = (hour: number) =>
    new Date(now.getFullYear(), now.getMonth(), now.getDate() - daysAgo, hour).getTime();
  const closing = Math.min(day(20), now.getTime());
  const opening = closing > day(9) ? day(8) : day(0);
  return (part) => new Date(opening + part * (closing - opening));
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

/** Orders what has sunk to half of the usual stock, from whoever supplies it. */
function reorder(place: Place, buyer: User, wanted: Map<string, number>, at: Date): Supply[] {
  const suppliers = [...place.suppliers.values()];
  return SUPPLIERS.flatMap(({ businessName, categories }) => {
    const supplier = suppliers.find((one) => one.businessName === businessName);
    const lines = [...place.products.values()].flatMap((product) => {
      const missing = (wanted.get(product.id) ?? 0) - place.stock.quantity(product.id);
      const holds = product.unitsPerPackaging ?? 1;
      const due =
        categories.includes(product.categories[0] ?? '') && missing * 2 >= (wanted.get(product.id) ?? 0);
      return due ? [{ productId: product.id, quantity: Math.ceil(missing / holds) * holds }] : [];
    });
    return supplier && lines.length > 0
      ? [orderSupply(place, buyer, { supplierId: supplier.id, lines, at })]
      : [];
  });
}

/** Every ninth product becomes a little dearer. */
function raisePrices(place: Place, by: User, at: Date): void {
  for (const [index, product] of [...place.products.values()].entries()) {
    if (index % 9 > 0) continue;
    const sellingPrice = Math.ceil(product.sellingPrice * 21) / 20;
    changeProduct(place, product, { input: { ...product, sellingPrice }, rows: [], by, at });
  }
}

/** What is in the till goes to the bank, but for some change; so does what the card terminal took. */
function bankTheCash(place: Place, by: User, at: Date): void {
  const bank = accountOf(place, 'bank');
  for (const [kind, keep] of [
    ['cash', 250],
    ['pos', 0],
  ] as const) {
    const account = accountOf(place, kind);
    const amount = place.money.balance(account.id) - keep;
    if (amount <= 0) continue;
    const entry = { at: at.toISOString(), by: { fName: by.fName, lName: by.lName } };
    place.money.post({
      ...entry,
      accountId: account.id,
      amount: -amount,
      description: `Transfer to ${bank.name}`,
    });
    place.money.post({ ...entry, accountId: bank.id, amount, description: `Transfer from ${account.name}` });
  }
}
