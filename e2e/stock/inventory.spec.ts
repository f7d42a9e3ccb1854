import { expect, type Page, test } from '@playwright/test';
import { userOf } from '../../local-service/testing/testing';
import {
  button,
  catchPrints,
  dialog,
  downloadedLines,
  onScreen,
  press,
  service,
  signIn,
} from '../support/flows';

async function openShop(page: Page, products: number, where: 'main' | 'branch' = 'main') {
  const business = await service.createBusiness({ products });
  const manager = userOf(business, 'manager', where);
  // High enough to render a whole page of rows.
  await page.setViewportSize({ width: 1280, height: 2400 });
  await signIn(page, manager);
  return { business, manager, email: manager.email };
}

for (const where of ['main', 'branch'] as const) {
  test(`the history at the ${where} location leads from movement to movement to the stock, on paper too`, async ({
    page,
  }) => {
    const prints = await catchPrints(page);
    const { business, manager, email } = await openShop(page, 2, where);
    const elsewhere = userOf(business, 'manager', where === 'main' ? 'branch' : 'main').email;
    const booksElsewhere = await service.books(elsewhere);
    const { id: productId } = await service.addProduct({
      email,
      name: 'Quince Soda',
      stock: [30, 24],
      packagingUnit: 'carton',
      unitsPerPackaging: 12,
    });
    const transfer = await service.createTransfer({ email, productId, quantity: 6 });
    const sale = await service.recordSale({
      email,
      lines: [{ productId, quantity: 5, facilityId: transfer.fromFacilityId }],
    });
    await service.recordReturn({ email, salesId: sale.id, quantity: 2 });
    const place = `/api/tenants/${business.tenantId}${manager.subLocationId ? `/sub-locations/${manager.subLocationId}` : ''}`;
    await (await service.as(manager))('POST', `${place}/stock-transfers/${transfer.id}/complete`, {});

    await page.goto('/inventory');
    const row = page.getByRole('row', { name: 'Quince Soda' });
    await expect(row).toContainText('4 cartons and 3 pieces');
    expect((await downloadedLines(page, button(page, 'Export'))).join()).toContain(
      'Quince Soda,4 cartons and 3 pieces',
    );
    await row.click();
    const history = dialog(page, 'Quince Soda');
    await expect(history.getByText('Transaction History (6)')).toBeVisible();
    await expect(history.getByLabel('Net Change: +4 cartons and 3 pieces (51 pieces)')).toBeVisible();
    await expect(history.getByRole('row', { name: 'Transfer In' })).toContainText(
      `${transfer.toFacilityName}From: ${transfer.fromFacilityName}`,
    );

    const [, ...lines] = await downloadedLines(page, button(history, 'Export'));
    const openings = lines.map((line) => line.split(',').at(-5));
    const closings = lines.map((line) => line.split(',').at(-2));
    expect(closings).toEqual(['4 cartons and 3 pieces', ...openings.slice(0, -1)]);
    expect(openings.at(-1)).toBe('0 pieces');
    await press(history, 'Print');
    await expect.poll(() => prints[0]).toContain('Total Transactions: 6');
    expect(prints[0]).toContain('4 cartons and 3 pieces');

    expect((await service.books(email)).stock['Quince Soda']).toEqual({
      [transfer.fromFacilityName]: 21,
      [transfer.toFacilityName]: 30,
    });
    expect(await service.books(elsewhere)).toEqual(booksElsewhere);
    await page.goto('/products');
    await onScreen(page.getByText('Quince Soda', { exact: true })).click();
    await expect(dialog(page, 'Product Details')).toContainText('4 cartons and 3 pieces');
  });
}

test('the report answers what was chosen last, and a failed page is asked for again', async ({ page }) => {
  const { email } = await openShop(page, 44);
  await service.addProduct({ email, name: 'Quinoa', stock: [2] });
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto('/inventory');
  await expect(page.getByLabel(/^Low Stock: .*, From 20 of 45$/)).toBeVisible();
  const lowStock = page.getByRole('checkbox', { name: 'Low Stock' });
  const place = await lowStock.boundingBox();

  await service.addFault({ email, path: '/inventory$', kind: 'delay', ms: 1500 });
  const late = page.waitForResponse(/limit=50.*lowStock=false/);
  await page.getByRole('radio', { name: '50' }).click();
  // The visible rows would be printed under filters that they don't match.
  await expect(onScreen(page.getByRole('button', { name: 'Print', exact: true }))).toBeDisabled();
  await lowStock.click();
  await page.getByLabel('Search').fill('quin');
  await late;
  await expect(page.getByLabel('Total Products: 1', { exact: true })).toBeVisible();
  expect(await lowStock.boundingBox()).toEqual(place);
  await page.getByRole('button', { name: 'Period:' }).click();
  await press(page, 'Apply');
  await expect(page.getByRole('row', { name: 'Quinoa' })).toContainText('Low');

  await page.getByRole('radio', { name: '20' }).click();
  await lowStock.click();
  await press(page, 'Clear search');
  await expect(page.getByLabel(/^Low Stock: .*, From 20 of 45$/)).toBeVisible();
  await service.addFault({
    email,
    path: '/inventory$',
    kind: 'refuse',
    status: 409,
    body: { message: 'Not now' },
  });
  await page.setViewportSize({ width: 1280, height: 3600 });
  await expect(page.getByText('Not now')).toBeVisible();
  await press(page, 'Load More (20 of 45)');
  await expect(page.getByText("You've viewed all 45 items")).toBeVisible();
  const [, ...lines] = await downloadedLines(page, button(page, 'Export'));
  expect(new Set(lines.map((line) => line.replace(/^\d+,/, ''))).size).toBe(45);
});

