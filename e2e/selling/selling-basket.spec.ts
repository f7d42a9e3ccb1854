import { expect, type Locator } from '@playwright/test';
import { barcodePicture, blurredPicture, showBarcode } from '../support/camera';
import { service, settled, signIn, test } from '../support/flows';
import { stockTheTill, tillOf } from './till';

test('a full basket among 5,000 products, with slow answers', async ({ page }) => {
  test.slow();
  const business = await service.createBusiness({ products: 5000, daysOfTrade: 10 });
  const { user, email, shop, store } = await stockTheTill(business);
  const spices = ['Anise', 'Basil', 'Cumin', 'Dill', 'Fennel', 'Ginger', 'Mace', 'Sage'].map(
    (name) => `Till ${name}`,
  );
  for (const name of spices) await service.addProduct({ email, name, stock: [5], sellingPrice: 1 });
  await service.addFault({ email, kind: 'delay', ms: 200, method: 'GET', path: '/products', share: 1 });
  await showBarcode(page, 'TEA-12', 'Code128');
  const till = tillOf(page);
  await signIn(page, user);
  await till.open('New Sale', shop);
  await till.button('Continue').click();

  await till.button('Scan Barcode').click();
  await expect(till.banner).toContainText(`✅ Added 1 piece of Till Tea from ${shop}`);
  await service.addFault({ email, kind: 'delay', ms: 1000, method: 'GET', path: '/products' });
  await till.find('Till Sage');
  await till.add('Till Rice', { 'Qty:': '1.5' });
  for (const name of spices) await till.add(name);
  await expect(till.form).toContainText('Selected (10)');

  const tea = till.line('Till Tea');
  // A single piece isn't entered as a fraction of a box.
  await till.button('Increase Extra pieces, Till Tea').click();
  await expect(tea).toContainText(/\$4\.00.*2 pieces/);
  await till.button('Entry of Till Tea: Units').click();
  await till.field('Quantity, Till Tea').clear();
  await till.field('Quantity, Till Tea').pressSequentially('1.25');
  await expect(tea).toContainText(/\$30\.00.*1 box and 3 pieces/);
  await till.button('Entry of Till Tea: box').click();
  await till.field('boxes, Till Tea').fill('9');
  await expect(tea).toContainText('Insufficient stock! Only 5 boxes available');
  await till.field('boxes, Till Tea').fill('2');
  // A second press would revert the price.
  await till.button('Price of Till Tea: Retail').dblclick();
  await expect(tea).toContainText(/\$40\.50.*2 boxes and 3 pieces/);
  await tea.getByRole('radio', { name: store }).click();
  await expect(till.banner).toContainText(
    `⚠️ Only 1 box and 8 pieces available in ${store}. Quantity adjusted.`,
  );
  await expect(till.form).toContainText('Subtotal:$50.00');

  const fill = async (entries: Record<string, string>) => {
    for (const [label, text] of Object.entries(entries))
      await page.getByLabel(label, { exact: true }).fill(text);
  };
  await till.find('Till Thyme');
  await till.button('Create "Till Thyme"').click();
  await fill({ 'Product Name *': 'Till Thyme', 'Cost Price *': '1', 'Selling Price *': '2', [shop]: '4' });
  await page.getByRole('button', { name: 'Create Product' }).click();
  await till.button('Add 1 unit', till.row('Till Thyme')).click();

  await till.goTo('Facility');
  await till.goTo('Customer');
  await till.field('Search customers').fill('Quist');
  await till.button('Create "Quist"').click();
  await fill({
    'First Name *': 'Nora',
    'Last Name *': 'Quist',
    'Phone Number *': '+1 555 0199 22',
    'Address *': '1 Oak Lane',
  });
  await page.getByRole('button', { name: 'Create Customer' }).click();
  await till.button('Nora Quist').click();
  await till.goTo('Payment');
  await till.button('Complete Sale').click();
  await expect(page).toHaveURL(/\/home$/);
  const sale = (await service.records(email)).sales.at(-1);
  expect(sale).toMatchObject({ customerLName: 'Quist', totalAmount: 55.9 });
  expect(sale?.salesList).toHaveLength(11);
});

test('the code in a picture counts as a scan', async ({ page, business }) => {
  const { user, shop } = await stockTheTill(business);
  // The camera only sees an unsupported type of barcode.
  await showBarcode(page, 'nothing', 'DataMatrix');
  const till = tillOf(page);
  const pick = async (buffer: Buffer) => {
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Gallery' }).click();
    await (await chooser).setFiles({ name: 'picture.png', mimeType: 'image/png', buffer });
  };
  await signIn(page, user);
  await till.open('New Sale', shop);
  await till.button('Continue').click();

  await till.button('Open camera').click();
  await pick(await barcodePicture('nothing', 'DataMatrix'));
  await expect(page.getByText('No barcode found in the image')).toBeVisible();
  await pick(await barcodePicture('TEA-1', 'Code128'));
  await expect(till.banner).toContainText('No product found with barcode: TEA-1');
  await till.button('Open camera').click();
  await pick(blurredPicture);
  await expect(page.getByText('No barcode found in the image')).toBeVisible();
  await pick(await barcodePicture('TEA-12', 'Code128'));
  await expect(till.line('Till Tea')).toBeVisible();
});

