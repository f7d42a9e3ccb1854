import { readFile } from 'node:fs/promises';
import { test as base, expect, type Locator, type Page } from '@playwright/test';
import { type TestBusiness, testing } from '../../local-service/testing/testing';
import { SERVICE_URL } from '../../playwright.config';

export const service = testing(SERVICE_URL);

/**
 * Each test has a business of its own, so that all can run side by side. It has traded long enough to have ordered
 * supplies, too: otherwise the guide for new businesses would open.
 */
export const test = base.extend<{ business: TestBusiness }>({
  // biome-ignore lint/correctness/noEmptyPattern: the runner reads the fixtures that are needed from this pattern.
  business: async ({}, use) => use(await service.createBusiness({ daysOfTrade: 10 })),
});

interface User {
  email: string;
  password: string;
}

/** The screens below the one on top stay in the page, hidden. */
export const onScreen = (found: Locator) => found.filter({ visible: true });

/** A text as a part of a pattern. */
export const literally = (text: string) => text.replace(/[^\w ]/g, '\\$&');

/** Finds a control by its whole name. A card or a row is named by all its texts: it is found by its title. */
export function named(within: Page | Locator, role: 'button' | 'radio', name: string | RegExp): Locator {
  const found = within.getByRole(role, { name, exact: true });
  if (typeof name !== 'string') return found;
  const start = new RegExp(`^${literally(name)} `);
  const cards = within.getByRole(role, { name: start }).and(found.page().locator(':not([aria-label])'));
  return found.or(cards.filter({ has: found.page().getByText(name, { exact: true }) }));
}

export const button = (within: Page | Locator, name: string | RegExp) =>
  onScreen(named(within, 'button', name));

/** A figure on its card: one that can be pressed is named by its texts, the value first. */
export function figure(within: Page | Locator, title: string, value: string): Locator {
  const startingWith = (text: string) => new RegExp(`^${literally(text)}`);
  return onScreen(
    within
      .getByLabel(startingWith(`${title}: ${value}`))
      .or(within.getByRole('button', { name: startingWith(`${value} ${title}`) })),
  );
}

export const press = (within: Page | Locator, name: string | RegExp) => button(within, name).click();

/**
 * For a moment after a sheet or dialog has come or gone, nothing can be pressed. A click waits for that by itself; a key
 * and a drag don't.
 */
export const settled = (page: Page) => page.getByTestId('press-shield').waitFor({ state: 'detached' });

export const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

export const field = (within: Page | Locator, name: string) =>
  within.getByRole('textbox', { name, exact: true });

export const choice = (within: Page | Locator, name: string | RegExp) => named(within, 'radio', name);

/** All that are open. Only the topmost has the dialog's role, and only once it has faded in: the others would seem closed. */
export const dialogs = (page: Page) => page.locator('[aria-modal]');

export const dialog = (page: Page, name: string | RegExp) =>
  dialogs(page).and(page.getByLabel(name, { exact: true }));

/** Reads the alert on top and closes it. */
export async function acknowledge(page: Page, title: 'Success' | 'Error', text: string | RegExp) {
  await expect(dialog(page, title)).toContainText(text);
  await press(dialog(page, title), 'OK');
}

/** Scrolls an endless list until the text shows. */
export async function scrollUntil(page: Page, end: Locator) {
  await page.mouse.move(200, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 4000);
    await expect(end).toBeInViewport({ timeout: 500 });
  }).toPass();
}

/** What somebody types, by the field's label. */
export async function fillIn(form: Locator, entries: Record<string, string | number>) {
  for (const [label, text] of Object.entries(entries))
    await form.getByLabel(label, { exact: true }).fill(String(text));
}

export async function fillSignIn(page: Page, { email, password }: User) {
  await onScreen(page.getByLabel('Email Address')).fill(email);
  await onScreen(page.getByLabel('Password', { exact: true })).fill(password);
}

/** Opens the app and signs in; ends on the home tab. */
export async function signIn(page: Page, user: User) {
  await page.goto('/');
  await fillSignIn(page, user);
  await page.getByRole('button', { name: 'Sign In' }).click();
  await expect(page).toHaveURL(/\/home$/);
}

export async function visit(page: Page, user: User, address: string) {
  await signIn(page, user);
  await page.goto(address);
}

/** The app was in the background for a minute. */
export async function comeBackLater(page: Page) {
  await page.evaluate(() => {
    const turn = (state: string) => {
      Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    };
    turn('hidden');
    const { now } = Date;
    Date.now = () => now() + 60_000;
    turn('visible');
  });
}

export async function signOut(page: Page) {
  await page.getByRole('button', { name: 'Open profile menu' }).click();
  await page.getByRole('button', { name: 'Logout' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Logout' }).click();
}

/** Keeps the pages that the app prints from now on, in place of the browser's print dialog. */
export async function catchPrints(page: Page): Promise<string[]> {
  const pages: string[] = [];
  await page.exposeFunction('keepPrint', (html: string) => pages.push(html));
  await page.addInitScript(() => {
    const keep = ({ target }: Event) => {
      if (!(target instanceof HTMLIFrameElement) || !target.contentWindow) return;
      target.contentWindow.print = () => Reflect.get(window, 'keepPrint')(target.srcdoc);
    };
    // Before the app hears that its frame has loaded.
    document.addEventListener('load', keep, true);
  });
  return pages;
}

/** Makes every print fail, in the pages that are opened from now on. */
export async function breakPrinter(page: Page) {
  await page.addInitScript(() => {
    window.open = () => null;
    const fail = ({ target }: Event) => {
      if (!(target instanceof HTMLIFrameElement) || !target.contentWindow) return;
      target.contentWindow.print = () => {
        throw new Error('No printer');
      };
    };
    document.addEventListener('load', fail, true);
  });
}

/** Presses a button that exports, and answers the file. */
export async function downloadedFile(page: Page, control: Locator) {
  const download = page.waitForEvent('download');
  await control.click();
  const file = await download;
  return { name: file.suggestedFilename(), text: await readFile(await file.path(), 'utf8') };
}

/** The same, as the file's lines, its head first. */
export async function downloadedLines(page: Page, control: Locator): Promise<string[]> {
  return (await downloadedFile(page, control)).text.split('\n');
}
