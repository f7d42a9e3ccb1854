import { expect, type Page } from '@playwright/test';
import type { TestBusiness } from '../../local-service/testing/testing';
import { userOf } from '../../local-service/testing/testing';
import { dialog, named, service } from '../support/flows';

const CREDITORS = '/partners/creditors/all-creditors';
export const CUSTOMERS = '/partners/customers/all-customers';

/** Creates the customer Abby Owing, the first by name, with helpers to create and check her debts. */
export async function addDebtor(business: TestBusiness, where: 'main' | 'branch' = 'main') {
  const user = userOf(business, 'manager', where);
  const { email } = user;
  const { id: customerId } = await service.addCustomer({ email, fName: 'Abby', lName: 'Owing' });
  const { id: productId } = await service.addProduct({ email, name: 'Lamp', sellingPrice: 1, stock: [1000] });
  const start = await service.records(email);
  return {
    user,
    customerId,
    sell: (amount: number, terms: Partial<Parameters<typeof service.recordSale>[0]> = {}) =>
      service.recordSale({
        email,
        customerId,
        lines: [{ productId, quantity: amount }],
        paymentType: 'debt deposit',
        ...terms,
      }),
    lend: (amount: number) => service.addCredit({ email, customerId, amount }),
    /** The changes of the accounts since she was created, her debt, and the number of entries. */
    async books() {
      const { balances, customers, moneyEntries } = await service.records(email);
      const moved = (kind: keyof typeof balances) =>
        Number((balances[kind] - start.balances[kind]).toFixed(2));
      return {
        cash: moved('cash'),
        bank: moved('bank'),
        debt: moved('debt'),
        owed: customers.find(({ id }) => id === customerId)?.current_credit,
        entries: moneyEntries.length - start.moneyEntries.length,
      };
    },
  };
}

export function deskOf(page: Page) {
  const sheet = (title: string) => dialog(page, title).last();
  const button = (name: string | RegExp) => named(page, 'button', name).last();
  return {
    sheet,
    button,
    /** Checks a dialog's message and closes it. */
    async acknowledge(text: string | RegExp) {
      await expect(page.getByText(text).last()).toBeVisible();
      await button('OK').click();
    },
    async openCreditors(view: 'Individual' | 'Grouped' = 'Individual') {
      await page.goto(CREDITORS);
      await page.getByRole('radio', { name: view }).click();
      await page.getByRole('textbox', { name: 'Search', exact: true }).fill('Abby');
      await expect(page.getByRole('button', { name: /^View (?!Abby)/ })).toHaveCount(0);
      await expect(button('Export')).toBeEnabled();
    },
    async openCustomer() {
      await page.goto(CUSTOMERS);
      await page.getByText('Abby Owing').click();
      await expect(page.getByText(/^Records \(\d+\)$/)).toBeVisible();
    },
  };
}
