import type { AccountKind } from '../../features/accounts/records';
import { customerView } from '../../features/customers/customers';
import { addNotification, broadcast, type Told } from '../../features/notifications/notify';
import { breakdownOf } from '../../features/products/productViews';
import { type Act, sum } from '../../ledgers';
import type { Place } from '../../world';
import { FINANCE_DEEDS } from './finance';
import { GOODS_DEEDS } from './goods';
import { TRADE_DEEDS } from './trade';

/** The totals of a place's ledgers. */
interface Books {
  /** By product name and facility name. Facilities without stock are omitted. */
  stock: Record<string, Record<string, number>>;
  /** By account name. */
  money: Record<string, number>;
}

/** Changes that a test makes as a user, at that user's place, without the app. All values have defaults. */
export const DEEDS = {
  ...TRADE_DEEDS,
  ...GOODS_DEEDS,
  ...FINANCE_DEEDS,

  addNotification: (place: Place, told: Partial<Told>, act: Act) =>
    addNotification(place, { type: 'product', title: 'Something happened', message: '', ...told }, act.at),

  /** Does something to a place's open channels, and returns their number. */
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

  /** Read-only: stock and money, to compare before and after. */
  books(place: Place, _nothing: object): Books {
    const stock = [...place.products.values()].map((product) => {
      const held = Object.values(breakdownOf(place, product)).filter(({ quantity }) => quantity !== 0);
      return [product.name, Object.fromEntries(held.map((one) => [one.facilityName, one.quantity]))];
    });
    const money = [...place.accounts.values()].map(({ id, name }) => [name, place.money.balance(id)]);
    return { stock: Object.fromEntries(stock), money: Object.fromEntries(money) };
  },

  /** Read-only: the ledgers' entries, and the records behind them. */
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
