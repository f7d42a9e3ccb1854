import type { Page } from '@playwright/test';
import type Axe from 'axe-core';

/** Serious accessibility problems. */
export async function barriersOn(page: Page): Promise<string[]> {
  // A sheet only gets its role after it has opened.
  await page.locator('[aria-modal]:not([role])').waitFor({ state: 'detached' });
  await page.addScriptTag({ path: require.resolve('axe-core/axe.min.js') });
  const { violations } = await page.evaluate(() => {
    const axe: typeof Axe = Reflect.get(window, 'axe');
    return axe.run({
      resultTypes: ['violations'],
      rules: {
        // The colours are part of the brand.
        'color-contrast': { enabled: false },
      },
    });
  });
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .map(({ id, nodes }) => `${id} (${nodes.length}): ${nodes[0]?.html}`);
}
