import { expect, type Page } from '@playwright/test';
import { type TestUser, userOf } from '../../local-service/testing/testing';
import {
  button,
  catchPrints,
  changeManners,
  dialog,
  downloadedLines,
  service,
  signIn,
  test,
} from '../support/flows';
import { addLine, pickFacilityOf, scrollThrough, stockOf } from './stockRecords';

const LIST = '/inventory/stock-adjustments';
const [TEA, MALT] = ['Zeta Tea', 'Zeta Malt'];

const formOf = (page: Page) => dialog(page, /Stock Adjustment$/);

async function stockUp({ email }: TestUser) {
  await service.addCartons({ email, name: TEA, stock: 30 });
  return service.addCartons({ email, name: MALT, stock: 30 });
}

async function openFromList(page: Page) {
  await page.goto(LIST);
  await button(page, 'Create Adjustment').first().click();
}

/** Adds two cartons of tea, and removes three pieces of malt. */
async function fillIn(page: Page, { email }: TestUser) {
  const form = formOf(page);
  await pickFacilityOf(form, email, TEA);
  await addLine(form, TEA);
  await form.getByLabel(`Quantity, ${TEA}`).fill('2');
  await addLine(form, MALT);
  await form.getByRole('radiogroup', { name: MALT }).getByRole('radio', { name: 'Remove Stock' }).click();
  await button(form, `Unit of ${MALT}: carton`).click();
  await form.getByLabel(`Quantity, ${MALT}`).fill('3');
  return form;
}

for (const [way, where] of [
  ['quick-create button', 'main'],
  ['list', 'main'],
  ['list', 'branch'],
] as const) {
  test(`one adjustment adds cartons and removes pieces, from the ${way} (${where})`, async ({
    page,
    business,
  }) => {
    const user = userOf(business, 'storekeeper', where);
    const other = userOf(business, 'manager', where === 'main' ? 'branch' : 'main');
    await stockUp(user);
    if (where === 'branch') await changeManners(business);
    const [before, elsewhere] = [await service.records(user.email), await service.books(other.email)];
    const prints = await catchPrints(page);
    await signIn(page, user);
    if (way === 'list') await openFromList(page);
    else {
      await button(page, 'Create').click();
      await page.getByLabel('Stock Adjustment', { exact: true }).click();
    }
    const form = await fillIn(page, user);
    await button(form, 'Create Adjustment').dblclick();
    await expect(page.getByText('Stock adjustment created successfully')).toBeVisible();
    await expect(form).toBeHidden();

    const after = await service.records(user.email);
    const known = new Set(before.stockEntries.map(({ id }) => id));
    expect(after.stockEntries.filter(({ id }) => !known.has(id))).toMatchObject([
      { type: 'stock_adjustment', quantity: 24 },
      { type: 'stock_adjustment', quantity: -3 },
    ]);
    expect([await stockOf(user.email, TEA), await stockOf(user.email, MALT)]).toEqual([54, 27]);
    expect(after.balances).toEqual(before.balances);
    expect(await service.books(other.email)).toEqual(elsewhere);

    if (way !== 'list') {
      await expect(page).toHaveURL(/\/home$/);
      await page.goto(LIST);
    }
    await page.getByText('+USD42.00').click();
    const details = dialog(page, 'Adjustment Details');
    await expect(details.getByLabel('Net Change: +21, +USD42.00')).toBeVisible();
    await button(details, 'Print').click();
    await expect.poll(() => prints[0]).toMatch(/Net Change:.*\+21.*\+USD42\.00/s);
    await button(details, 'Export').click();
    const [, row] = await downloadedLines(page, button(page, 'Export as CSV'));
    expect(row).toMatch(/,2,24,3,21,USD48\.00,USD6\.00,USD42\.00$/);

    await page.setViewportSize({ width: 1280, height: 1200 });
    for (const [product, moved, closing] of [
      [TEA, 'adjusted up by 2 cartons', '4 cartons and 6 pieces'],
      [MALT, 'adjusted down by 3 pieces', '2 cartons and 3 pieces'],
    ] as const) {
      await page.goto('/inventory');
      await page.getByLabel('Search', { exact: true }).fill(product);
      await page.getByRole('row', { name: product, exact: true }).click();
      const entry = dialog(page, product)
        .getByRole('row', { name: 'Stock Adjustment', exact: true })
        .filter({ hasText: moved });
      await expect(entry.filter({ hasText: closing })).toHaveCount(1);
    }
  });
}

