/*
 * Checks in a browser that a notification, tapped in the tray, in the feed or as a system notice,
 * leads to the record it speaks of. Every test starts with a new business from silentShop, so the
 * rows and notices it finds come from what it does itself through the service. Tests that need
 * live events call listen first, as an event before the channel is open might not arrive as one;
 * the others record first and sign in afterwards. Several tests hold back or spoil an answer of
 * the service, to fix an order of events that would otherwise depend on timing.
 */
import { expect, type Route, test } from '@playwright/test';
import { type TestUser, userOf } from '../../local-service/testing/testing';
import { acknowledge, button, dialog, dialogs, onScreen, service, signIn } from '../support/flows';
import { catchNotices, held, listen, openFeed, openTray, row, silentShop, tray } from './bell';

/**
 * Takes the kind first and the user later, so that deposit('cash') fits into the table as a
 * function of the user alone.
 */
const deposit =
  (kind: 'cash' | 'bank' | 'debt') =>
  ({ email }: TestUser) =>
    service.deposit({ email, kind, amount: 12 });

/**
 * Works in two steps, since only an existing return can get a new status. The first step is itself
 * the event 'Goods returned to a supplier', so that title can occur twice in one run.
 */
async function resupply(user: TestUser) {
  const { supplyReturn } = await service.returnGoods({ email: user.email });
  const ask = await service.as(user);
  const body = { status: 'resupplied', returnItem: { facilityId: supplyReturn.facilityId } };
  await ask('PUT', `/api/tenants/${user.tenantId}/returns/${supplyReturn.id}/status`, body);
}

/**
 * The return needs the id of a sale, so one is recorded first, and its own notification comes
 * along with that of the return.
 */
async function takeBack({ email }: TestUser) {
  await service.recordReturn({ email, salesId: (await service.recordSale({ email })).id });
}

/** The notification's title, the event, the sheet that it opens, and the end of its list's URL. */
const EVENTS: [string, (user: TestUser) => Promise<unknown>, string, string | null][] = [
  ['New sale', ({ email }) => service.recordSale({ email }), 'Sale Details', 'sales'],
  [
    'New card sale',
    ({ email }) => service.recordSale({ email, paymentType: 'pos deposit' }),
    'Sale Details',
    'sales',
  ],
  ['Sales return', takeBack, 'Return Details', null],
  [
    'Service rendered',
    ({ email }) => service.renderService({ email }),
    'Rendered Service Details',
    'services',
  ],
  ['Cash deposit', deposit('cash'), 'Transaction Details', 'accounts/summary'],
  ['Bank deposit', deposit('bank'), 'Transaction Details', 'accounts/summary'],
  ['New customer debt', deposit('debt'), 'Transaction Details', 'accounts/summary'],
  [
    'New expense',
    ({ email }) => service.recordExpenses(email, [{ type: 'Rent', amount: 5 }]),
    'Expense Details',
    'all-expenses',
  ],
  ['Supply ordered', ({ email }) => service.orderSupply({ email }), 'Supply Order Details', 'supplies'],
  [
    'Supply delivered',
    ({ email }) => service.orderSupply({ email, delivered: true }),
    'Supply Order Details',
    'supplies',
  ],
  ['Return re-supplied', resupply, 'Supply Order Details', 'supplies'],
  [
    'Goods returned to a supplier',
    ({ email }) => service.returnGoods({ email }),
    'Return Order Details',
    'orders/returns',
  ],
  [
    'Stock adjusted',
    ({ email }) => service.adjustStock({ email }),
    'Adjustment Details',
    'stock-adjustments',
  ],
  ['Damage recorded', ({ email }) => service.recordDamage({ email }), 'Damage Details', 'damages'],
  ['Promotion recorded', ({ email }) => service.recordPromo({ email }), 'Promo Details', 'promotions'],
];

// Makes two tests from one table. The feed is a screen that stays beneath the sheets and is opened
// once, while the tray has to be opened again for every tap.
for (const host of ['tray', 'feed'] as const) {
  test(`each kind of event leads from the ${host} to its record, and on to its list`, async ({ page }) => {
    // Fifteen events run one after another in a single test, so it gets three times the usual
    // timeout.
    test.slow();
    const admin = userOf(await silentShop(), 'admin');
    const { email } = admin;
    await listen(page, admin);
    if (host === 'feed') await openFeed(page);
    async function tap(title: string) {
      if (host === 'tray') await openTray(page);
      // Several rows can share a title, such as 'New sale' after takeBack, and a click on more
      // than one match would fail.
      await row(page, title).first().click();
    }

    for (const [title, happen, sheet, list] of EVENTS) {
      await test.step(title, async () => {
        await happen(admin);
        await tap(title);
        // Without a list there is no link to follow, so the sheet is just closed, which leaves the
        // page ready for the next event.
        await button(dialog(page, sheet), list ? /^View All/ : 'Close')
          .first()
          .click();
        if (!list) return;
        // The address must end with the list or go on with a query: for 'sales', both /sales and
        // /sales?x=1 match, but /sales/5 doesn't.
        await expect(page).toHaveURL(new RegExp(`/${list}(\\?|$)`));
        await page.goBack();
      });
    }

    // Of 6 pieces, the sale leaves 5, which is expected to bring the low stock notification. Both
    // it and 'New product' lack a sheet to check, so they stand outside the table.
    const { id: productId } = await service.addProduct({ email, name: 'Slow stock pot', stock: [6] });
    await service.recordSale({ email, lines: [{ productId, quantity: 1 }] });
    await tap('New product');
    // The service learns of the tap a little later, so its records are asked repeatedly.
    await expect.poll(async () => (await held(email)).read).toContain('New product');
    await tap('Low stock: Slow stock pot');
    await expect(page).toHaveURL(/\/low-stock/);
    await expect(onScreen(page.getByPlaceholder(/^Search/))).toHaveValue('Slow stock pot');
  });
}

