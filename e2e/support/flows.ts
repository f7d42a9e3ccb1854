import { readFile } from 'node:fs/promises';
import { test as base, expect, type Locator, type Page } from '@playwright/test';
import { type TestBusiness, testing } from '../../local-service/testing/testing';
import { SERVICE_URL } from '../../playwright.config';

export const service = testing(SERVICE_URL);

/**
 * Each test has its own business, so that all can run in parallel. After ten days of trade it also has
 * supplies, without which the guide for new businesses would open.
 */
export const test = base.extend<{ business: TestBusiness }>({
  // biome-ignore lint/correctness/noEmptyPattern: the runner reads the needed fixtures from it.
  business: async ({}, use) => use(await service.createBusiness({ daysOfTrade: 10 })),
});

/** From now on the app doesn't notice that the service is back: only its user loads again what has failed. */
export const hideRecovery = (page: Page) =>
  page.route('**/{health/quick,unread/count}', (route) => route.abort());

/** From now on, a business gets its answers as another service might give them. */
export async function changeManners({ tenantId }: TestBusiness) {
  await service.addFault({ tenantId, kind: 'loose types', share: 1 });
  await service.addFault({ tenantId, kind: 'other manners', share: 1 });
}

interface User {
  email: string;
  password: string;
}

/** Screens below the current one stay in the DOM, hidden. */
export const onScreen = (found: Locator) => found.filter({ visible: true });

/** Escapes a text for a regular expression. */
export const literally = (text: string) => text.replace(/[^\w ]/g, '\\$&');

/** Finds a control by its full name, or a card or row, whose name includes all its texts, by its title. */
export function named(within: Page | Locator, role: 'button' | 'radio', name: string | RegExp): Locator {
  const found = within.getByRole(role, { name, exact: true });
  if (typeof name !== 'string') return found;
  const start = new RegExp(`^${literally(name)} `);
  const cards = within.getByRole(role, { name: start }).and(found.page().locator(':not([aria-label])'));
  return found.or(cards.filter({ has: found.page().getByText(name, { exact: true }) }));
}

export const button = (within: Page | Locator, name: string | RegExp) =>
  onScreen(named(within, 'button', name));

/** A figure on its card. If it can be pressed, its name begins with the value. */
export function figure(within: Page | Locator, title: string, value: string): Locator {
  const startingWith = (text: string) => new RegExp(`^${literally(text)}`);
  return onScreen(
    within
      .getByLabel(startingWith(`${title}: ${value}`))
      .or(within.getByRole('button', { name: startingWith(`${value} ${title}`) })),
  );
}

/** A button of a record's row or card. Names aren't unique, so it is found by the shown part of the id. */
export function rowButton(page: Page, action: string, shownId: string): Locator {
  const id = page.getByText(shownId, { exact: true });
  const view = page.getByRole('button', { name: /^View / });
  // The last one is the innermost that holds both.
  const row = page.locator('div').filter({ has: id }).filter({ has: view }).last();
  return row.getByRole('button', { name: new RegExp(`^${action} `) });
}

export const press = (within: Page | Locator, name: string | RegExp) => button(within, name).click();

/**
 * Presses are blocked briefly after a sheet or dialog has opened or closed. Clicks wait for that
 * automatically, but keys and drags don't.
 */
export const settled = (page: Page) => page.getByTestId('press-shield').waitFor({ state: 'detached' });

export const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

export const field = (within: Page | Locator, name: string) =>
  within.getByRole('textbox', { name, exact: true });

export const choice = (within: Page | Locator, name: string | RegExp) => named(within, 'radio', name);

/** All open dialogs. Only the topmost has the role, after fading in: the others would seem to be closed. */
export const dialogs = (page: Page) => page.locator('[aria-modal]');

export const dialog = (page: Page, name: string | RegExp) =>
  dialogs(page).and(page.getByLabel(name, { exact: true }));

/** Checks the topmost alert and closes it. */
export async function acknowledge(page: Page, title: 'Success' | 'Error', text: string | RegExp) {
  await expect(dialog(page, title)).toContainText(text);
  await press(dialog(page, title), 'OK');
}

/** Scrolls an endless list until the text is visible. */
export async function scrollUntil(page: Page, end: Locator) {
  await page.mouse.move(200, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 4000);
    await expect(end).toBeInViewport({ timeout: 500 });
  }).toPass();
}

/** Types into fields, found by their labels. */
export async function fillIn(form: Locator, entries: Record<string, string | number>) {
  for (const [label, text] of Object.entries(entries))
    await form.getByLabel(label, { exact: true }).fill(String(text));
}

export async function fillSignIn(page: Page, { email, password }: User) {
  await onScreen(page.getByLabel('Email Address')).fill(email);
  await onScreen(page.getByLabel('Password', { exact: true })).fill(password);
}

/** Opens the app, signs in, and ends on the home tab. */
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

/** Reloads the page, and cancels in the browser's own confirmation. */
export async function tryToReload(page: Page) {
  const asked = page.waitForEvent('dialog');
  page.once('dialog', (question) => question.dismiss());
  await page.evaluate(() => location.reload());
  expect((await asked).type()).toBe('beforeunload');
}

/** Simulates another tab or app in front, or the return from it. */
export const turn = (page: Page, state: 'hidden' | 'visible') =>
  page.evaluate((value) => {
    Object.defineProperty(document, 'visibilityState', { value, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, state);

/** Simulates a minute in the background. */
export async function comeBackLater(page: Page) {
  await turn(page, 'hidden');
  await page.evaluate(() => {
    const { now } = Date;
    Date.now = () => now() + 60_000;
  });
  await turn(page, 'visible');
}

export async function signOut(page: Page) {
  await page.getByRole('button', { name: 'Open profile menu' }).click();
  await page.getByRole('button', { name: 'Logout' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Logout' }).click();
}

/** Collects the pages that the app prints from now on, instead of opening the browser's print dialog. */
export async function catchPrints(page: Page): Promise<string[]> {
  const pages: string[] = [];
  await page.exposeFunction('keepPrint', (html: string) => pages.push(html));
  await page.addInitScript(() => {
    const keep = ({ target }: Event) => {
      if (!(target instanceof HTMLIFrameElement) || !target.contentWindow) return;
      target.contentWindow.print = () => Reflect.get(window, 'keepPrint')(target.srcdoc);
    };
    // Before the app is notified that its frame has loaded.
    document.addEventListener('load', keep, true);
  });
  return pages;
}

/** Makes every print fail, on pages opened from now on. */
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

/** Presses an export button, and returns the file. */
export async function downloadedFile(page: Page, control: Locator) {
  const download = page.waitForEvent('download');
  await control.click();
  const file = await download;
  return { name: file.suggestedFilename(), text: await readFile(await file.path(), 'utf8') };
}

/** The same as lines, including the header. */
export async function downloadedLines(page: Page, control: Locator): Promise<string[]> {
  return (await downloadedFile(page, control)).text.split('\n');
}
