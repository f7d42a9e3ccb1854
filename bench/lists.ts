import type { Browser, Page } from '@playwright/test';
import { median, openHome, openSlowPage, percentile, printRatio, timeFromPress, type User } from './browser';

const ROUNDS = 2;
const LAST_ROW = 500;
/** How far the list moves per frame: a fast swipe. */
const SWIPE = 100;

export interface LongList {
  noun: string;
  /** A user with thousands of rows. */
  user: User;
  /** The home screen's button for the list. */
  tile: string;
  sought: string;
}

/** Scrolls the list in each frame, and returns the duration of the frames in milliseconds. */
function watchFrames(page: Page, count: number, step: number): Promise<number[]> {
  return page.evaluate(
    async ([count, step]) => {
      const list = [...document.querySelectorAll('div')].findLast(
        (element) =>
          element.scrollHeight > element.clientHeight && getComputedStyle(element).overflowY === 'auto',
      );
      const times: number[] = [];
      let last = performance.now();
      while (times.length < count) {
        list?.scrollBy(0, step);
        await new Promise(requestAnimationFrame);
        times.push(performance.now() - last);
        last = performance.now();
      }
      return times;
    },
    [count, step] as const,
  );
}

/** Types a search, and measures frames until its results are shown. */
async function watchSearch(page: Page, text: string): Promise<number[]> {
  await page.getByRole('textbox', { name: 'Search' }).focus();
  const [times] = await Promise.all([watchFrames(page, 150, 0), page.keyboard.type(text, { delay: 100 })]);
  return times;
}

async function shownRows(page: Page): Promise<number> {
  const summary = await page.getByText(/^Showing \d+ of/).innerText();
  return Number(summary.split(' ')[1]);
}

/** Compares opening, scrolling and searching a long list with a bare list of the same length. */
export async function benchList(
  browser: Browser,
  appUrl: string,
  floorUrl: string,
  list: LongList,
  width: number,
) {
  const openings: number[] = [];
  const app = { scrolling: [] as number[], searching: [] as number[] };
  const floor = { scrolling: [] as number[], searching: [] as number[] };
  for (let round = 0; round < ROUNDS; round += 1) {
    const page = await openHome(browser, appUrl, list.user, width);
    openings.push(
      await timeFromPress(page.getByRole('button', { name: list.tile, exact: true }), 'Showing '),
    );
    const scrolling: number[] = [];
    while ((await shownRows(page)) < LAST_ROW) scrolling.push(...(await watchFrames(page, 60, SWIPE)));
    app.scrolling.push(...scrolling);
    app.searching.push(...(await watchSearch(page, list.sought)));
    await page.context().close();

    const bare = await openSlowPage(browser, width);
    await bare.goto(`${floorUrl}/list`);
    await bare.getByText('Row 1', { exact: true }).waitFor();
    floor.scrolling.push(...(await watchFrames(bare, scrolling.length, SWIPE)));
    floor.searching.push(...(await watchSearch(bare, 'Row 123456')));
    await bare.context().close();
  }

  console.log(`Thousands of ${list.noun} in a window of ${width} points:`);
  console.log(`From the press to the first of them: ${Math.round(median(openings))} ms`);
  for (const what of ['scrolling', 'searching'] as const) {
    const [appTime, floorTime] = [percentile(app[what], 0.95), percentile(floor[what], 0.95)];
    console.log(
      `Frames while ${what} them, 95th percentile: ${appTime.toFixed(1)} ms; a bare list's: ${floorTime.toFixed(1)} ms`,
    );
    printRatio(appTime, floorTime, 1.5);
  }
}
