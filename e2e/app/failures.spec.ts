import { expect, type Locator } from '@playwright/test';
import { userOf } from '../../local-service/testing/testing';
import { button, service, signIn, test } from '../support/flows';

/** Whether nothing covers the control, without scrolling. */
const isClear = (control: Locator) =>
  control.evaluate((element) => {
    const { left, right, top, bottom } = element.getBoundingClientRect();
    const middle = (top + bottom) / 2;
    return [left + 2, (left + right) / 2, right - 2].every((x) =>
      [top + 16, middle, bottom - 16].every((y) => element.contains(document.elementFromPoint(x, y))),
    );
  });

test('on small phones, nothing covers "Try Again"', async ({ page, business }) => {
  await signIn(page, userOf(business, 'admin'));
  const message =
    'This list is being rebuilt after the stock-taking of the whole company. Please come back later.';
  const { tenantId } = business;
  await service.addFault({
    tenantId,
    kind: 'refuse',
    status: 400,
    body: { message },
    method: 'GET',
    share: 1,
  });
  const retry = button(page, 'Try Again');
  for (const address of ['/home', '/services']) {
    await page.goto(address);
    for (const [width, height] of [
      [360, 640],
      [390, 664],
      [360, 740],
    ] as const) {
      await page.setViewportSize({ width, height });
      await expect.poll(() => isClear(retry), `${address}, ${width} by ${height}`).toBe(true);
    }
  }
});
