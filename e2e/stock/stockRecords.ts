import { expect, type Locator, type Page } from '@playwright/test';
import { button, service } from '../support/flows';

/** Shared helpers for the flows of adjustments, damages and promotions. */

/** The stock of a product in the user's first facility. */
export async function stockOf(email: string, product: string): Promise<number> {
  const [held = 0] = Object.values((await service.books(email)).stock[product] ?? {});
  return held;
}

/** Selects the facility where the service puts a test's stock. */
export async function pickFacilityOf(form: Locator, email: string, product: string) {
  const [name = ''] = Object.keys((await service.books(email)).stock[product] ?? {});
  await button(form, name).click();
}

export async function addLine(form: Locator, product: string) {
  await form.getByLabel('Search products').fill(product);
  await button(form, product).click();
}

/** Scrolls a list to its end, and back if a card was missed. Returns the references of all cards. */
export async function scrollThrough(page: Page, count: number): Promise<Set<string>> {
  const seen = new Set<string>();
  const references = page.getByText(/^#\S+$/);
  let [goal, isDown] = ['', true];
  await expect(async () => {
    // Half a window at a time, from the last rendered card: the list only estimates the heights after it.
    const drawn = await references.evaluateAll((cards, isDown) => {
      const topOf = (card: Element) => card.getBoundingClientRect().top * (isDown ? -1 : 1);
      cards.sort((one, other) => topOf(one) - topOf(other))[0]?.scrollIntoView({ block: 'center' });
      return cards.map((card) => card.textContent);
    }, isDown);
    for (const reference of drawn) seen.add(reference);
    const [last = ''] = drawn;
    if (last === goal) isDown = !isDown;
    goal = last;
    expect(seen.size).toBe(count);
  }).toPass({ intervals: [0], timeout: 60_000 });
  return seen;
}