test('a tapped notice opens its sale over the screen, where a double press confirms it once', async ({
  page,
}) => {
  const admin = userOf(await silentShop(), 'admin');
  const { email } = admin;
  // Has to come before listen, which loads the app: the replacement only takes effect on pages
  // loaded after it.
  const tapNotice = await catchNotices(page);
  await listen(page, admin);
  await page.getByRole('tab', { name: 'Settings' }).click();
  // Counted before the sale, so that the difference at the end covers both the sale and its
  // confirmation.
  const before = await service.records(email);
  await service.recordSale({ email, paymentType: 'cash deposit', pending: true });
  await tapNotice();

  await button(page, 'Confirm Pending Payment').click();
  // Both clicks come without a pause. If the second also got through, there would be two more
  // money entries instead of one.
  await button(page, 'Confirm Payment').dblclick();
  await acknowledge(page, 'Success', 'Payment confirmed successfully!');
  await expect(dialog(page, 'Sale Details')).toBeHidden();
  await expect(page).toHaveURL(/\/settings$/);
  expect((await service.records(email)).moneyEntries).toHaveLength(before.moneyEntries.length + 1);
  expect(await held(email)).toEqual({ read: ['New sale'], unread: [] });
});

test('what a tapped notice asks for waits until the open form has gone', async ({ page }) => {
  test.slow();
  const admin = userOf(await silentShop(), 'admin');
  const { email } = admin;
  const { id: productId } = await service.addProduct({ email, name: 'Slow stock pot', stock: [6] });
  const tapNotice = await catchNotices(page);
  await listen(page, admin);
  for (const form of [
    'New Sale',
    'Sales Return',
    'New Service',
    'Render A Service',
    'Stock Adjustment',
    'Add Product',
  ]) {
    await button(page, 'Create').click();
    await button(page, form).click();
    // The form must have replaced the home tab before the sale is recorded, or the notice might be
    // tapped with no form open.
    await expect(page).not.toHaveURL(/\/home$/);
    await service.recordSale({ email });
    await tapNotice();
    // The one dialog is still the form: the sale's sheet has to wait. This also lets the next line
    // find the form's Close button without knowing its title.
    await expect(dialogs(page)).toHaveCount(1);
    await button(dialogs(page), 'Close').click();
    await button(dialog(page, 'Sale Details'), 'Close').first().click();
    await expect(dialogs(page)).toHaveCount(0);
    await expect(page).toHaveURL(/\/home$/);
  }

  // The same with a notice that leads to a screen instead of a sheet. The sale brings a 'New sale'
  // notice too, which is left untapped.
  await button(page, 'Create').click();
  await button(page, 'New Sale').click();
  await service.recordSale({ email, lines: [{ productId, quantity: 1 }] });
  await tapNotice('Low stock: Slow stock pot');
  await button(dialog(page, 'New Sale'), 'Close').click();
  await expect(page).toHaveURL(/\/low-stock/);
  await expect(dialogs(page)).toHaveCount(0);
  await page.goBack();
  await expect(page).toHaveURL(/\/home$/);
  // This click only succeeds if nothing invisible is left lying over the home tab.
  await button(page, 'Create').click();
});

test('a payment in a tapped notice’s record is made before the next notice opens its own', async ({
  page,
}) => {
  const admin = userOf(await silentShop(), 'admin');
  const { email } = admin;
  const { id: customerId } = await service.addCustomer({ email, fName: 'Abby', lName: 'Owing' });
  const tapNotice = await catchNotices(page);
  await listen(page, admin);
  await service.recordSale({ email, customerId, paymentType: 'debt deposit' });
  await tapNotice();
  await button(page, 'Receive Payment').click();
  const payment = dialog(page, 'Receive Payment');
  await expect(payment).toContainText('Abby Owing');

  await service.deposit({ email, kind: 'cash', amount: 12 });
  await tapNotice('Cash deposit');
  // Once nothing is unread, the second tap has been handled. Without this wait, the payment could
  // be made before the app knew of the other record.
  await expect.poll(async () => (await held(email)).unread).toEqual([]);
  await button(payment, 'Receive').click();
  await acknowledge(page, 'Success', 'processed successfully for Abby Owing!');
  await expect(dialog(page, 'Transaction Details')).toBeVisible();
});

