import { expect, type Locator, type Page } from '@playwright/test';
import { settled } from './flows';

/** Goes on by Tab until the control has the focus. */
export async function tabTo(page: Page, target: Locator) {
  await expect(target).toBeVisible();
  for (let presses = 0; presses < 40; presses += 1) {
    if (await target.evaluate((element) => element === document.activeElement)) return;
    await page.keyboard.press('Tab');
  }
  throw new Error('The keyboard never gets there');
}

/** Goes there by Tab and presses a key, by which nothing but the keyboard is used. */
export async function pressByKey(page: Page, target: Locator, key = 'Enter') {
  await tabTo(page, target);
  await settled(page);
  await page.keyboard.press(key);
}