test("the history's pager replaces the entries, and scrolling adds to them", async ({ page }) => {
  const { email } = await openShop(page, 1);
  const { id: productId } = await service.addProduct({ email, name: 'Quinoa', stock: [50] });
  await Promise.all(
    Array.from({ length: 22 }, () => service.recordSale({ email, lines: [{ productId, quantity: 1 }] })),
  );
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto('/inventory');
  await page.getByRole('row', { name: 'Quinoa' }).click();
  // The figures are for the whole period, whatever is loaded.
  await expect(page.getByLabel('Net Change: +28 pieces')).toBeVisible();
  const sales = dialog(page, 'Quinoa').getByText('Sale', { exact: true });
  const first = dialog(page, 'Quinoa').getByText('0 pieces', { exact: true });
  await expect(first).toBeHidden();

  await page.getByRole('radio', { name: 'Page 3' }).click();
  await expect(first).toBeAttached();
  await expect(sales).toHaveCount(2);
  await expect(page.getByText('Page 3 of 3', { exact: true })).toBeVisible();
  await page.getByRole('radio', { name: 'Page 1' }).click();
  await expect(first).toBeHidden();
  await expect(async () => {
    await page.mouse.wheel(0, 800);
    await expect(first).toBeAttached({ timeout: 500 });
  }).toPass();
  const history = dialog(page, 'Quinoa');
  const lines = await downloadedLines(page, button(history, 'Export'));
  expect(lines.filter((line) => line.includes(',sale,'))).toHaveLength(22);

  // Now the list goes on by itself up to its end.
  await page.setViewportSize({ width: 1280, height: 2400 });
  await press(history, 'Last page');
  await expect(sales).toHaveCount(2);
  await press(history, 'Previous page');
  await expect(sales).toHaveCount(12);
  await press(history, 'Refresh');
  await expect(history.getByText('Page 2 of 3', { exact: true })).toBeVisible();
  await press(history, 'Previous page');
  await expect(sales).toHaveCount(22);
  await expect(history.getByText('Page 1 of 3', { exact: true })).toBeVisible();
});

test('the history of a product shows what a colleague has sold since the report was loaded', async ({
  page,
}) => {
  const { email } = await openShop(page, 1);
  const { id: productId } = await service.addProduct({ email, name: 'Quinoa', stock: [40] });
  const sell = (quantity: number) => service.recordSale({ email, lines: [{ productId, quantity }] });
  await page.goto('/inventory');
  const row = page.getByRole('row', { name: 'Quinoa' });
  await expect(row).toContainText('40 pieces');
  for (let sales = 0; sales < 11; sales++) await sell(3);
  await service.recordDamage({ email, lines: [{ productId, quantity: 4 }] });

  await row.click();
  const history = dialog(page, 'Quinoa');
  await expect(history.getByText('Low Stock - Only 3 pieces remaining. Reorder soon.')).toBeVisible();
  await expect(history.getByLabel('Period Retail Profit: $33.00')).toBeVisible();
  await sell(2);
  await press(history, 'Refresh');
  await expect(history.getByLabel('Current Stock: 1 piece')).toBeVisible();
  await expect(history.getByLabel('Period Retail Profit: $35.00')).toBeVisible();
  await press(history, 'Close');
  await expect(row).toContainText('1 piece');
});

test('a product sold down to its threshold is low, and leads to its place in the catalogue', async ({
  page,
}) => {
  const { email } = await openShop(page, 40);
  const { id: productId } = await service.addProduct({ email, name: 'Zucchini', stock: [9] });
  await service.recordSale({ email, lines: [{ productId, quantity: 4 }] });
  await page.setViewportSize({ width: 390, height: 844 });
  // Not only once: the page before may still be loading products.
  const stopRefusing = await service.addFault({
    email,
    path: '/products$',
    kind: 'refuse',
    share: 1,
    status: 409,
    body: { message: 'Not now' },
  });
  await page.goto(`/inventory/low-stock?searchQuery=zucc&productId=${productId}&highlight=true`);
  await expect(page.getByText('Not now')).toBeVisible();
  await expect(page.getByText('No Low Stock Products')).toBeHidden();

  await stopRefusing();
  await press(page, 'Try Again');
  await expect(page.getByText('Low stock product found!')).toBeVisible();
  await expect(page.getByLabel('Search', { exact: true })).toHaveValue('zucc');
  await expect(page.getByText('100% of threshold')).toBeVisible();
  await press(page, 'View Details Zucchini');
  await press(page, 'View Product Page');
  await expect(page.getByText('Product found!', { exact: true })).toBeVisible();
  await expect(onScreen(page.getByText('Zucchini', { exact: true }))).toBeInViewport();
});
