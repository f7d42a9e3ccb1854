import { expect, type Locator, type Page, test } from '@playwright/test';
import { userOf } from '../../local-service/testing/testing';
import {
  button,
  catchPrints,
  dialog,
  downloadedLines,
  fillIn,
  hideRecovery,
  press,
  service,
  settled,
  signIn,
  visit,
} from '../support/flows';

const formOf = (page: Page) => dialog(page, 'Create Stock Transfer');
const detailsOf = (page: Page) => dialog(page, 'Transfer Details');

/** A business whose first facility has 100 Quince Soda in cartons of 24, and whose second has 7. */
async function openShop(where: 'main' | 'branch' = 'main') {
  const business = await service.createBusiness({ products: 2, currency: 'EUR' });
  const manager = userOf(business, 'manager', where);
  const { email } = manager;
  const packed = { packagingUnit: 'carton', unitsPerPackaging: 24, wholesalePrice: 1.5 };
  const soda = await service.addProduct({ email, name: 'Quince Soda', stock: [100, 7], ...packed });
  const [from = '', to = ''] = (where === 'main' ? business.facilities : business.branchFacilities).map(
    ({ name }) => name,
  );
  return { business, manager, email, soda, from, to };
}

const openTransfer = (page: Page, product: string) => page.getByRole('button', { name: product }).click();

async function openTransfers(page: Page) {
  await page.goto('/inventory/facilities');
  await page.getByRole('tab', { name: 'Stock Transfers' }).click();
}

const chooseFacility = (page: Page, end: 'From' | 'To', name: string) =>
  page
    .getByRole('radiogroup', { name: `${end} Facility` })
    .getByRole('radio', { name })
    .click();

async function beginTransfer(page: Page, from: string, to: string) {
  await press(page, 'New Transfer');
  await chooseFacility(page, 'From', from);
  await chooseFacility(page, 'To', to);
}

async function pickProduct(page: Page, name: string) {
  await formOf(page).getByLabel('Search products').last().fill(name);
  await press(formOf(page), name);
}

