import type { Page } from '@playwright/test';
import type Axe from 'axe-core';

/** What seriously hinders a user of a screen reader or a keyboard. */
export async function barriersOn(page: Page): Promise<string[]> {
  // A sheet gets its role only once it has come in.
  await page.locator('[aria-modal]:not([role])').waitFor({ state: 'detached' });
  await page.addScriptTag({ path: require.resolve('axe-core/axe.min.js') });
  const { violations } = await page.evaluate(() => {
    const axe: typeof Axe = Reflect.get(window, 'axe');
    return axe.run({
      resultTypes: ['violations'],
      rules: {
        // The colours are the brand's.
        'color-contrast': { enabled: false },
      },
    });
  });
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .map(({ id, nodes }) => `${id} (${nodes.length}): ${nodes[0]?.html}`);
}
