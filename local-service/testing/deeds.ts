import { collect, render, type SaleOrder, sell, type Terms, takeBack } from '../demo/counter';
import { facilitiesOf, firstAccount } from '../demo/day';
import { addAccount } from '../features/accounts/accounts';
import { moveMoney } from '../features/accounts/money';
import type { AccountKind } from '../features/accounts/records';
import { addManualCredit } from '../features/creditors/credit';
import { debtsOf } from '../features/creditors/debts';
import { addCustomer, type CustomerInput, customerView } from '../features/customers/customers';
import { createTransfers, type TransferInput } from '../features/facilities/transfers';
import { addNotification, broadcast, type Told } from '../features/notifications/notify';
import { activeProducts, addProduct } from '../features/products/catalogue';
import type { ProductInput } from '../features/products/productForm';
import { addService, type ServiceInput } from '../features/services/services';
import { found } from '../http/refusal';
import { type Act, sum } from '../ledgers';
import type { Place } from '../world';

/** What a test has a user do without the app, at that user's place. What it leaves out is made up. */
export const DEEDS = {
  /** One unit of any product in stock when there are no lines. */
  recordSale: (place: Place, order: Partial<SaleOrder>, act: Act) =>
    sell(
      place,
      { ...order, lines: order.lines ?? [{ productId: anyProductInStock(place), quantity: 1 }] },
      act,
    ),

  recordReturn: takeBack,

  /** The first service of the catalogue when none is named. */
  renderService: (place: Place, order: Terms & { serviceIds?: string[] }, act: Act) =>
    render(place, { serviceIds: [...place.services.keys()].slice(0, 1), ...order }, act),

  addNotification: (place: Place, told: Partial<Told>, act: Act) =>
    addNotification(place, { type: 'product', title: 'Something happened', message: '', ...told }, act.at),

  /** Does something to the open channels of a place, and answers how many there were. */
  channels(
    place: Place,
    order: { close?: number; isSilent?: boolean; send?: { type: string; payload?: unknown } },
  ) {
    const open = [...place.channels];
    if (order.send) broadcast(place, order.send.type, order.send.payload);
    for (const channel of open) {
      channel.isSilent = order.isSilent ?? channel.isSilent;
      if (order.close) channel.close(order.close);
    }
    return { open: open.length };
  },

  addCredit: (place: Place, credit: { customerId: string; amount: number; reason?: string }, act: Act) =>
    addManualCredit(place, { reason: 'Old balance', ...credit }, act),

  /** In cash, on a sale, a rendered service or manual credit. */
  payDebt(place: Place, { recordId, amount }: { recordId: string; amount: number }, act: Act) {
    const debt = debtsOf(place).find(({ id }) => id === recordId);
    collect(place, found(debt, 'Debt'), amount, act);
  },

  /** Below 0 a withdrawal; the first account of the kind, cash unless said, when there is no id. */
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
    return found(moveMoney(place, [{ account: { id: accountId }, amount, description }], act)[0], 'Movement');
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

  /** `stock` holds a quantity for each facility, in their order. */
  addProduct(place: Place, order: Partial<ProductInput> & { name: string; stock: number[] }, act: Act) {
    const { stock, sellingPrice = 2, costPrice = sellingPrice / 2, ...given } = order;
    const input: ProductInput = {
      categories: [],
      baseUnit: 'piece',
      unitType: given.packagingUnit ? 'packaged' : 'simple',
      allowFractionalQuantity: false,
      lowStockThreshold: 5,
      costPrice,
      sellingPrice,
      ...given,
    };
    const shelf = { unitCost: costPrice, unitPrice: sellingPrice, unitWholesalePrice: input.wholesalePrice };
    const rows = [...place.facilities.keys()].map((facilityId, index) => ({
      facilityId,
      quantity: stock[index] ?? 0,
      shelf,
    }));
    return addProduct(place, { ...act, input, rows: rows.filter(({ quantity }) => quantity > 0) });
  },

  /** A pending one: one unit of any product, from the shop to the store room, unless said. */
  createTransfer(place: Place, transfer: Partial<TransferInput>, act: Act) {
    const { shop: fromFacilityId, storeRoom: toFacilityId } = facilitiesOf(place);
    const input = {
      fromFacilityId,
      toFacilityId,
      productId: anyProductInStock(place),
      quantity: 1,
      ...transfer,
    };
    return found(createTransfers(place, [input], act)[0], 'Transfer');
  },

  /** Changes nothing: all that the place has booked, to compare before and after. */
  records(place: Place, _nothing: object) {
    const accounts = [...place.accounts.values()].map((account) => ({
      ...account,
      balance: place.money.balance(account.id),
    }));
    const total = (kind: AccountKind) =>
      sum(accounts, (account) => (account.kind === kind ? account.balance : 0));
    return {
      balances: { cash: total('cash'), debt: total('debt'), bank: total('bank'), pos: total('pos') },
      accounts,
      moneyEntries: accounts.flatMap(({ id }) => place.money.of(id)),
      stockEntries: [...place.products.keys()].flatMap((id) => place.stock.of(id)),
      customers: [...place.customers.values()].map((customer) => customerView(place, customer)),
      sales: [...place.sales.values()],
      notifications: [...place.notifications.values()],
      salesReturns: [...place.salesReturns.values()],
      renderedServices: [...place.renderedServices.values()],
      manualCredits: [...place.manualCredits.values()],
      transfers: [...place.transfers.values()],
    };
  },
};

export type Deeds = typeof DEEDS;

const anyProductInStock = (place: Place) =>
  found(
    activeProducts(place).find(({ id }) => place.stock.quantity(id) >= 1),
    'Product in stock',
  ).id;
