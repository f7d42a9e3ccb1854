import { devices, expect, type Page } from '@playwright/test';
import { type TestBusiness, userOf } from '../../local-service/testing/testing';
import { showBarcode } from '../support/camera';
import { dialog, fillIn, named, service, signIn, test } from '../support/flows';

const form = (page: Page) => dialog(page, 'New Product');

async function openForm(page: Page) {
  await page.getByRole('button', { name: 'Create', exact: true }).click();
  await page.getByRole('button', { name: 'Add Product' }).click();
}

const create = (page: Page) => form(page).getByRole('button', { name: 'Create Product' }).click();

/** The product in the service's data. */
async function productNamed(business: TestBusiness, name: string) {
  const ask = await service.as(userOf(business, 'storekeeper'));
  const query = `searchTerm=${encodeURIComponent(name)}`;
  return (await ask('GET', `/api/tenants/${business.tenantId}/products?${query}`)).body.data;
}

test('a packaged product with a scanned barcode and a simple one get their opening stock', async ({
  page,
  business,
}) => {
  const [shop, store] = business.facilities;
  await showBarcode(page, '036000291452', 'UPCA', 'https://example.com/soda');
  await signIn(page, userOf(business, 'storekeeper'));

  await openForm(page);
  await fillIn(form(page), {
    'Product Name *': 'Lime soda',
    'Cost Price *': '1,000',
    'Selling Price *': '1,250.50',
  });
  await form(page).getByRole('button', { name: 'Scan' }).click();
  await expect(page.getByText('Barcode scanned: 036000291452')).toBeVisible();
  await expect(form(page).getByLabel('Barcode (Optional)')).toHaveValue('036000291452');
  await form(page).getByRole('radio', { name: 'Packaged' }).click();
  await form(page)
    .getByRole('button', { name: /^Base Unit/ })
    .click();
  await named(page, 'radio', 'Bottle').click();
  await fillIn(form(page), {
    'bottles per carton *': '24',
    [shop?.name ?? '']: '12',
    [store?.name ?? '']: '48',
  });
  await expect(form(page).getByText('60 bottles')).toBeVisible();
  await create(page);
  await expect(page.getByText('Product created successfully!')).toBeVisible();
  await expect(page).toHaveURL(/\/home$/);
  expect(await productNamed(business, 'Lime soda')).toMatchObject([
    {
      barcode: '036000291452',
      costPrice: 1000,
      sellingPrice: 1250.5,
      unitType: 'packaged',
      unitsPerPackaging: 24,
      totalQuantity: 60,
      facilityBreakdown: { [shop?.id ?? '']: { quantity: 12 }, [store?.id ?? '']: { quantity: 48 } },
    },
  ]);

  await openForm(page);
  await fillIn(form(page), {
    'Product Name *': 'Clay pot',
    'Cost Price *': '2',
    'Selling Price *': '3',
    [shop?.name ?? '']: '1',
    [store?.name ?? '']: '2',
  });
  await create(page);
  await expect(form(page)).toBeHidden();
  expect(await productNamed(business, 'Clay pot')).toMatchObject([{ unitType: 'simple', totalQuantity: 3 }]);
});

test('whatever goes wrong, the form keeps its entries and says what to do', async ({
  page,
  context,
  business,
}) => {
  const { tenantId } = business;
  const [taken] = await productNamed(business, '');
  await signIn(page, userOf(business, 'storekeeper'));
  await openForm(page);
  await form(page).getByText('Quantity can only be added').scrollIntoViewIfNeeded();
  await create(page);
  await expect(form(page).getByText('Product name is required').first()).toBeInViewport();

  const entries = { 'Product Name *': 'Lime soda', 'Cost Price *': '2', 'Selling Price *': '3' };
  await fillIn(form(page), entries);
  /** Presses the button, and checks that the error and all values are shown. */
  const expectFailure = async (reason: string) => {
    await create(page);
    await expect(form(page).getByText(reason).last()).toBeVisible();
    for (const [label, text] of Object.entries(entries)) {
      await expect(form(page).getByLabel(label, { exact: true })).toHaveValue(text);
    }
  };

  await context.setOffline(true);
  await expectFailure("You're offline. Check your Wi-Fi or mobile data and try again.");
  await context.setOffline(false);
  const fault = { tenantId, path: '/products/create' };
  await service.addFault({
    ...fault,
    kind: 'refuse',
    status: 400,
    body: { message: 'The books are closed' },
  });
  await expectFailure('The books are closed');
  await fillIn(form(page), { 'Barcode (Optional)': taken.barcode });
  await expectFailure('Barcode already exists');
  await fillIn(form(page), { 'Barcode (Optional)': '' });
  await service.addFault({ ...fault, kind: 'lost after' });
  await expectFailure('This may have gone through. Check before you try again.');
  await create(page);
  await page.getByRole('button', { name: 'Send Again' }).click();
  await expect(form(page).getByText('"Lime soda" already exists.').first()).toBeInViewport();

  await fillIn(form(page), { 'Product Name *': 'Lemon soda' });
  await create(page);
  await page.getByRole('button', { name: 'Send Again' }).click();
  await expect(form(page)).toBeHidden();
  expect(await productNamed(business, 'Lime soda')).toHaveLength(1);
});

