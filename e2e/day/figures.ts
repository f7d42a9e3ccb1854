import { expect, type Locator, type Page, test } from '@playwright/test';
import { button, dialog, literally, onScreen, tab } from '../support/flows';
import { follow, goBack, type Way } from '../support/ways';
import { BANK, type Books, CUSTOMER, money, PRODUCT } from './books';

type Check = (page: Page, books: Books) => Promise<void>;

const pieces = (count: number) => `${count} piece${count === 1 ? '' : 's'}`;

/** Finds figures by their labels, "Title: value", where a note may follow after a comma; or as buttons, "value Title". */
async function expectFigures(within: Page | Locator, figures: Record<string, string | number>) {
  for (const [title, value] of Object.entries(figures)) {
    const amount = literally(String(value));
    const label = within.getByLabel(new RegExp(`^${title}: ${amount}(, |$)`));
    await expect(
      onScreen(label)
        .or(button(within, new RegExp(`^${amount} ${title}( |$)`)))
        .first(),
    ).toBeVisible();
  }
}

/** Finds a value that stands beside its label. */
const expectLine = (within: Page | Locator, label: string, value: string) =>
  expect(onScreen(within.getByText(label, { exact: true })).locator('..')).toHaveText(label + value);

async function inSheet(page: Page, row: string, title: string, look: (sheet: Locator) => Promise<void>) {
  const sheet = dialog(page, title);
  await onScreen(page.getByText(row, { exact: true })).click();
  await look(sheet);
  await button(sheet, 'Close').first().click();
  await expect(sheet).toBeHidden();
}

export const checkHome: Check = (page, { takings, sales, services }) =>
  expectFigures(page, {
    'Total Revenue': money(takings),
    'Items Sold': sales.pieces,
    Sales: sales.count,
    Services: services.count,
  });

const checkProducts: Check = (page, books) => expectLine(page, 'Stock', pieces(books.pieces));

const checkProductDetails: Check = async (page, books) => {
  await inSheet(page, PRODUCT.name, 'Product Details', async (details) => {
    await expectLine(details, 'Total Quantity', pieces(books.pieces));
    await expectLine(details, 'Total Cost Value', money(books.pieces * PRODUCT.cost));
    for (const [facility, held] of Object.entries(books.stock))
      if (held > 0)
        await expect(details).toContainText(new RegExp(`${facility}\\D*Quantity:${pieces(held)}`));
  });
};

const checkStock: Check = (page, books) => expectLine(page, 'Stock:', pieces(books.pieces));

const checkStockHistory: Check = async (page, books) => {
  const total = (moves: number[]) => pieces(Math.abs(moves.reduce((sum, move) => sum + move, 0)));
  await inSheet(page, PRODUCT.name, PRODUCT.name, async (history) => {
    await expectFigures(history, { 'Current Stock': pieces(books.pieces) });
    if (books.movements.length === 0) return;
    await expectLine(history, 'Transactions', String(books.movements.length));
    await expectLine(history, 'Incoming', `+${total(books.movements.filter((move) => move > 0))}`);
    await expectLine(history, 'Outgoing', `-${total(books.movements.filter((move) => move < 0))}`);
    await expectFigures(history, { 'Period Closing': pieces(books.pieces) });
  });
};

const checkCustomers: Check = (page, books) =>
  expectLine(page, 'Current Credit', money(books.owedByCustomer));

const checkCustomerDetails: Check = async (page, { owedByCustomer }) => {
  await inSheet(page, CUSTOMER.name, CUSTOMER.name, (details) =>
    expectFigures(details, {
      'Current Credit': money(owedByCustomer),
      'Available Credit': money(CUSTOMER.limit - owedByCustomer),
    }),
  );
};

const checkAccounts: Check = async (page, { cash, bank, owedByCustomer }) => {
  await expectFigures(page, {
    Cash: money(cash),
    'Bank Accounts': money(bank),
    Debt: `- ${money(owedByCustomer)}`,
    'Total Assets': money(cash + bank),
  });
  await expect(onScreen(page.getByText(`Account: ${BANK.number}`)).locator('../..')).toContainText(
    money(bank),
  );
};

const checkFinances: Check = (page, books) =>
  expectFigures(page, {
    'Cash Balance': money(books.cash),
    'Bank Balance': money(books.bank),
    'Accounts Receivable': money(books.owedByCustomer),
    'Supplier Debt': money(books.owedToSupplier),
    'Total Liabilities': money(books.loan),
    'Total Expenses': money(books.expenses),
  });

const checkCashFlow: Check = async (page, { takings, sales, services }) => {
  await expect(onScreen(page.getByText('Today Total Cash Inflow')).locator('..')).toContainText(
    money(takings),
  );
  await expectFigures(page, {
    'Sales Revenue': money(sales.amount),
    'Service Revenue': money(services.amount),
    'Total Transactions': sales.count + services.count,
  });
};

const SCREENS: [way: Way, screen: Check, details?: Check][] = [
  [['Products & Stock', 'Stock Management'], checkStock, checkStockHistory],
  [['Business Partners', 'Customers'], checkCustomers, checkCustomerDetails],
  [['Financials', 'Accounts'], checkAccounts],
  [['Financials', 'Financial Management'], checkFinances],
  [['Financials', 'Cash Flow'], checkCashFlow],
];

/**
 * From the home tab, opens every screen that shows figures, one on top of the other, and lets the change be made
 * on top of them all. On the way back, each has to show what the books say by then.
 */
export async function withEveryScreenOpen(page: Page, books: Books, change: () => Promise<void>) {
  await test.step('before', async () => {
    await tab(page, 'Products').click();
    await checkProducts(page, books);
    for (const [way, check] of SCREENS) {
      await follow(page, way);
      await check(page, books);
    }
  });
  await change();
  await test.step('after', async () => {
    for (const [, check, checkDetails] of [...SCREENS].reverse()) {
      await check(page, books);
      await checkDetails?.(page, books);
      await goBack(page);
    }
    await checkProducts(page, books);
    await checkProductDetails(page, books);
    await tab(page, 'Home').click();
    await checkHome(page, books);
  });
}
