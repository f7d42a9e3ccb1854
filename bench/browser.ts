import { type Browser, chromium, type Page } from '@playwright/test';
import { findChromium } from '../scripts/chromium';

const SLOWDOWN = 4;

export async function openBrowser(): Promise<Browser> {
  return chromium.launch({ executablePath: findChromium() });
}

/** Opens a page as on a cheap phone: small, and with a slowed processor. */
export async function openSlowPage(browser: Browser): Promise<Page> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  return page;
}

/** Milliseconds from the start of the page's life until a text is on screen. */
export async function timeUntilText(page: Page, text: string): Promise<number> {
  const seen = await page.waitForFunction(
    // biome-ignore lint/performance/useDomNodeTextContent: only what is drawn counts.
    (wanted) => document.body?.innerText.includes(wanted) && performance.now(),
    text,
    { polling: 'raf', timeout: 60_000 },
  );
  return Number(await seen.jsonValue());
}

export function median(values: number[]): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[Math.floor(sorted.length / 2)] ?? Number.NaN;
}
