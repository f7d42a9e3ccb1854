import { expect, type Page } from '@playwright/test';
import { button, dialog, dialogs } from './flows';
import { swipe } from './swipe';

/** A section of the menu, its entry, and the cards to press on the following screens. */
export type Way = readonly [section: string, entry: string, ...cards: (string | RegExp)[]];

/** Opens a screen above the current one, which stays mounted. */
export async function follow(page: Page, [section, entry, ...cards]: Way) {
  const menu = dialog(page, 'Menu');
  // Above the tabs, only a swipe from the edge opens the menu.
  await swipe(page, button(page, /^(Open menu|Go back)$/), 100, { x: 10 });
  const heading = button(menu, section);
  if ((await heading.getAttribute('aria-expanded')) === 'false') await heading.click();
  await leave(page, () => button(menu, entry).click());
  await expect(menu).toBeHidden();
  for (const card of cards) await pressCard(page, card);
}

export const pressCard = (page: Page, card: string | RegExp) => leave(page, () => button(page, card).click());

/** Like the phone's back button: closes one screen. */
export const goBack = (page: Page) => leave(page, () => page.goBack());

/** Runs something on a screen, and returns from there. */
export async function at(page: Page, way: Way, work: () => Promise<void>) {
  await follow(page, way);
  await work();
  await expect(dialogs(page)).toHaveCount(0);
  for (let screens = way.length - 1; screens > 0; screens -= 1) await goBack(page);
}

async function leave(page: Page, move: () => Promise<unknown>) {
  const address = page.url();
  await move();
  await expect(page).not.toHaveURL(address);
}
