import { expect, type Page } from '@playwright/test';
import { tab } from '../support/flows';
import { follow, goBack, pressCard, type Way } from '../support/ways';
import { type Books, CUSTOMER, EXPENSE_TYPE, money, PRODUCT } from './books';
import * as figures from './figures';

type Move = (page: Page) => Promise<unknown>;

interface Screen {
  /** From the previous screen, and back to it. */
  open: Move;
  close: Move;
  check?: figures.Check;
  /** Checks the details of a row. */
  details?: figures.Check;
}

const { listing } = figures;

const inMenu = (...way: Way) => ({ open: (page: Page) => follow(page, way), close: goBack });
const onCard = (card: string | RegExp) => ({ open: (page: Page) => pressCard(page, card), close: goBack });
const onTab = (name: string, former: string) => ({
  open: (page: Page) => tab(page, name).click(),
  close: (page: Page) => tab(page, former).click(),
});

/** The same screen with another tab. */
const turnedTo = (name: string, { open, close }: Screen) => ({
  async open(page: Page) {
    await open(page);
    await tab(page, name).click();
  },
  close,
});

const amounts = (bills: number[], label = 'Amount:') => bills.map((amount) => `${label} ${money(amount)}`);

/** Screens opened from a card or tab come after the one with that link. */
const SCREENS = {
  products: {
    ...onTab('Products', 'Home'),
    check: figures.checkProducts,
    details: figures.checkProductDetails,
  },
  salesHub: onTab('Sales', 'Products'),
  returns: { ...onCard('Returns'), check: listing(({ bills }) => amounts(bills.returns)) },

  lowStock: {
    ...inMenu('Products & Stock', 'Low Stock Alert'),
    check: listing(({ pieces }) => [pieces === 0 && 'Current Stock: 0 pieces']),
  },

  stock: {
    ...inMenu('Products & Stock', 'Stock Management'),
    check: figures.checkStock,
    details: figures.checkStockHistory,
  },
  transfers: {
    ...turnedTo('Stock Transfers', onCard('Stock Transfers')),
    check: listing(({ transfer }) => [transfer]),
  },
  damages: {
    ...onCard('Damages & Expiry'),
    check: listing(({ bills }) => amounts(bills.damages, 'Total Amount')),
  },

  orders: inMenu('Operations', 'Purchase Orders'),
  supplies: {
    ...onCard('Purchase Orders'),
    check: listing(({ ordered, pieces, owedToSupplier }) =>
      ordered === 0
        ? []
        : [
            `Amount: ${money(ordered * PRODUCT.cost)}`,
            pieces === 0 ? /not delivered/i : /(?<!not )delivered/i,
            `Payment: ${owedToSupplier > 0 ? 'Credit' : 'Bank'}`,
          ],
    ),
  },

  services: {
    ...turnedTo('Rendered', inMenu('Operations', 'Services')),
    check: listing(({ services }) => amounts(services.count > 0 ? [services.amount] : [])),
  },

  customers: {
    ...inMenu('Business Partners', 'Customers'),
    check: figures.checkCustomers,
    details: figures.checkCustomerDetails,
  },
  creditors: {
    ...inMenu('Business Partners', 'Creditors'),
    check: listing(({ soldOnCredit, owedByCustomer }) =>
      soldOnCredit === 0 ? [] : [CUSTOMER.name, `Paid: ${money(soldOnCredit - owedByCustomer)}`],
    ),
  },

  accounts: { ...inMenu('Financials', 'Accounts'), check: figures.checkAccounts },
  cashHistory: {
    ...onTab('Cash', 'Summary'),
    check: listing(({ cash }) => [cash > 0 && `New Balance: ${money(cash)}`]),
  },

  expenses: {
    ...turnedTo('All', inMenu('Financials', 'Expenses')),
    check: listing(({ expenses }) => (expenses > 0 ? [EXPENSE_TYPE, money(expenses)] : [])),
  },

  finances: { ...inMenu('Financials', 'Financial Management'), check: figures.checkFinances },
  liabilities: {
    ...onCard('Liabilities'),
    check: listing(({ owedToSupplier, loan }) => [
      owedToSupplier > 0 && `Total Owed ${money(owedToSupplier)}`,
      loan > 0 && `Remaining ${money(loan)}`,
    ]),
  },

  cashFlow: { ...inMenu('Financials', 'Cash Flow'), check: figures.checkCashFlow },
  sales: { ...onCard(/ Sales Revenue /), check: listing(({ bills }) => amounts(bills.sales)) },
} satisfies Record<string, Screen>;

export type ScreenName = keyof typeof SCREENS;

/**
 * Opens screens on top of each other, starting at the home tab, and makes a change on the last one. That
 * screen, and then all the others on the way back, must show the new figures.
 */
export async function withScreensOpen(
  page: Page,
  books: Books,
  names: ScreenName[],
  change: () => Promise<void>,
) {
  const screens: Screen[] = names.map((name) => SCREENS[name]);
  for (const { open, check } of screens) {
    await open(page);
    await check?.(page, books);
  }
  await change();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  for (const { check, details, close } of screens.reverse()) {
    await check?.(page, books);
    await details?.(page, books);
    await close(page);
  }
  await figures.checkHome(page, books);
}
