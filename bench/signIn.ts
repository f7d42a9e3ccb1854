import type { Browser } from '@playwright/test';
import { median, openSlowPage, timeUntilText } from './browser';

const ROUNDS = 9;

interface User {
  email: string;
  password: string;
}

/** In a browser that has nothing of the app yet but the sign-in screen. */
async function timeSignIn(browser: Browser, url: string, { email, password }: User): Promise<number> {
  const page = await openSlowPage(browser);
  await page.goto(url);
  await page.getByLabel('Email Address').fill(email);
  await page.getByLabel('Password', { exact: true }).fill(password);
  const pressedAt = await page.getByRole('button', { name: 'Sign In' }).evaluate((button: HTMLElement) => {
    const now = performance.now();
    button.click();
    return now;
  });
  // It is there as soon as the day's figures are.
  const shownAt = await timeUntilText(page, 'Recent Activity');
  await page.context().close();
  return shownAt - pressedAt;
}

/** How long the user waits between the press on "Sign In" and a home screen that can be used. */
export async function benchSignIn(browser: Browser, url: string, user: User) {
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) times.push(await timeSignIn(browser, url, user));
  console.log(`From "Sign In" to the home screen with its figures: ${Math.round(median(times))} ms`);
}