test('a record that comes after its tray was closed opens over nothing', async ({ page }) => {
  const admin = userOf(await silentShop(), 'admin');
  const { id } = await service.recordSale({ email: admin.email });
  await signIn(page, admin);
  await openTray(page);
  // Resolves with the intercepted request, which stays unanswered until it is continued. Only the
  // first one is held.
  const record = new Promise<Route>((hold) => page.route(`**/sales/${id}*`, hold, { times: 1 }));
  await row(tray(page), 'New sale').click();
  // The request must be under way before the tray is closed, otherwise there would be no late
  // answer.
  const request = await record;
  await button(tray(page), 'Close').click();
  // The wait starts before the request is continued, so that a quick answer isn't missed.
  const answer = page.waitForResponse((response) => response.url().includes(id));
  await request.continue();
  await answer;
  // Changing the tab gives a late sheet time to appear; a check for no dialogs right after the
  // answer could pass too early.
  await page.getByRole('tab', { name: 'Settings' }).click();
  await expect(page).toHaveURL(/\/settings$/);
  await expect(dialogs(page)).toHaveCount(0);
});

test('a record that comes after its tray was opened again leaves that one to the next record', async ({
  page,
}) => {
  const admin = userOf(await silentShop(), 'admin');
  const { id } = await service.recordSale({ email: admin.email });
  await service.deposit({ email: admin.email, kind: 'cash', amount: 12 });
  await signIn(page, admin);
  const requests: Route[] = [];
  await page.route(new RegExp(`/sales/${id}|/transactions/`), (route) => void requests.push(route));
  for (const [index, title] of ['New sale', 'Cash deposit'].entries()) {
    await openTray(page);
    await row(tray(page), title).click();
    // Waits for 1 held request after the first row and 2 after the second, so the order in the
    // array is that of the taps.
    await expect.poll(() => requests.length).toBe(index + 1);
    if (index === 0) await button(tray(page), 'Close').click();
  }
  // The sale's answer goes first, while the second tray is open and waiting for the deposit. It
  // must not take that tray's place.
  for (const request of requests) {
    const answer = page.waitForResponse(request.request().url());
    await request.continue();
    await answer;
  }
  await expect(dialog(page, 'Transaction Details')).toBeVisible();
});

test('what is done to a record shows on the screen beneath it', async ({ page }) => {
  const admin = userOf(await silentShop(), 'admin');
  await service.recordSale({ email: admin.email, pending: true });
  await signIn(page, admin);
  // Matches the whole text only, so 'Unpaid' doesn't count.
  const paid = page.getByText(/^paid$/i);
  // Shows that the sale has loaded. Before that, the next check would pass on an empty screen.
  await expect(page.getByText(/^1 × /)).toBeVisible();
  await expect(paid).toBeHidden();

  await openTray(page);
  await row(tray(page), 'New sale').click();
  await button(page, 'Confirm Pending Payment').click();
  await button(page, 'Confirm Payment').click();
  await acknowledge(page, 'Success', 'Payment confirmed successfully!');
  // With the sheets gone, the text found next belongs to the screen, which hasn't been reloaded.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(paid).toBeVisible();
});

test('a sale whose confirmation lost its answer is read anew, and offers it no second time', async ({
  page,
}) => {
  const admin = userOf(await silentShop(), 'admin');
  const { email } = admin;
  await service.recordSale({ email, paymentType: 'cash deposit', pending: true });
  await signIn(page, admin);
  await openTray(page);
  await row(tray(page), 'New sale').click();
  await button(page, 'Confirm Pending Payment').click();
  // Added just before the confirmation and limited to PUT requests ending in /status, so that
  // reading the sale again still works.
  await service.addFault({ email, method: 'PUT', path: '/status$', kind: 'lost after' });
  await button(page, 'Confirm Payment').click();
  await acknowledge(page, 'Error', 'This may have gone through');
  // Waits for the sale to be shown again, since the other button would also be missing while it
  // loads.
  await expect(button(page, 'Print with QR')).toBeVisible();
  await expect(button(page, 'Confirm Pending Payment')).toBeHidden();
});

test('a record that cannot be shown says why', async ({ page }) => {
  const admin = userOf(await silentShop(), 'admin');
  const { email } = admin;
  const sale = await service.recordSale({ email });
  // The link leads to no transaction, so this row fails without an added fault.
  await service.addNotification({ email, type: 'cash', title: 'Lost money', linkId: 'gone' });
  await signIn(page, admin);

  // Limited to addresses with the sale's id, so that the tray itself still loads. The message
  // given here is the one the user should see.
  await service.addFault({
    email,
    kind: 'refuse',
    status: 500,
    body: { message: 'Out of order' },
    path: sale.id,
  });
  await openTray(page);
  await row(tray(page), 'New sale').click();
  await expect(page.getByText('Out of order')).toBeVisible();
  await expect(tray(page)).toBeHidden();

  await openTray(page);
  await row(tray(page), 'Lost money').click();
  await expect(page.getByText("Couldn't load that transaction. Open Accounts to view it.")).toBeVisible();
});
