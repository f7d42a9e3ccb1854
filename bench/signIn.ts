import type { Browser } from '@playwright/test';
import { median, openSignIn, openSlowPage, timeFromPress, type User } from './browser';

const ROUNDS = 9;

/** In a browser that has nothing of the app yet but the sign-in screen. */
async function timeSignIn(browser: Browser, url: string, user: User): Promise<number> {
  const page = await openSlowPage(browser);
  const signIn = await openSignIn(page, url, user);
  // The home screen is there as soon as the day's figures are.
  const time = await timeFromPress(signIn, 'Recent Activity');
  await page.context().close();
  return time;
}

/** How long the user waits between the press on "Sign In" and a home screen that can be used. */
export async function benchSignIn(browser: Browser, url: string, user: User) {
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) times.push(await timeSignIn(browser, url, user));
  console.log(`From "Sign In" to the home screen with its figures: ${Math.round(median(times))} ms`);
}
