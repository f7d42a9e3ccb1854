import { expect, type Locator, type Page } from '@playwright/test';
import { minus } from '../../src/utils/values/numbers';
import { button, dialog, literally, onScreen } from '../support/flows';
import { BANK, type Books, CUSTOMER, money, PRODUCT } from './books';

export type Check = (page: Page, books: Books) => Promise<void>;

const pieces = (count: number) => `${count} piece${count === 1 ? '' : 's'}`;

/** Finds figures by accessible name: "Title: value", perhaps with a note, or for buttons "value Title". */
async function expectFigures(within: Page | Locator, figures: Record<string, string | number>) {
  for (const [title, value] of Object.entries(figures)) {
    // The space after a currency code is a non-breaking one.
    const amount = literally(String(value)).replace(/\\?\s/g, '\\s');
    const label = within.getByLabel(new RegExp(`^${title}: ${amount}(, |$)`));
    await expect(
      onScreen(label)
        .or(button(within, new RegExp(`(^| )${amount} ${title}( |$)`)))
        .first(),
    ).toBeVisible();
  }
}

/** Finds a value beside its label. */
const expectLine = (within: Page | Locator, label: string, value: string) =>
  expect(onScreen(within.getByText(label, { exact: true })).locator('..')).toHaveText(label + value);

async function inSheet(page: Page, row: string, title: string, look: (sheet: Locator) => Promise<void>) {
  const sheet = dialog(page, title);
  await onScreen(page.getByText(row, { exact: true })).click();
  await look(sheet);
  await button(sheet, 'Close').first().click();
  await expect(sheet).toBeHidden();
}

/** Finds texts anywhere on the visible screen, regardless of line breaks. */
async function expectTexts(page: Page, texts: (string | RegExp)[]) {
  for (const text of texts) await expect(page.locator('body')).toContainText(text, { useInnerText: true });
}

/** For lists: the texts of the rows, or the message for an empty one. */
export const listing =
  (rows: (books: Books) => (string | RegExp | false | undefined)[]): Check =>
  (page, books) => {
    const texts = rows(books).filter((text) => text !== false && text !== undefined);
    return expectTexts(page, texts.length > 0 ? texts : [/^No (?!more)/m]);
  };

export const checkHome: Check = async (page, { takings, sales, services, bills }) => {
  await expectFigures(page, {
    'Total Revenue': money(takings),
    'Items Sold': sales.pieces,
    Sales: sales.count,
    Services: services.count,
  });
  const recent = [...bills.sales, services.amount].filter((amount) => amount > 0);
  await expectTexts(
    page,
    recent.map((amount) => `• ${money(amount)}`),
  );
  if (sales.pieces > 0) await expectTexts(page, [`${PRODUCT.name} ${sales.pieces} units sold`]);
};

export const checkProducts: Check = (page, books) => expectLine(page, 'Stock', pieces(books.pieces));

export const checkProductDetails: Check = async (page, books) => {
  await inSheet(page, PRODUCT.name, 'Product Details', async (details) => {
    await expectLine(details, 'Total Quantity', pieces(books.pieces));
    await expectLine(details, 'Total Cost Value', money(books.pieces * PRODUCT.cost));
    for (const [facility, held] of Object.entries(books.stock))
      if (held > 0)
        await expect(details).toContainText(new RegExp(`${facility}\\D*Quantity:${pieces(held)}`));
  });
};

export const checkStock: Check = (page, books) => expectTexts(page, [`Stock: ${pieces(books.pieces)}`]);

export const checkStockHistory: Check = async (page, books) => {
  const total = (moves: number[]) => pieces(Math.abs(moves.reduce((sum, move) => sum + move, 0)));
  await inSheet(page, PRODUCT.name, PRODUCT.name, async (history) => {
    await expectFigures(history, { 'Current Stock': pieces(books.pieces) });
    if (books.movements.length === 0) return;
    await expectLine(history, 'Transactions', String(books.movements.length));
    await expectLine(history, 'Incoming', `+${total(books.movements.filter((move) => move > 0))}`);
    await expectLine(history, 'Outgoing', minus(total(books.movements.filter((move) => move < 0))));
    await expectFigures(history, { 'Period Closing': pieces(books.pieces) });
  });
};

export const checkCustomers: Check = (page, books) =>
  expectTexts(page, [`Current Credit ${money(books.owedByCustomer)}`]);

export const checkCustomerDetails: Check = async (page, { owedByCustomer }) => {
  await inSheet(page, CUSTOMER.name, CUSTOMER.name, (details) =>
    expectFigures(details, {
      'Current Credit': money(owedByCustomer),
      'Available Credit': money(CUSTOMER.limit - owedByCustomer),
    }),
  );
};

export const checkAccounts: Check = async (page, { cash, bank, owedByCustomer }) => {
  await expectFigures(page, {
    Cash: money(cash),
    'Bank Accounts': money(bank),
    Debt: minus(money(owedByCustomer), '- '),
    'Total Assets': money(cash + bank),
  });
  await expect(onScreen(page.getByText(`Account: ${BANK.number}`)).locator('../..')).toContainText(
    money(bank),
  );
};

export const checkFinances: Check = (page, books) =>
  expectFigures(page, {
    'Cash Balance': money(books.cash),
    'Bank Balance': money(books.bank),
    'Accounts Receivable': money(books.owedByCustomer),
    'Supplier Debt': money(books.owedToSupplier),
    'Total Liabilities': money(books.loan),
    'Total Expenses': money(books.expenses),
  });

export const checkCashFlow: Check = async (page, { takings, sales, services }) => {
  await expect(onScreen(page.getByText('Today Total Cash Inflow')).locator('..')).toContainText(
    money(takings),
  );
  await expectFigures(page, {
    'Sales Revenue': money(sales.amount),
    'Service Revenue': money(services.amount),
    'Total Transactions': sales.count + services.count,
  });
};
