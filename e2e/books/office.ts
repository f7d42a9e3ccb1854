import { expect, type Locator, type Page } from '@playwright/test';
import { type TestBusinessOptions, userOf } from '../../local-service/testing/testing';
import { button, dialog, named, service, signIn } from '../support/flows';

/** What the flows of the accounts and the expenses have in common. */

/** A business that hasn't traded: 250 in the till, 12,000 at City Bank, nothing on the terminal. */
export async function quietShop(options?: TestBusinessOptions) {
  const business = await service.createBusiness({ products: 1, ...options });
  const accountant = userOf(business, 'accountant');
  const { email } = accountant;
  return { business, accountant, email, money: async () => (await service.books(email)).money };
}

export async function visit(page: Page, user: Parameters<typeof signIn>[1], address: string) {
  await signIn(page, user);
  await page.goto(address);
}

export const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

/** A text is the whole name; an account's goes on with its number and balance. */
export const choice = (within: Page | Locator, name: string | RegExp) => named(within, 'radio', name);

/** Reads the alert on top and closes it. */
export async function acknowledge(page: Page, title: 'Success' | 'Error', text: string | RegExp) {
  await expect(dialog(page, title)).toContainText(text);
  await button(dialog(page, title), 'OK').click();
}

/** Scrolls an endless list until the text shows. */
export async function scrollUntil(page: Page, end: Locator) {
  await page.mouse.move(200, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 4000);
    await expect(end).toBeInViewport({ timeout: 500 });
  }).toPass();
}

export async function addAccount(page: Page, kind: 'Bank' | 'Card', name: string, number: string) {
  await button(page, kind).click();
  await page.getByLabel('Account Name *').fill(name);
  await page.getByLabel(kind === 'Bank' ? 'Account Number *' : 'Terminal ID *').fill(number);
  await button(page, 'Create').click();
  await acknowledge(page, 'Success', 'created successfully');
  await acknowledge(page, 'Success', `${kind} account created successfully!`);
}

export async function addExpenseType(page: Page, name: string) {
  await button(page, 'New expense type').click();
  await page.getByLabel('Name *').fill(name);
  await button(page, 'Create').click();
  await expect(dialog(page, 'Create Expense Type')).toHaveCount(0);
}

export async function fillExpense(page: Page, type: string, amount: string, ...payment: (string | RegExp)[]) {
  const form = dialog(page, 'Create Expense Entry');
  await button(page, 'New expense').click();
  await button(form, /^Expense Type/).click();
  await choice(page, type).click();
  await page.getByLabel('Amount *').fill(amount);
  for (const name of payment) await choice(form, name).click();
}
