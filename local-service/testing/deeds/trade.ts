import { collect, render, type SaleOrder, sell, type Terms, takeBack } from '../../demo/counter';
import { firstAccount } from '../../demo/day';
import { addAccount, postMovement } from '../../features/accounts/accounts';
import type { AccountKind } from '../../features/accounts/records';
import { addManualCredit } from '../../features/creditors/credit';
import { debtsOf } from '../../features/creditors/debts';
import { addCustomer, type CustomerInput } from '../../features/customers/customers';
import { activeProducts } from '../../features/products/catalogue';
import { addService, type ServiceInput } from '../../features/services/services';
import { found } from '../../http/refusal';
import type { Act } from '../../ledgers';
import type { Place } from '../../world';

export const TRADE_DEEDS = {
  /** By default one unit of any product in stock. */
  recordSale: (place: Place, order: Partial<SaleOrder>, act: Act) =>
    sell(
      place,
      { ...order, lines: order.lines ?? [{ productId: anyProductInStock(place), quantity: 1 }] },
      act,
    ),

  recordReturn: takeBack,

  /** By default the first service of the catalogue. */
  renderService: (place: Place, order: Terms & { serviceIds?: string[] }, act: Act) =>
    render(place, { serviceIds: [...place.services.keys()].slice(0, 1), ...order }, act),

  addCredit: (place: Place, credit: { customerId: string; amount: number; reason?: string }, act: Act) =>
    addManualCredit(place, { reason: 'Old balance', ...credit }, act),

  /** In cash, for a sale, a rendered service or manual credit. */
  payDebt(place: Place, { recordId, amount }: { recordId: string; amount: number }, act: Act) {
    const debt = debtsOf(place).find(({ id }) => id === recordId);
    collect(place, found(debt, 'Debt'), amount, act);
  },

  /** Negative for a withdrawal. By default for the first account of the kind, which is cash by default. */
  deposit(
    place: Place,
    move: { amount: number; kind?: AccountKind; accountId?: string; description?: string },
    act: Act,
  ) {
    const {
      amount,
      kind = 'cash',
      accountId = firstAccount(place, kind).id,
      description = 'Test movement',
    } = move;
    return postMovement(place, { account: { id: accountId }, amount, description }, act);
  },

  addAccount: (place: Place, account: { kind: 'bank' | 'pos'; name: string; accountNumber?: string }) =>
    addAccount(place, { accountNumber: `900${place.accounts.size}`, description: '', ...account }),

  addCustomer(place: Place, customer: Partial<CustomerInput>, act: Act) {
    const number = String(place.customers.size + 1).padStart(2, '0');
    const madeUp = { fName: 'Guest', lName: number, phone: `+1 555 03${number}`, address: '1 Oak Lane' };
    return addCustomer(place, { ...madeUp, credit_limit: 0, ...customer }, act);
  },

  addService: (place: Place, service: Partial<ServiceInput> & { name: string; price: number }, act: Act) =>
    addService(place, { description: '', duration: 30, categories: [], isActive: true, ...service }, act),
};

export const anyProductInStock = (place: Place) =>
  found(
    activeProducts(place).find(({ id }) => place.stock.quantity(id) >= 1),
    'Product in stock',
  ).id;