test('sales and changes made while a product is being edited stay as they are', async ({
  page,
  business,
}) => {
  const manager = userOf(business, 'manager');
  const [before] = await productNamed(business, '');
  await signIn(page, manager);
  await page.getByRole('tab', { name: 'Products' }).click();
  await page.getByRole('button', { name: 'Edit' }).first().click();
  const editing = dialog(page, 'Edit Product');
  await expect(editing.getByLabel('Product Name *')).toHaveValue(before.name);
  await service.recordSale({ email: manager.email, lines: [{ productId: before.id, quantity: 2 }] });
  const ask = await service.as(manager);
  const path = `/api/tenants/${business.tenantId}/products/${before.id}`;
  const changed = { ...before, costPrice: 0.5, barcode: undefined };
  expect(await ask('PUT', path, changed)).toMatchObject({ status: 200 });

  const saving = page.waitForRequest((request) => request.method() === 'PUT');
  await editing.getByLabel('Selling Price *').fill(String(before.sellingPrice + 1));
  await editing.getByRole('button', { name: 'Update Product' }).click();
  await expect(page.getByText('Product updated successfully!')).toBeVisible();
  const sent = (await saving).postData()?.match(/name="facilityQuantities"\s+(.*)/)?.[1] ?? '[]';
  const quantities: { quantity: number }[] = JSON.parse(sent);
  const left = before.totalQuantity - 2;
  expect(quantities.reduce((sum, { quantity }) => sum + quantity, 0)).toBe(left);
  const [after] = await productNamed(business, before.name);
  expect(after).toMatchObject({
    costPrice: 0.5,
    sellingPrice: before.sellingPrice + 1,
    totalQuantity: left,
  });
  expect(before).toHaveProperty('barcode');
  expect(after).not.toHaveProperty('barcode');
});

test('after a lost answer the list shows what the service holds, and nothing is sent unasked', async ({
  page,
  business,
}) => {
  const [before] = await productNamed(business, '');
  await signIn(page, userOf(business, 'manager'));
  await page.getByRole('tab', { name: 'Products' }).click();
  await page.getByRole('button', { name: 'Edit' }).first().click();
  const editing = dialog(page, 'Edit Product');
  const price = editing.getByLabel('Selling Price *');
  const save = () => editing.getByRole('button', { name: 'Update Product' }).click();
  let sent = 0;
  page.on('request', (request) => {
    if (request.method() === 'PUT') sent += 1;
  });

  await service.addFault({ tenantId: business.tenantId, method: 'PUT', kind: 'lost after' });
  await price.fill('98765');
  await save();
  await expect(page.getByText(/98,765\.00/).first()).toBeAttached();
  await save();
  await dialog(page, 'Send again?').getByRole('button', { name: 'Cancel' }).click();
  expect(sent).toBe(1);

  await price.fill(String(before.sellingPrice));
  await save();
  await page.getByRole('button', { name: 'Send Again' }).click();
  await expect(page.getByText('Product updated successfully!')).toBeVisible();
  expect(await productNamed(business, before.name)).toMatchObject([{ sellingPrice: before.sellingPrice }]);
});

test.describe("in an iPhone's browser", () => {
  test.use({ userAgent: devices['iPhone 13'].userAgent });

  test('Persian digits and the comma key enter a price', async ({ page, business }) => {
    await signIn(page, userOf(business, 'storekeeper'));
    await openForm(page);
    await fillIn(form(page), { 'Product Name *': 'Lime soda', 'Cost Price *': '۱٫۵' });
    const price = form(page).getByLabel('Selling Price *');
    await price.focus();
    for (const digit of '۱۲') await page.keyboard.insertText(digit);
    await price.press(',');
    await price.press('5');
    await create(page);
    await expect(form(page)).toBeHidden();
    expect(await productNamed(business, 'Lime soda')).toMatchObject([{ costPrice: 1.5, sellingPrice: 12.5 }]);
  });
});
