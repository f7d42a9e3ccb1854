import { type Browser, chromium, type Locator, type Page } from '@playwright/test';
import { findChromium } from '../scripts/chromium';

const SLOWDOWN = 4;

export async function openBrowser(): Promise<Browser> {
  return chromium.launch({ executablePath: findChromium() });
}

async function slowDown(page: Page, rate: number) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate });
}

/** Opens a page with a throttled CPU, by default with a phone's width. */
export async function openSlowPage(browser: Browser, width = 390): Promise<Page> {
  const context = await browser.newContext({ viewport: { width, height: 844 } });
  const page = await context.newPage();
  await slowDown(page, SLOWDOWN);
  return page;
}

/** For preparations that aren't measured. */
export async function atFullSpeed(page: Page, work: () => Promise<void>) {
  await slowDown(page, 1);
  await work();
  await slowDown(page, SLOWDOWN);
}

/** Milliseconds from the page's start until a text is visible. */
export async function timeUntilText(page: Page, text: string): Promise<number> {
  const seen = await page.waitForFunction(
    // biome-ignore lint/performance/useDomNodeTextContent: only visible text counts.
    (wanted) => document.body?.innerText.includes(wanted) && performance.now(),
    text,
    { polling: 'raf', timeout: 60_000 },
  );
  return Number(await seen.jsonValue());
}

/** Milliseconds from pressing a button until a text is visible. */
export async function timeFromPress(button: Locator, text: string): Promise<number> {
  const pressedAt = await button.evaluate((element: HTMLElement) => {
    const now = performance.now();
    element.click();
    return now;
  });
  return (await timeUntilText(button.page(), text)) - pressedAt;
}

export interface User {
  email: string;
  password: string;
}

/** Opens the sign-in screen, fills it in, and returns the submit button. */
export async function openSignIn(page: Page, url: string, { email, password }: User): Promise<Locator> {
  await page.goto(url);
  await page.getByLabel('Email Address').fill(email);
  await page.getByLabel('Password', { exact: true }).fill(password);
  return page.getByRole('button', { name: 'Sign In' });
}

/** Opens a throttled page, signs in, and waits for the home screen's figures. */
export async function openHome(browser: Browser, url: string, user: User, width?: number): Promise<Page> {
  const page = await openSlowPage(browser, width);
  await timeFromPress(await openSignIn(page, url, user), 'Recent Activity');
  return page;
}

export function printRatio(value: number, base: number, aim: number) {
  console.log(`  ratio ${(value / base).toFixed(2)} (should stay within ${aim})`);
}

/** The given percentile, as a share from 0 to 1. */
export function percentile(values: number[], share: number): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[Math.floor(sorted.length * share)] ?? Number.NaN;
}

export const median = (values: number[]) => percentile(values, 0.5);
