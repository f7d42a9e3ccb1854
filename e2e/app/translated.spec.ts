import { expect } from '@playwright/test';
import { stockTheTill, tillOf } from '../selling/till';
import { service, signIn, test } from '../support/flows';

/** Puts elements in the place of all texts, now and later, as browsers do that translate a page. */
function translate() {
  const replaceAll = () => {
    const texts: Text[] = [];
    const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    while (walker.nextNode()) texts.push(walker.currentNode as Text);
    for (const text of texts) {
      if (text.parentElement?.closest('font, script, style, .notranslate')) continue;
      const translation = document.createElement('font');
      translation.textContent = text.data;
      text.replaceWith(translation);
    }
  };
  new MutationObserver(replaceAll).observe(document, { childList: true, subtree: true });
}

test('while the browser translates the page, the total follows the basket', async ({ page }) => {
  await page.addInitScript(translate);
  // Its code is written smaller than the figure, in an element of its own.
  const business = await service.createBusiness({ daysOfTrade: 10, currency: 'NGN' });
  const { user, shop } = await stockTheTill(business);
  const till = tillOf(page);
  await signIn(page, user);
  await till.open('New Sale', shop);
  await till.fillBasket();
  await till.goTo('Products');
  await expect(till.form).toContainText(/Total:NGN\s75\.00/);
  await till.button('Increase Extra pieces, Till Tea').click();
  await expect(till.line('Till Tea')).toContainText(/NGN\s62\.00/);
  await expect(till.form).toContainText(/Total:NGN\s77\.15/);
  // Icons are letters of a font.
  await expect(page.locator('font', { hasText: /[\ue000-\uf8ff]/ })).toHaveCount(0);
});
