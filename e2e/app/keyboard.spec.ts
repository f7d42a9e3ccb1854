import { expect } from '@playwright/test';
import { userOf } from '../../local-service/testing/testing';
import { signIn, test } from '../support/flows';

test('Tab reaches each record of a list in its turn', async ({ page, business }) => {
  await signIn(page, userOf(business, 'admin'));
  await page.goto('/products');
  await expect(page.getByText('of 40 products')).toBeVisible();
  await page.getByRole('textbox', { name: 'Search', exact: true }).focus();

  const reached: string[] = [];
  for (let presses = 0; presses < 400 && reached.length < 40; presses += 1) {
    await page.keyboard.press('Tab');
    const label = await page.evaluate(() => document.activeElement?.getAttribute('aria-label') ?? '');
    if (label.startsWith('Edit ')) reached.push(label);
  }
  expect(new Set(reached).size).toBe(40);
  expect(reached).toEqual([...reached].sort((one, other) => one.localeCompare(other)));
});
