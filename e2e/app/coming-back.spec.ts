import { expect, type Page } from '@playwright/test';
import { userOf } from '../../local-service/testing/testing';
import { SERVICE_URL } from '../../playwright.config';
import { onScreen, service, signIn, test } from '../support/flows';
import { addressOf, SIGNED_IN_ROUTES, spinners } from '../support/screens';
import { follow, goBack, type Way } from '../support/ways';

test.use({ hasTouch: true });

/** A screen without requests. */
const COVER: Way = ['Reports', 'Web Report Guide'];

/** The requests at each start of the app. Notifications are updated through the channel. */
const OF_THE_SESSION = /\/(verify-token|token-info|health)|\/(tenants|tenantUsers)\/[^/]+$|\/api\/tenant\//;

/** The suppliers' debt takes many requests, and is cached for two minutes unless something changes. */
const KEPT = /get-supplies\?.*limit=100.*paymentType=credit/;

/** A history loads its rows in two steps, and then all of them at once. */
const withoutSize = (url: string) => url.replace(/(\/history\?.*)&limit=\d+/, '$1');

/** Returns a function that waits for the screen to load, and returns the requests since its last call. */
function listenTo(page: Page) {
  const asked = new Set<string>();
  page.on('request', (request) => {
    if (request.method() === 'GET' && request.url().startsWith(`${SERVICE_URL}/api`))
      asked.add(withoutSize(request.url()));
  });
  return {
    asked,
    async take() {
      await expect(page.getByRole('button').first()).toBeAttached();
      await expect(spinners(page)).toHaveCount(0);
      const taken = [...asked];
      asked.clear();
      return taken;
    },
  };
}

// The app's tabs are covered by the day of trade, which returns to them after each change.
const SCREENS = SIGNED_IN_ROUTES.filter((name) => name.startsWith('(screens)/')).map(addressOf);
const GROUPS = {
  finance: /^\/finance/,
  stock: /^\/(inventory|orders)/,
  other: /^\/(?!finance|inventory|orders)/,
};

for (const [group, pattern] of Object.entries(GROUPS)) {
  test(`each ${group} screen, on each tab, asks again for all it shows`, async ({ page, business }) => {
    test.setTimeout(480_000);
    const admin = userOf(business, 'admin');
    const customer = await service.addCustomer({ email: admin.email });
    await signIn(page, admin);
    const { asked, take } = listenTo(page);
    let compared = 0;

    async function comeBack(name: string) {
      const own = (await take()).filter((url) => !OF_THE_SESSION.test(url) && !KEPT.test(url));
      if (own.length === 0) return;
      await follow(page, COVER);
      asked.clear();
      await goBack(page);
      await expect
        .configure({ soft: true })
        .poll(() => own.filter((url) => !asked.has(url)), name)
        .toEqual([]);
      await take();
      compared += 1;
    }

    for (const address of SCREENS.filter((one) => pattern.test(one))) {
      // The previous screen may still be loading.
      await page.goto('about:blank');
      asked.clear();
      await page.goto(address.endsWith('customer-details') ? `${address}?id=${customer.id}` : address);
      await comeBack(address);
      for (const tab of (await onScreen(page.getByRole('tab')).all()).slice(1)) {
        await tab.click();
        await comeBack(`${address}, ${await tab.getAttribute('aria-label')}`);
      }
    }
    expect(compared).toBeGreaterThan(8);
  });
}

test('a list that was opened a second time with other filters comes back with its own', async ({ page }) => {
  const admin = userOf(await service.createBusiness({ products: 1 }), 'admin');
  await service.createTransfer({ email: admin.email });
  await signIn(page, admin);
  await page.goto('/inventory/facilities');
  const transfers = onScreen(page.getByRole('tab', { name: 'Stock Transfers' }));
  const row = onScreen(page.getByText('Cola 330 ml'));
  await transfers.click();
  await expect(row).toBeVisible();

  await follow(page, ['Products & Stock', 'Stock Management', /^Stock Transfers/]);
  await transfers.click();
  await onScreen(page.getByRole('button', { name: 'Filters' })).click();
  await page.getByRole('radio', { name: 'Completed' }).click();
  await expect(row).toBeHidden();

  await goBack(page);
  await goBack(page);
  await expect(row).toBeVisible();
});
