import { expect, type Locator, type Page } from '@playwright/test';
import { settled } from './flows';

/** Presses Tab, or the given key, until the control has the focus. */
export async function tabTo(page: Page, target: Locator, key = 'Tab') {
  await expect(target).toBeVisible();
  for (let presses = 0; presses < 80; presses += 1) {
    if (await target.evaluate((element) => element === document.activeElement)) return;
    await page.keyboard.press(key);
  }
  throw new Error('The keyboard never gets there');
}

/** Moves the focus there with Tab and presses a key, so that only the keyboard is used. */
export async function pressByKey(page: Page, target: Locator, key = 'Enter') {
  await tabTo(page, target);
  await settled(page);
  await page.keyboard.press(key);
}
