import type { Locator, Page } from '@playwright/test';
import { settled } from './flows';

/** Drags from the centre of an element, or from a given position on it. Fewer steps make it faster. */
export async function swipe(
  page: Page,
  on: Locator,
  by: number,
  { x, steps = 10 }: { x?: number; steps?: number } = {},
) {
  await settled(page);
  // Waits until it has stopped moving.
  await on.scrollIntoViewIfNeeded();
  const box = await on.boundingBox();
  if (!box) throw new Error('There is nothing to swipe on');
  const from = { x: x ?? box.x + box.width / 2, y: box.y + box.height / 2 };
  const browser = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
    browser.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', [from]);
  for (let step = 1; step <= steps; step++) {
    await touch('touchMove', [{ x: from.x + (by * step) / steps, y: from.y }]);
  }
  await touch('touchEnd', []);
}
