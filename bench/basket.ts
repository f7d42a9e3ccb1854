import type { Browser, Page } from '@playwright/test';
import { tillOf } from '../e2e/selling/till';
import { userOf } from '../local-service/testing/testing';
import { atFullSpeed, median, openHome, printRatio } from './browser';
import type { Service } from './shops';

const ROUNDS = 7;
const FULL = 50;
const ADDED = 'One More';
const NAMES = Array.from({ length: FULL }, (_, index) => `Article ${101 + index}`);
/** Time for the results to render and scroll into view, as for a user. */
const PAUSE = 500;

/** Searches for a product and returns its "Add" button, by label: selectors by role are slow here. */
async function findAdd(page: Page, name: string) {
  const search = page.locator('input[aria-label="Search products"]');
  await search.fill(name);
  await search.press('Enter');
  return page.locator(`[role="group"][aria-label="${name}"]`).getByRole('button', { name: /^Add / });
}

const add = async (page: Page, name: string) => (await findAdd(page, name)).dispatchEvent('click');

/** Measures the time from pressing "Add" to the new total, in milliseconds. The basket is restored. */
async function timeAdding(page: Page): Promise<number> {
  const button = await (await findAdd(page, ADDED)).elementHandle();
  await page.waitForTimeout(PAUSE);
  // The buttons below the basket show the total, too.
  const total = page.getByText('Total:', { exact: true }).first();
  const time = await total.evaluate(async (label, button) => {
    const before = label.parentElement?.textContent;
    const pressedAt = performance.now();
    (button as HTMLElement).click();
    do await new Promise(requestAnimationFrame);
    while (label.parentElement?.textContent === before);
    // A frame is laid out and painted after its callbacks, and before the next task.
    await new Promise((resolve) => setTimeout(resolve));
    return performance.now() - pressedAt;
  }, button);
  await page.waitForTimeout(PAUSE);
  await page.locator(`[aria-label="Remove ${ADDED}"]`).dispatchEvent('click');
  return time;
}

/** Measures whether a long basket slows down the till. */
export async function benchBasket(browser: Browser, url: string, service: Service) {
  const business = await service.createBusiness({ daysOfTrade: 10 });
  const user = userOf(business, 'admin');
  for (const name of [...NAMES, ADDED]) await service.addProduct({ email: user.email, name, stock: [9, 9] });

  async function openFullBasket() {
    const page = await openHome(browser, url, user);
    const till = tillOf(page);
    await atFullSpeed(page, async () => {
      await till.open('New Sale', business.facilities[0]?.name ?? '');
      await till.goTo('Products');
      for (const name of NAMES) await add(page, name);
    });
    return page;
  }

  // Both start with a full basket, so that warmed-up code doesn't favour one of them.
  const [short, full] = await Promise.all([openFullBasket(), openFullBasket()]);
  await tillOf(short).button('Clear All').click();
  await add(short, 'Article 101');

  const times = { short: [] as number[], full: [] as number[] };
  for (let round = 0; round < ROUNDS; round += 1) {
    times.short.push(await timeAdding(short));
    times.full.push(await timeAdding(full));
  }
  await Promise.all([short.context().close(), full.context().close()]);

  const [shortTime, fullTime] = [median(times.short), median(times.full)];
  console.log(
    `From "Add" to the drawn total in a basket of ${FULL} lines: ${Math.round(fullTime)} ms; of one: ${Math.round(shortTime)} ms`,
  );
  printRatio(fullTime, shortTime, 1.5);
}
