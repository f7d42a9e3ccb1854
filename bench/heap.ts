import type { Browser, Page } from '@playwright/test';
import { addressOf, SIGNED_IN_ROUTES, spinners } from '../e2e/support/screens';
import { userOf } from '../local-service/testing/testing';
import { openHome, printRatio } from './browser';
import type { Service } from './shops';

const ROUNDS = 5;
/** Long enough for a screen to have begun loading. */
const GLANCE = 300;

/** Goes there as the browser's "Back" and "Forward" do: a reload would empty the heap. */
async function visit(page: Page, address: string) {
  await page.evaluate((address) => {
    history.pushState(null, '', address);
    dispatchEvent(new PopStateEvent('popstate'));
  }, address);
  await page.waitForTimeout(GLANCE);
  await spinners(page).first().waitFor({ state: 'detached' });
  if (!page.url().endsWith(address)) throw new Error(`${address} led to ${page.url()}`);
}

async function megabytesInUse(page: Page): Promise<number> {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('HeapProfiler.collectGarbage');
  const { usedSize } = await devtools.send('Runtime.getHeapUsage');
  return usedSize / 2 ** 20;
}

/** Whether screens leave something behind, in an app that stays open all day. */
export async function benchHeap(browser: Browser, url: string, service: Service) {
  const user = userOf(await service.createBusiness({ daysOfTrade: 30 }), 'admin');
  const [customer] = (await service.records(user.email)).customers;
  const addresses = SIGNED_IN_ROUTES.map(addressOf).map((address) =>
    address.endsWith('/customer-details') ? `${address}?id=${customer?.id}` : address,
  );

  const page = await openHome(browser, url, user);
  const sizes: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    for (const address of [...addresses, '/home']) await visit(page, address);
    sizes.push(await megabytesInUse(page));
  }
  await page.context().close();

  const listed = sizes.map((size) => size.toFixed(1)).join(', ');
  console.log(`Heap after each of ${ROUNDS} rounds through all ${addresses.length} screens: ${listed} MB`);
  printRatio(sizes.at(-1) ?? Number.NaN, sizes[0] ?? Number.NaN, 1.2);
}
