import { readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import type { Browser } from '@playwright/test';
import { median, openSlowPage, printRatio, timeUntilText } from './browser';

const ROUNDS = 9;

/** Bytes of all scripts that the page loads at its start. */
function scriptSize(folder: string): number {
  const scripts = readFileSync(join(folder, 'index.html'), 'utf8').matchAll(/<script src="([^"]+)"/g);
  return [...scripts].reduce((sum, [, file = '']) => sum + statSync(join(folder, file)).size, 0);
}

const kilobytes = (bytes: number) => `${Math.round(bytes / 1024)} KB`;

async function timeStart(browser: Browser, url: string, text: string): Promise<number> {
  const page = await openSlowPage(browser);
  await page.goto(url, { waitUntil: 'commit' });
  const time = await timeUntilText(page, text);
  await page.context().close();
  return time;
}

interface Build {
  url: string;
  folder: string;
}

/** How long the app takes to the sign-in screen, against an app of one text: what the stack alone costs. */
export async function benchStart(browser: Browser, app: Build, floor: Build) {
  const times = { app: [] as number[], floor: [] as number[] };
  for (let round = 0; round < ROUNDS; round += 1) {
    times.floor.push(await timeStart(browser, floor.url, 'Ready'));
    times.app.push(await timeStart(browser, app.url, 'Sign In'));
  }
  const [appTime, floorTime] = [median(times.app), median(times.floor)];
  console.log(
    `Start to the sign-in screen: ${Math.round(appTime)} ms; an empty app: ${Math.round(floorTime)} ms`,
  );
  printRatio(appTime, floorTime, 1.5);
  const [appSize, floorSize] = [scriptSize(app.folder), scriptSize(floor.folder)];
  console.log(
    `Scripts before the sign-in screen: ${kilobytes(appSize)}; an empty app's: ${kilobytes(floorSize)}`,
  );
  printRatio(appSize, floorSize, 1.5);
}