test('a storekeeper asks for one product and for three, and no stock moves yet', async ({ page }) => {
  const { business, email, from, to } = await openShop();
  const others = ['Quail Eggs', 'Quinoa'];
  for (const name of others) await service.addProduct({ email, name, stock: [9] });
  const before = await service.books(email);
  await signIn(page, userOf(business, 'storekeeper'));
  await page.goto('/inventory/facilities');
  await expect(page.getByText(from, { exact: true })).toBeVisible();
  await expect(page.getByRole('button', { name: 'New Facility' })).toBeHidden();

  await page.getByRole('tab', { name: 'Stock Transfers' }).click();
  // The list starts with this month, and older ones may still be waiting.
  await expect(page.getByText(/^Try adjusting your date range/)).toBeVisible();
  await beginTransfer(page, from, to);
  await pickProduct(page, 'Quince Soda');
  await page.getByLabel('cartons, Quince Soda').fill('2.5');
  await press(page, 'Create Transfer');
  await expect(page.getByRole('alert').getByText('Enter a whole number')).toBeVisible();
  await page.getByLabel('cartons, Quince Soda').fill('2');
  await page.getByLabel('Extra pieces, Quince Soda').fill('3');
  await service.addFault({
    tenantId: business.tenantId,
    method: 'POST',
    path: 'transfers',
    kind: 'delay',
    ms: 300,
  });
  await page.getByRole('button', { name: 'Create Transfer' }).dblclick();
  await expect(formOf(page)).toBeHidden();
  await expect(page.getByText('2 cartons and 3 pieces')).toBeVisible();

  await beginTransfer(page, from, to);
  await page.getByRole('radio', { name: 'Multiple Products' }).click();
  for (const name of ['Quince Soda', ...others]) {
    await press(page, 'Add Product');
    await pickProduct(page, name);
  }
  await press(page, 'Create 3 Transfers');
  await expect(formOf(page)).toBeHidden();

  await openTransfer(page, 'Quinoa');
  await expect(detailsOf(page).getByText('PENDING')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Complete Transfer' })).toBeHidden();
  const { transfers } = await service.records(email);
  expect(transfers.map(({ quantity }) => quantity)).toEqual([51, 24, 1, 1]);
  expect(await service.books(email)).toEqual(before);
});

/** Ways to press a button again, or for too long, without having read what it asks by then: one for each location. */
const CARELESSLY = {
  async main(target: Locator) {
    await target.dblclick();
    await target.page().waitForTimeout(400);
    await target.page().mouse.down();
    await target.page().mouse.up();
  },
  async branch(target: Locator) {
    await target.focus();
    await settled(target.page());
    await target.page().keyboard.down('Enter');
    // Some keyboards take this long to repeat a key.
    await target.page().waitForTimeout(1000);
    await target.page().keyboard.down('Enter');
    await target.page().keyboard.up('Enter');
  },
};

for (const where of ['main', 'branch'] as const) {
  test(`a manager at the ${where} location adds a facility, completes a transfer and cancels another`, async ({
    page,
  }) => {
    const { business, manager, email, soda, from, to } = await openShop(where);
    const elsewhere = userOf(business, 'admin', where === 'main' ? 'branch' : 'main').email;
    const before = await service.books(elsewhere);
    const other = await service.addProduct({ email, name: 'Quinoa', stock: [9] });
    await service.createTransfer({ email, productId: other.id });
    await signIn(page, manager);
    await page.goto('/inventory/facilities');
    await press(page, 'New Facility');
    await page.getByLabel('Facility Name *').fill('Cellar');
    await page.getByLabel('Facility Type *').fill('cold room');
    await press(page, 'Create Facility');
    await expect(page.getByText('Facility created successfully')).toBeVisible();

    await page.getByRole('tab', { name: 'Stock Transfers' }).click();
    await beginTransfer(page, from, 'Cellar (cold room)');
    await pickProduct(page, soda.name);
    await press(page, 'Switch to pieces');
    await page.getByLabel('Quantity, Quince Soda').fill('51');
    await press(page, 'Create Transfer');
    await expect(formOf(page)).toBeHidden();
    await openTransfer(page, soda.name);
    await press(page, 'Complete Transfer');
    await expect(page.getByText('Completed', { exact: true })).toBeVisible();

    await openTransfer(page, other.name);
    await CARELESSLY[where](button(page, 'Cancel Transfer'));
    await page.getByLabel('Reason for cancellation').fill('Wrong shelf');
    await service.addFault({
      email,
      method: 'POST',
      path: '/cancel',
      kind: 'refuse',
      status: 409,
      body: { message: 'Not now' },
    });
    await press(page, 'Confirm Cancel');
    await expect(page.getByText('Not now')).toBeVisible();
    await press(page, 'Confirm Cancel');
    await expect(page.getByText('Cancelled', { exact: true })).toBeVisible();

    expect((await service.books(email)).stock[soda.name]).toEqual({ [from]: 49, [to]: 7, Cellar: 51 });
    expect((await service.records(email)).transfers[0]).toMatchObject({ cancelReason: 'Wrong shelf' });
    expect(await service.books(elsewhere)).toEqual(before);
  });
}

test("the stock shown is the source's, or the product's total if that can't be asked", async ({ page }) => {
  const { manager, email, from, to } = await openShop();
  await signIn(page, manager);
  await openTransfers(page);
  await beginTransfer(page, from, to);
  await pickProduct(page, 'Quince Soda');
  await expect(page.getByText('4 cartons and 4 pieces')).toBeVisible();
  await service.addFault({ email, path: '/facilities/.+/inventory', kind: 'lost before', share: 1 });
  await chooseFacility(page, 'From', to);
  await expect(page.getByText('4 cartons and 11 pieces')).toBeVisible();
});

test('a transfer whose stock has been sold is completed only if the service still has the goods', async ({
  page,
}) => {
  const { manager, email, soda } = await openShop();
  const { fromFacilityId: facilityId } = await service.createTransfer({
    email,
    productId: soda.id,
    quantity: 51,
  });
  await signIn(page, manager);
  await openTransfers(page);
  await openTransfer(page, soda.name);
  await service.recordSale({ email, lines: [{ productId: soda.id, quantity: 60, facilityId }] });
  await press(page, 'Complete Transfer');
  await expect(page.getByText(/stock/i).filter({ hasText: soda.name })).toBeVisible();
  await expect(detailsOf(page).getByText('PENDING')).toBeVisible();
  expect((await service.records(email)).transfers).toMatchObject([{ status: 'pending' }]);
});

test('while nothing can be read, a completed transfer is not offered again, and no other is completed', async ({
  page,
}) => {
  const { manager, email, soda } = await openShop();
  const tonic = await service.addProduct({ email, name: 'Pale Tonic', stock: [9] });
  for (const { id } of [soda, tonic]) await service.createTransfer({ email, productId: id });
  await signIn(page, manager);
  await openTransfers(page);
  await openTransfer(page, soda.name);
  let sent = 0;
  await page.route('**/complete', async (route) => {
    sent += 1;
    const response = await route.fetch();
    const nothing = { kind: 'refuse', status: 503, share: 1 } as const;
    await service.addFault({ email, method: 'GET', path: '/stock-transfers', ...nothing });
    await route.fulfill({ response });
  });
  await press(page, 'Complete Transfer');
  await expect(detailsOf(page)).toBeHidden();
  await openTransfer(page, soda.name);
  await expect(detailsOf(page).getByText('COMPLETED', { exact: true })).toBeVisible();
  await expect(button(page, 'Complete Transfer')).toHaveCount(0);
  await button(detailsOf(page), 'Close').first().click();
  await openTransfer(page, tonic.name);
  await press(page, 'Complete Transfer');
  await expect(page.getByText('Nothing was changed.').first()).toBeVisible();
  expect(sent).toBe(1);
});

test('the list is paged, filtered by whole days only, printed and exported; a failure is no empty list', async ({
  page,
}) => {
  const { manager, email, soda } = await openShop();
  await Promise.all(Array.from({ length: 12 }, () => service.createTransfer({ email, productId: soda.id })));
  const prints = await catchPrints(page);
  await page.setViewportSize({ width: 1100, height: 1000 });
  await signIn(page, manager);
  await service.addFault({ email, path: '/stock-transfers$', kind: 'lost before' });
  await hideRecovery(page);
  await openTransfers(page);
  await press(page, 'Try Again');
  await press(page, 'Next page');
  await expect(page.getByText(soda.name)).toHaveCount(2);

  const lines = await downloadedLines(page, button(page, 'Export'));
  expect(lines.filter((line) => line.includes(soda.name))).toHaveLength(12);
  await page.getByText(soda.name).first().click();
  await press(detailsOf(page), 'Print');
  await expect.poll(() => prints[0]).toContain('€1.50');
  await press(detailsOf(page), 'Close');

  await press(page, 'Filters');
  await page.getByRole('textbox', { name: 'From' }).fill('2020-0');
  await expect(page.getByText('Page 2 of 2', { exact: true })).toBeVisible();
  await page.getByRole('textbox', { name: 'From' }).fill('2020-01-01');
  await expect(page.getByText('Page 1 of 2', { exact: true })).toBeVisible();
  await service.addFault({ email, path: '/stock-transfers$', kind: 'delay', ms: 1500 });
  await page.getByRole('radio', { name: 'Completed' }).click();
  // The pending ones that are still shown would be printed under "Status: completed".
  await expect(page.getByRole('button', { name: 'Print', exact: true })).toBeDisabled();
  await expect(page.getByText('No transfers found')).toBeVisible();
});

test('in a wide window every facility is in reach of a mouse', async ({ page }) => {
  const { manager } = await openShop();
  await page.setViewportSize({ width: 1100, height: 1000 });
  await signIn(page, manager);
  await openTransfers(page);
  await press(page, 'New Transfer');
  await expect(formOf(page).getByRole('radio', { name: 'Warehouse' }).first()).toBeInViewport({ ratio: 1 });
});

test('a new shop creates its first facility where its first sale asks for one', async ({ page }) => {
  await visit(page, userOf(await service.createBusiness({ empty: true }), 'manager'), '/create-sale');
  await expect(page.getByText('A facility is needed first')).toBeVisible();
  await press(page, 'Create Facility');
  const form = dialog(page, 'Create New Facility');
  await fillIn(form, { 'Facility Name *': 'Shop floor', 'Facility Type *': 'Store' });
  await press(form, 'Create Facility');
  await press(page, 'Continue');
  await expect(page.getByText('Select Customer')).toBeVisible();
});
