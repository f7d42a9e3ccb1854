import type { Browser } from '@playwright/test';
import { median, openSignIn, openSlowPage, timeFromPress, type User } from './browser';

const ROUNDS = 9;

/** With only the sign-in screen in the browser's cache. */
async function timeSignIn(browser: Browser, url: string, user: User): Promise<number> {
  const page = await openSlowPage(browser);
  const signIn = await openSignIn(page, url, user);
  // The home screen is ready when the day's figures are shown.
  const time = await timeFromPress(signIn, 'Recent Activity');
  await page.context().close();
  return time;
}

/** Measures the time from pressing "Sign In" to a usable home screen. */
export async function benchSignIn(browser: Browser, url: string, user: User) {
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) times.push(await timeSignIn(browser, url, user));
  console.log(`From "Sign In" to the home screen with its figures: ${Math.round(median(times))} ms`);
}
