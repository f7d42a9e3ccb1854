import { expect, type Page } from '@playwright/test';
import { userOf } from '../../local-service/testing/testing';
import { teaShop } from '../supplies/supplyDesk';
import { button, choice, dialog, dialogs, settled, signIn, test } from '../support/flows';
import { pressByKey } from '../support/keys';

/** What lies over the middle of the control that has the focus, if anything does. */
const cover = (page: Page) =>
  page.evaluate(async () => {
    for (let frame = 0; frame < 4; frame += 1) await new Promise(requestAnimationFrame);
    const active = document.activeElement;
    if (!active) return 'nothing has the focus';
    const { x, y, width, height } = active.getBoundingClientRect();
    const top = document.elementFromPoint(x + width / 2, y + height / 2);
    return active.contains(top) || top?.contains(active) ? '' : `${active.ariaLabel} under ${top?.ariaLabel}`;
  });

test('what has the focus is in sight, on the way down as on the way back', async ({ page, business }) => {
  await signIn(page, userOf(business, 'admin'));
  for (const width of [390, 1100]) {
    await page.setViewportSize({ width, height: 600 });
    await page.goto('/products');
    await expect(page).toHaveTitle(/^Products \|/);
    await expect(page.getByText('of 40 products')).toBeVisible();
    await page.getByRole('textbox', { name: 'Search', exact: true }).focus();
    for (const key of [...Array(50).fill('Tab'), ...Array(30).fill('Shift+Tab')]) {
      await page.keyboard.press(key);
      expect(await cover(page)).toBe('');
    }
  }
});

test('the focus stays in a layer, and with the work in it', async ({ page }) => {
  const shop = await teaShop();
  await shop.order();
  await shop.open(page, 'supplies');
  await button(page, /^Update /).click();
  const sheet = dialog(page, /./);
  await settled(page);
  await pressByKey(page, sheet.getByRole('button', { name: 'Close' }), 'Shift+Tab');
  await expect(sheet.locator('[aria-hidden]:focus')).toHaveCount(0);

  await choice(page, /^Record Partial Delivery/).click();
  await button(page, 'Continue').click();
  await button(page, 'Add Facility for Tea').click();
  await choice(page, /^Front Shop/).click();
  await page.getByLabel('Enter quantity to allocate').fill('10');
  await pressByKey(page, button(page, 'Add'));
  await expect(dialog(page, 'Select Facility')).toBeHidden();
  await expect(page.getByRole('heading', { name: 'Tea' })).toBeFocused();
});

/** As in Firefox and Safari, an element that is removed isn't told that it loses the focus. */
function removeSilently() {
  const { removeChild } = Node.prototype;
  const hush = (event: Event) => event.stopImmediatePropagation();
  const events = ['blur', 'focusout'];
  Node.prototype.removeChild = function remove<Child extends Node>(child: Child) {
    for (const name of events) window.addEventListener(name, hush, true);
    removeChild.call(this, child);
    for (const name of events) window.removeEventListener(name, hush, true);
    return child;
  };
}

test('a deletion leaves the list where it is, and the focus on no other record', async ({
  page,
  business,
}) => {
  await page.addInitScript(removeSilently);
  await signIn(page, userOf(business, 'admin'));
  for (const width of [390, 1100]) {
    await page.setViewportSize({ width, height: 800 });
    await page.goto('/products');
    const first = button(page, 'Delete AA Batteries');
    await expect(first).toBeVisible();
    const place = await first.boundingBox();
    const bin = button(page, /^Delete Ba/).first();
    await (width === 390 ? bin.click() : pressByKey(page, bin));
    await button(dialog(page, 'Delete Product'), 'Delete').click();
    await expect(dialogs(page)).toHaveCount(0);
    await expect(page.locator('body')).not.toBeFocused();
    await expect(button(page, /^Delete /).and(page.locator(':focus'))).toHaveCount(0);
    expect(await first.boundingBox()).toEqual(place);
  }
});
