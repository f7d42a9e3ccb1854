import { type Browser, expect, type Locator, type Page } from '@playwright/test';
import type { TestUser } from '../../local-service/testing/testing';
import { button, dialog, onScreen, service, signIn } from '../support/flows';

/** Shared helpers for the flows of the notifications. */

export const tray = (page: Page) => dialog(page, 'Notifications');

export async function openTray(page: Page) {
  await button(page, 'Open notifications').click();
  await expect(tray(page)).toBeVisible();
}

export async function openFeed(page: Page) {
  await openTray(page);
  await button(page, 'View All Notifications').click();
  await expect(page.getByRole('heading', { name: 'All Notifications' })).toBeVisible();
}

/** The rows with this title, read or unread. */
export const row = (within: Page | Locator, title: string) => button(within, new RegExp(`^${title} `));

/** On the home tab, those of the tile and of the bell. */
export const badges = (page: Page) => onScreen(page.getByRole('img', { name: /^\d+ unread$/ }));

export const openChannels = async (email: string) => (await service.channels({ email })).open;

/** Signs in, and waits until the channel is open. */
export async function listen(page: Page, user: TestUser) {
  const welcome = page.waitForEvent('websocket').then((channel) => channel.waitForEvent('framereceived'));
  await signIn(page, user);
  await welcome;
}

export async function otherWindow(browser: Browser, user: TestUser) {
  const page = await browser.newPage();
  await listen(page, user);
  return page;
}

/** Counts sounds instead of playing them. Call it before the app opens. */
export async function catchSounds(page: Page) {
  const heard = { count: 0 };
  await page.exposeFunction('hearSound', () => void heard.count++);
  await page.addInitScript(() => {
    HTMLMediaElement.prototype.play = () => Reflect.get(window, 'hearSound')();
  });
  return heard;
}

/**
 * Replaces system notifications, which a test can't press: their handlers simulate it. Call it before the app
 * opens. Returns a function that waits for the next notification, or the one with a title, and taps it.
 */
export async function catchNotices(page: Page) {
  await page.addInitScript(() => {
    const notices = new Map<string, unknown>();
    class Notice {
      static permission = 'granted';
      close() {}
      constructor(title: string) {
        notices.set(title, this);
      }
    }
    Object.assign(window, { Notification: Notice, notices });
  });
  return async (title = 'New sale') => {
    await page.waitForFunction((name) => Reflect.get(window, 'notices').has(name), title);
    await page.evaluate((name) => {
      const notices = Reflect.get(window, 'notices');
      notices.get(name).onclick();
      notices.delete(name);
    }, title);
  };
}

/** The titles of all notifications at a user's place. */
export async function held(email: string) {
  const { notifications } = await service.records(email);
  const titles = (isRead: boolean) =>
    notifications.filter((one) => one.isRead === isRead).map(({ title }) => title);
  return { read: titles(true), unread: titles(false) };
}

/** A business without notifications, but with enough trade that the guide for new ones doesn't open. */
export async function silentShop() {
  const business = await service.createBusiness({ products: 3 });
  const leaders = business.users.filter(({ tenantUserRole }) => tenantUserRole === 'manager');
  for (const leader of leaders) {
    const { email, subLocationId } = leader;
    const at = new Date(Date.now() - 20 * 86_400_000).toISOString();
    await service.orderSupply({ email, at });
    await service.recordSale({ email, at });
    const place = `/api/tenant/${business.tenantId}${subLocationId ? `/sub-location/${subLocationId}` : ''}`;
    const ask = await service.as(leader);
    for (const { id } of (await service.records(email)).notifications)
      await ask('DELETE', `${place}/notifications/${id}`);
  }
  return business;
}
