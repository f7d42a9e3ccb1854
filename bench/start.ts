import type { Browser } from '@playwright/test';
import { median, openSlowPage, printRatio, timeUntilText } from './browser';

const ROUNDS = 9;

/** Milliseconds until the text is visible, and the total size of the initial scripts in kilobytes. */
async function start(browser: Browser, url: string, text: string) {
  const page = await openSlowPage(browser);
  await page.goto(url, { waitUntil: 'commit' });
  const time = await timeUntilText(page, text);
  await page.waitForLoadState('networkidle');
  const bytes = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => name.endsWith('.js'))
      .reduce((sum, script) => sum + script.decodedBodySize, 0),
  );
  await page.context().close();
  return { time, size: bytes / 1024 };
}

const FIGURES = [
  { figure: 'time', title: 'Start to the sign-in screen', unit: 'ms' },
  { figure: 'size', title: 'Scripts loaded for it', unit: 'KB' },
] as const;

/** Compares the start of the app, up to the sign-in screen, with an app that only shows a text. */
export async function benchStart(browser: Browser, appUrl: string, floorUrl: string) {
  const rounds = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    rounds.push({
      floor: await start(browser, floorUrl, 'Ready'),
      app: await start(browser, appUrl, 'Sign In'),
    });
  }
  for (const { figure, title, unit } of FIGURES) {
    const app = median(rounds.map((round) => round.app[figure]));
    const floor = median(rounds.map((round) => round.floor[figure]));
    console.log(`${title}: ${Math.round(app)} ${unit}; an empty app: ${Math.round(floor)} ${unit}`);
    printRatio(app, floor, 1.5);
  }
}
