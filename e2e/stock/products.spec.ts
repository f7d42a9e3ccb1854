import { expect, type Page } from '@playwright/test';
import { userOf } from '../../local-service/testing/testing';
import { button, catchPrints, dialog, downloadedFile, press, service, signIn, test } from '../support/flows';

const MILK = 'Whole Milk 1 L';
const SOAP = 'Dish Soap 500 ml';

const openProducts = (page: Page) => page.goto('/products');
const search = (page: Page, text: string) => page.getByLabel('Search').fill(text);
const named = (page: Page, name: string) => page.getByText(name, { exact: true });

/** Presses a row's button, and confirms the question, where a mere Enter would cancel. */
async function change(page: Page, action: string, answer: string, outcome: string) {
  await press(page, action);
  const question = page.getByRole('dialog');
  await expect(question.getByRole('button', { name: 'Cancel' })).toBeFocused();
  await question.getByRole('button', { name: answer, exact: true }).click();
  await expect(page.getByText(outcome)).toBeVisible();
}

for (const width of [390, 1100]) {
  test(`a product is found, gets a new price, is deleted, restored and removed, ${width} points wide`, async ({
    page,
    business,
  }) => {
    const admin = userOf(business, 'admin');
    const ask = await service.as(admin);
    const found = await ask('GET', `/api/tenants/${business.tenantId}/products?searchTerm=Milk+1`);
    await page.setViewportSize({ width, height: 844 });
    await signIn(page, admin);
    await openProducts(page);
    await expect(page.getByText('of 40 products')).toBeVisible();
    await search(page, found.body.data[0].barcode);
    await expect(page.getByText('Showing 1 of 1 products')).toBeVisible();
    await expect(named(page, MILK)).toBeVisible();

    await press(page, `Edit ${MILK}`);
    const form = dialog(page, 'Edit Product');
    await form.getByLabel('Selling Price *').fill('1,499.90');
    await form.getByRole('button', { name: 'Update Product' }).click();
    await expect(form).toBeHidden();
    await expect(named(page, '$1,499.90')).toBeVisible();

    const active = page.getByRole('radio', { name: 'Active Products' });
    const deleted = page.getByRole('radio', { name: 'Deleted' });
    await change(page, `Delete ${MILK}`, 'Delete', 'Product moved to deleted items');
    await expect(page.getByText('No Products Found')).toBeVisible();
    await deleted.click();
    await change(page, `Restore ${MILK}`, 'Restore', 'Product restored successfully!');
    await expect(page.getByText('No Deleted Products')).toBeVisible();
    await active.click();
    await search(page, 'whole milk');
    await change(page, `Delete ${MILK}`, 'Delete', 'Product moved to deleted items');
    await deleted.click();
    await change(page, `Permanently Delete ${MILK}`, 'Delete Permanently', 'Product permanently deleted');
    await expect(page.getByText('No Deleted Products')).toBeVisible();
  });
}

for (const [width, height] of [
  [390, 844],
  // Several pages fit into this window without scrolling.
  [1100, 2000],
] as const) {
  test(`scrolling brings page after page up to the list's end, ${width} points wide`, async ({
    page,
    business,
  }) => {
    await page.setViewportSize({ width, height });
    await signIn(page, userOf(business, 'admin'));
    await openProducts(page);
    await page
      .getByRole('button', { name: /^View / })
      .first()
      .hover();
    await expect(async () => {
      await page.mouse.wheel(0, 1000);
      await expect(page.getByText('No more products to load')).toBeInViewport({ timeout: 100 });
    }).toPass({ intervals: [0], timeout: 15_000 });
    await expect(page.getByText('Showing 40 of 40 products')).toBeVisible();
    // The controls have scrolled out of view.
    await expect(page.getByLabel('Search')).not.toBeInViewport();
  });
}

test('the list is printed and exported as it is narrowed down', async ({ page, business }) => {
  const prints = await catchPrints(page);
  await signIn(page, userOf(business, 'attendant'));
  await openProducts(page);
  const filter = page.getByRole('button', { name: 'Filter', exact: true });
  await filter.press('Enter');
  await page.getByRole('radio', { name: 'Household' }).click();
  await press(page, 'Apply Filters');
  await expect(filter).toBeFocused();
  await search(page, 'soap');
  await expect(page.getByText('Showing 1 of 1 products')).toBeVisible();

  await press(page, 'Print');
  await expect.poll(() => prints).toHaveLength(1);
  expect(prints[0]).toContain(SOAP);
  expect(prints[0]).not.toContain(MILK);

  const { name, text } = await downloadedFile(page, button(page, 'Export'));
  expect(name).toMatch(/^products_export_(\d{4}-\d\d-\d\d)_\1\.csv$/);
  const [head, ...lines] = text.split('\n');
  expect(head).toMatch(/^S\/N,Product Name,Categories,Stock Quantity,/);
  expect(lines).toEqual([
    expect.stringMatching(new RegExp(`^1,${SOAP},Household,\\d+ bottles,bottle,Simple,`)),
  ]);
});

for (const [role, canCreate] of [
  ['storekeeper', true],
  ['attendant', false],
] as const) {
  test(`the ${role} of a branch looks at products, and changes none`, async ({ page, business }) => {
    await signIn(page, userOf(business, role, 'branch'));
    await openProducts(page);
    await expect(page.getByRole('button', { name: /^View / }).first()).toBeVisible();
    await expect(page.getByRole('button', { name: /^(Edit|Delete) / })).toHaveCount(0);
    await search(page, 'nothing of the kind');
    await expect(page.getByText('No Products Found')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Add Product' })).toBeVisible({ visible: canCreate });
  });
}