test('a refusal and a lost answer leave the form with its lines', async ({ page, business }) => {
  const user = userOf(business, 'storekeeper');
  const { email } = user;
  const malt = await stockUp(user);
  await signIn(page, user);
  await openFromList(page);
  const form = await fillIn(page, user);
  const create = button(form, 'Create Adjustment');

  const sell = (quantity: number) =>
    service.recordSale({
      email: userOf(business, 'admin').email,
      lines: [{ productId: malt.id, quantity }],
    });
  await sell(1);
  await create.click();
  const question = dialog(page, 'Stock has changed');
  await expect(question).toContainText(`${MALT}: 30 when you entered it, 29 now.`);
  await sell(27);
  await button(question, 'Save Anyway').click();
  await expect(form.getByText(/stock.*Zeta Malt|Zeta Malt.*stock/i).first()).toBeVisible();
  expect([await stockOf(email, TEA), await stockOf(email, MALT)]).toEqual([30, 2]);
  await expect(form.getByLabel(`Quantity, ${TEA}`)).toHaveValue('2');

  await expect(form).toContainText(/Current Stock:\s*2 pieces/);
  await form.getByLabel(`Quantity, ${MALT}`).fill('1');
  await service.addFault({ email, kind: 'lost before', path: '/stockAdjustments', share: 1 });
  await service.addFault({ email, kind: 'lost after', method: 'POST', path: '/stockAdjustment/' });
  await create.click();
  await expect(form.getByText('This may have gone through').first()).toBeVisible();
  await create.click();
  await button(dialog(page, 'Send again?'), 'Cancel').click();
  await expect(form.getByText('Selected Products (2)')).toBeVisible();
  expect([await stockOf(email, TEA), await stockOf(email, MALT)]).toEqual([54, 1]);
});

test('each of 260 adjustments is reached and exported once, or there is no file', async ({ page }) => {
  test.slow();
  const user = userOf(await service.createBusiness({ products: 1 }), 'storekeeper');
  const { email } = user;
  const made = await Promise.all(Array.from({ length: 260 }, () => service.adjustStock({ email })));
  await page.setViewportSize({ width: 1100, height: 900 });
  await signIn(page, user);
  await page.goto(LIST);
  await expect(page.getByText('Showing 20 of 260 adjustments')).toBeVisible();

  let files = 0;
  page.on('download', () => (files += 1));
  const secondPage = /stockAdjustments\?page=2&limit=100/;
  await page.route(secondPage, (route) => route.abort());
  await button(page, 'Export').click();
  await button(page, 'Export All (Date Range)').click();
  await expect(page.getByText('Failed to export all adjustments')).toBeVisible();
  await page.unroute(secondPage);
  const [, ...rows] = await downloadedLines(page, button(page, 'Export All (Date Range)'));
  expect(rows.map((row) => row.split(',')[1]).sort()).toEqual(made.map(({ id }) => id).sort());
  expect(files).toBe(1);

  await expect(page.getByText('Showing 20 of 260 adjustments')).toBeVisible();
  expect(await scrollThrough(page, 260)).toEqual(new Set(made.map(({ id }) => `#${id.slice(-8)}`)));
});

test('in a wide window, a new card moves the others without the next row covering them', async ({
  page,
  business,
}) => {
  const user = userOf(business, 'storekeeper');
  const { email } = user;
  for (const description of ['Short', 'Long enough for a second line. '.repeat(5)])
    await service.adjustStock({ email, description });
  await page.setViewportSize({ width: 1280, height: 800 });
  await signIn(page, user);
  await page.goto(LIST);
  await expect(page.getByText('Short', { exact: true })).toBeVisible();

  await service.adjustStock({ email, description: 'New' });
  await button(page, 'Refresh').click();
  await expect(page.getByText('New', { exact: true })).toBeVisible();
  // The buttons at the end of each card show where it ends: those of a row are equally high.
  const [first = 0, second = Number.POSITIVE_INFINITY] = await button(page, /^Print ./).evaluateAll(
    (buttons) => buttons.map((one) => one.getBoundingClientRect().bottom).sort((one, other) => one - other),
  );
  expect(second - first).toBeLessThan(2);
});
