import { expect, type Locator, type Page, test } from '@playwright/test';
import { userOf } from '../../local-service/testing/testing';
import { button, choice, dialog, dialogs, service, signIn } from '../support/flows';
import {
  BY_BANK,
  enterCancellation,
  enterDelivery,
  enterOrder,
  enterResupply,
  orderButton,
  teaShop,
} from './supplyDesk';

type Shop = Awaited<ReturnType<typeof teaShop>>;

interface Change {
  path: string;
  /** Fills in the form, and returns the submit button. */
  enter(page: Page, shop: Shop): Promise<Locator>;
  /** An input that is visible as long as the form is open. */
  entry(page: Page): Locator;
  /** The books after the change was made exactly once. */
  booked: Record<string, unknown>;
  /** The form can tell from the record that the change has gone through, and doesn't offer it again. */
  seesOutcome?: boolean;
}

async function openRow(page: Page, shop: Shop, action: string, terms: Parameters<Shop['order']>[0]) {
  const supply = await shop.order(terms);
  await shop.open(page, 'supplies');
  await orderButton(page, action, supply).click();
}

const CHANGES: Record<string, Change> = {
  'an order': {
    path: '/create/supply$',
    async enter(page, shop) {
      await shop.open(page, 'supplies');
      await choice(await enterOrder(page, 'Supply', 2), 'Cash').click();
      return button(page, /^Create Supply/);
    },
    entry: (page) => page.getByText('2 cartons', { exact: true }),
    booked: { money: { Cash: 202 } },
  },
  'a delivery': {
    path: '/partial-delivery$',
    async enter(page, shop) {
      await openRow(page, shop, 'Update', {});
      return enterDelivery(page, { 'Store Room': 2 });
    },
    entry: (page) => button(page, 'Record Delivery (24 units)'),
    booked: { stock: { Tea: { 'Store Room': 24 } } },
  },
  'a payment': {
    path: '/payment-type$',
    async enter(page, shop) {
      await openRow(page, shop, 'Pay', { delivered: true });
      await choice(page, /^Bank Transfer/).click();
      await choice(page, /^City Bank/).click();
      return button(dialog(page, 'Update Payment Type'), /^Pay /);
    },
    // Also announced to screen readers.
    entry: (page) => page.getByText(/^Sufficient balance/).last(),
    booked: { money: { 'City Bank': 11_760 } },
    seesOutcome: true,
  },
  "a return's re-supply": {
    path: '/status$',
    async enter(page, shop) {
      const { supplyReturn } = await shop.sendBack(12);
      await shop.open(page, 'returns');
      await orderButton(page, 'Update', supplyReturn).click();
      return enterResupply(page);
    },
    entry: (page) => button(page, /: Store Room \(main store\)$/),
    booked: { stock: { Tea: { 'Store Room': 12 } } },
    seesOutcome: true,
  },
  'a cancellation': {
    path: '/cancel$',
    async enter(page, shop) {
      await openRow(page, shop, 'Cancel', BY_BANK);
      return enterCancellation(page, 'Refund');
    },
    entry: (page) => page.getByLabel('Cancellation Reason'),
    booked: { money: { 'City Bank': 12_000 } },
    seesOutcome: true,
  },
};

for (const [name, { path, enter, entry, booked, seesOutcome }] of Object.entries(CHANGES)) {
  test(`${name} that was refused stands as it was entered, and pressed twice it is sent once`, async ({
    page,
  }) => {
    const shop = await teaShop();
    const send = await enter(page, shop);
    const before = await shop.books();
    const { tenantId } = shop.business;
    await service.addFault({ tenantId, path, kind: 'refuse', status: 409, body: { message: 'Not now' } });
    await send.click();
    await expect(page.getByText('Not now').first()).toBeVisible();
    await expect(entry(page)).toBeVisible();
    expect(await shop.books()).toEqual(before);

    let sent = 0;
    page.on('request', (request) => {
      if (request.method() !== 'OPTIONS' && new RegExp(path).test(request.url())) sent += 1;
    });
    await service.addFault({ tenantId, path, kind: 'delay', ms: 300 });
    await send.dblclick();
    await expect(dialogs(page)).toHaveCount(0);
    expect(sent).toBe(1);
    expect(await shop.books()).toMatchObject(booked);
  });

  test(`${name} whose answer is lost isn't sent again unasked`, async ({ page }) => {
    const shop = await teaShop();
    const send = await enter(page, shop);
    await loseReloads(shop);
    await service.addFault({ tenantId: shop.business.tenantId, path, kind: 'lost after' });
    await send.click();
    await expect(page.getByText('This may have gone through').first()).toBeVisible();
    await expect(entry(page)).toBeVisible();
    if (seesOutcome) await expect(send).toBeDisabled();
    else {
      await send.click();
      await button(dialog(page, 'Send again?'), 'Cancel').click();
    }
    expect(await shop.books()).toMatchObject(booked);
  });
}

/** The till holds enough for one payment, the bank for many. */
async function payByBank(page: Page, title: string) {
  const sheet = dialog(page, title);
  await choice(sheet, /^Bank/).click();
  await choice(sheet, /^City Bank/).click();
  await button(sheet, /^Pay /).click();
}

/** The list can't be loaded any more, but one supply still can. */
const loseReloads = ({ email }: Shop) =>
  service.addFault({ email, method: 'GET', path: '/get-supplies$', kind: 'refuse', status: 503, share: 1 });

test('a paid supply is not paid twice, whoever has paid it, also when the list failed to load anew', async ({
  page,
}) => {
  const shop = await teaShop();
  const { tenantId } = shop.business;
  const own = await shop.order({ delivered: true });
  const supply = await shop.order({ delivered: true });
  await shop.open(page, 'supplies');
  await orderButton(page, 'Pay', own).click();
  await loseReloads(shop);
  await payByBank(page, 'Update Payment Type');
  await expect(dialogs(page)).toHaveCount(0);
  await expect(orderButton(page, 'View', own)).toBeVisible();
  await expect(orderButton(page, 'Pay', own)).toHaveCount(0);

  const colleague = await service.as(userOf(shop.business, 'admin'));
  const payment = { paymentType: 'cash withdrawal', accountNumber: 'cash' };
  await colleague('PUT', `/api/tenants/${tenantId}/supplies/${supply.id}/payment-type`, payment);
  const paid = await shop.books();

  // The details load it themselves.
  const details = dialog(page, 'Supply Order Details');
  await orderButton(page, 'View', supply).click();
  await expect(details).toBeVisible();
  await expect(button(details, /^Pay/)).toHaveCount(0);
  await button(details, 'Close').click();

  await orderButton(page, 'Pay', supply).click();
  await payByBank(page, 'Update Payment Type');
  await expect(page.getByText('This was changed meanwhile').first()).toBeVisible();
  expect(await shop.books()).toEqual(paid);
});

test('a supplier debt that has just been paid is gone, also when the debts fail to load anew', async ({
  page,
}) => {
  const shop = await teaShop();
  await shop.order({ delivered: true });
  await shop.order({ delivered: true }, 12);
  await signIn(page, userOf(shop.business, 'manager'));
  await page.goto('/finance/liabilities');
  await button(page, /^Pay Clearwater.*240/).click();
  await loseReloads(shop);
  await payByBank(page, 'Pay Supplier Debt');
  await expect(page.getByText(/^Supplier debts could not be loaded/)).toBeVisible();
  await expect(button(page, /^Pay Clearwater/)).toHaveCount(1);
  await expect(page.getByLabel('Total Owed: $24.00')).toBeVisible();
});
