import { expect } from '@playwright/test';
import { userOf } from '../../local-service/testing/testing';
import { mayReach, ROUTE_NAMES } from '../../src/domain/session/routes';
import { TENANT_USER_ROLES } from '../../src/domain/session/session';
import { barriersOn } from '../support/barriers';
import { signIn, test } from '../support/flows';
import { addressOf, SIGNED_IN_ROUTES, spinners } from '../support/screens';

for (const role of TENANT_USER_ROLES) {
  test(`by its address, every route opens to the ${role} or leads home`, async ({ page, business }) => {
    test.setTimeout(480_000);
    await signIn(page, userOf(business, role));
    const errors: string[] = [];
    page.on('pageerror', (error) => errors.push(`${page.url()}: ${error.message}`));
    page.on('console', (line) => line.type() === 'error' && errors.push(`${page.url()}: ${line.text()}`));

    for (const name of SIGNED_IN_ROUTES) {
      await page.goto(addressOf(name));
      await expect(page.getByRole('button').first(), name).toBeAttached();
      await expect(spinners(page), name).toHaveCount(0);
      await expect(page, name).toHaveURL(mayReach(role, name) ? addressOf(name) : '/home');
      await expect(page.getByRole('button', { name: 'Try Again' }), name).toHaveCount(0);
      // Browsers that fill in a form send events without a key.
      await page.evaluate(() => document.body.dispatchEvent(new Event('keydown', { bubbles: true })));
      // The admin can see everything.
      if (role === 'admin') expect.soft(await barriersOn(page), name).toEqual([]);
    }
    expect(errors).toEqual([]);
  });
}

test('the ways in have no barriers', async ({ page }) => {
  for (const name of ROUTE_NAMES.filter((one) => !SIGNED_IN_ROUTES.includes(one))) {
    await page.goto(addressOf(name));
    await expect(page.getByRole('button').first(), name).toBeAttached();
    expect.soft(await barriersOn(page), name).toEqual([]);
  }
});
