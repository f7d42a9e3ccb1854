import { expect } from '@playwright/test';
import { userOf } from '../../local-service/testing/testing';
import {
  breakPrinter,
  button,
  catchPrints,
  downloadedLines,
  service,
  signIn,
  test,
  tryToReload,
} from '../support/flows';
import { follow, goBack } from '../support/ways';
import { addDebtor } from './creditDesk';
import { stockTheTill, tillOf } from './till';

test.use({ hasTouch: true });

for (const [noun, address, title] of [
  ['sales', '/sales', 'Sales'],
  ['returns', '/sales/returns', 'Returns'],
] as const) {
  test(`the ${noun} are searched and shown for another period; report and file follow`, async ({ page }) => {
    const debtor = await addDebtor(await service.createBusiness());
    const { email } = debtor.user;
    const sellAndTakeBack = async (at?: string) => {
      const sale = await debtor.sell(5, { paymentType: 'cash deposit', at });
      const taken = await service.recordReturn({ email, salesId: sale.id, quantity: 1, at });
      return noun === 'sales' ? sale.id : taken.id;
    };
    const old = await sellAndTakeBack('2020-03-15T12:00:00Z');
    const sought = await sellAndTakeBack();
    await sellAndTakeBack();
    const prints = await catchPrints(page);
    const rows = button(page, /^View /);
    await signIn(page, debtor.user);
    await page.goto(address);
    await expect(rows).toHaveCount(2);

    const search = page.getByPlaceholder(`Search ${noun}...`);
    await search.fill(sought);
    await expect(rows).toHaveCount(1);
    expect((await downloadedLines(page, button(page, 'Export'))).slice(1)).toEqual([
      expect.stringContaining(sought),
    ]);

    await search.fill('nobody at all');
    await expect(page.getByText(`No ${title} Found`)).toBeVisible();
    await button(page, 'Clear Filters').click();
    await expect(rows).toHaveCount(2);

    await button(page, /^Period: /).click();
    await page.getByRole('textbox', { name: 'From Date' }).fill('2020-03-01');
    await page.getByRole('textbox', { name: 'To Date' }).fill('2020-03-31');
    await button(page, 'Apply').click();
    await expect(rows).toHaveCount(1);
    await button(page, 'Print').click();
    await expect.poll(() => prints[0]).toContain(`Total ${title}: 1 entries`);
    expect(prints[0]).toContain('Period: 2020-03-01 to 2020-03-31');
    expect(prints[0]).toContain(old);
  });
}

test('"Save & Print" on the lists with a failing print leaves one record and no filled form', async ({
  page,
}) => {
  const business = await service.createBusiness();
  const { email, shop } = await stockTheTill(business);
  const till = tillOf(page);
  await breakPrinter(page);
  await signIn(page, userOf(business, 'manager'));

  async function begin(title: string) {
    await button(page, title).click();
    await till.button(shop).click();
    await till.button('Continue').click();
  }

  async function saveAndPrint(kind: 'sale' | 'return') {
    await till.button('Save & Print').click();
    await expect(page.getByText(`Failed to print ${kind} details`)).toBeVisible();
    await expect(till.form).toBeHidden();
    await expect(button(page, /^View /)).toHaveCount(1);
  }

  await page.goto('/sales');
  await begin('New Sale');
  await till.fillBasket();
  // The basket is kept while the user visits other screens, but not by a browser.
  await till.button('Close').click();
  await expect(till.form).toBeHidden();
  await tryToReload(page);
  await follow(page, ['Financials', 'Cash Flow', /Sales Revenue/]);
  await button(page, 'New Sale').click();
  await till.goTo('Payment');
  await saveAndPrint('sale');
  // It is sold on the first list, too, which is still open below.
  await goBack(page);
  await goBack(page);
  await begin('New Sale');
  await till.goTo('Products');
  await expect(till.field('Search products')).toBeVisible();
  await expect(till.line('Till Tea')).toHaveCount(0);
  const { sales } = await service.records(email);
  expect(sales).toHaveLength(1);

  await page.goto('/sales/returns');
  await begin('New Return');
  await till.field('Search sales').fill(sales[0]?.id ?? '');
  await till.button(/^Sale #/).click();
  await till.button('Continue').click();
  await till.goTo('Products');
  await till.add('Till Tea', { 'Extra pieces': '6' });
  await till.button('Continue').click();
  await saveAndPrint('return');
  expect((await service.records(email)).salesReturns).toHaveLength(1);
});