test('the matches of a wide search are drawn as the user scrolls to them', async ({ page, business }) => {
  const { user, email, shop } = await stockTheTill(business);
  for (let number = 10; number < 40; number += 1)
    await service.addProduct({ email, name: `Zest ${number}`, stock: [5] });
  const till = tillOf(page);
  const rows = till.form.getByRole('group', { name: /^Zest/ });
  await signIn(page, user);
  await till.open('New Sale', shop);
  await till.button('Continue').click();
  await till.find('Zest');
  await expect(rows.first()).toBeVisible();
  expect(await rows.count()).toBeLessThan(15);
  await expect(async () => {
    await rows.last().scrollIntoViewIfNeeded();
    expect(await rows.count()).toBe(30);
  }).toPass({ intervals: [200] });
});

test('another facility leaves behind what it also has, but not what it lacks', async ({ page, business }) => {
  const { user, shop, store } = await stockTheTill(business);
  const till = tillOf(page);
  const note = till.form.getByText('Still at another facility: 1 product');
  await signIn(page, user);
  await till.open('New Sale', store);
  await till.goTo('Products');
  await till.add('Till Rice');
  await expect(till.line('Till Rice')).toContainText(shop);
  await till.add('Till Tea', { boxes: '1' });
  await till.goTo('Facility');
  await expect(till.form.getByText('Select Default Facility')).toBeVisible();
  await expect(note).toBeHidden();
  await till.field('Search facilities').fill(shop);
  await till.button(shop).click();
  await expect(note).toBeVisible();
});

test('on a small phone, long words and sums of billions leave all figures whole', async ({ page }) => {
  const business = await service.createBusiness({ currency: 'NGN' });
  const { user, email, shop } = await stockTheTill(business);
  const part = 'XK4400ABCDEFGHJKLMNPQRSTUVWXYZ';
  await service.addProduct({ email, name: part, stock: [5], sellingPrice: 4_500_000_000 });
  const packed = { packagingUnit: 'carton', unitsPerPackaging: 12, sellingPrice: 2000, wholesalePrice: 1800 };
  await service.addProduct({ email, name: 'Till Oil', stock: [24], ...packed });
  const sidesOf = (found: Locator) => found.evaluate((box) => box.getBoundingClientRect().toJSON());
  const till = tillOf(page);
  await page.setViewportSize({ width: 360, height: 740 });
  await signIn(page, user);
  await till.open('New Sale', shop);
  await till.button('Continue').click();
  await till.add(part);
  const line = till.line(part);
  const sum = await sidesOf(line.getByText('4,500,000,000.00').first());
  expect(sum.right).toBeLessThanOrEqual((await sidesOf(till.button(`Remove ${part}`, line))).left);

  await till.add('Till Oil', { cartons: '1' });
  await page.setViewportSize({ width: 320, height: 740 });
  const price = till.line('Till Oil').getByText('NGN 2,000.00', { exact: true });
  expect(await price.evaluate((text) => text.getClientRects().length)).toBe(1);

  await till.button('Continue').click();
  await till.choose('Split');
  await till.button('Add split payment').click();
  const amount = till.field('Amount of payment 1');
  await amount.fill('4500000000');
  await amount.blur();
  await expect(amount).toHaveValue('4,500,000,000.00');
  expect(await amount.evaluate((input) => input.scrollWidth - input.clientWidth)).toBe(0);
});

test('screen readers hear the search that opens by key, and messages; what is typed at once is searched', async ({
  page,
  business,
}) => {
  const { user, shop } = await stockTheTill(business);
  const till = tillOf(page);
  await page.setViewportSize({ width: 1280, height: 900 });
  await signIn(page, user);
  await till.open('New Sale', shop);
  // Browsers only announce what appears in a place that was there before.
  await expect(till.banner).toBeAttached();
  await settled(page);
  const walkIn = till.button(/^Walk-in Customer/);
  await walkIn.focus();
  // The step's heading gets the focus first. Until the pressed button has gone, readers would miss the search.
  const pause = page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        let headingAt = 0;
        document.addEventListener('focusin', ({ timeStamp }) => {
          if (headingAt) resolve(timeStamp - headingAt);
          else headingAt = timeStamp;
        });
      }),
  );
  await walkIn.press('Enter');
  expect(await pause).toBeGreaterThan(50);

  await till.goTo('Customer');
  await walkIn.press('Enter');
  await page.keyboard.type('5901234123457');
  await page.keyboard.press('Enter');
  await expect(till.banner).toContainText('No product found with barcode: 5901234123457');
});
