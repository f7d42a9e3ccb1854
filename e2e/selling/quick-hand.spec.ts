import { expect, type Locator, type Page } from '@playwright/test';
import { userOf } from '../../local-service/testing/testing';
import { service, signIn, test } from '../support/flows';
import { workQuickly } from '../support/quickHand';
import { tillOf } from './till';

const SIZES = [
  { width: 360, height: 740, currency: 'USD', factor: 1 },
  { width: 1100, height: 800, currency: 'NGN', factor: 14_000 },
];

/** Three products: one in packs, one by weight, one by the piece. */
async function openTill(page: Page, { width, height, currency, factor }: (typeof SIZES)[number]) {
  await page.setViewportSize({ width, height });
  const business = await service.createBusiness({ daysOfTrade: 10, products: 5, currency });
  const user = userOf(business, 'attendant');
  const { email } = user;
  const packs = { packagingUnit: 'box', unitsPerPackaging: 12, wholesalePrice: 1.5 * factor };
  await service.addProduct({ email, name: 'Quick Tea', stock: [9000], sellingPrice: 2 * factor, ...packs });
  await service.addProduct({ email, name: 'Quick Soap', stock: [9000], sellingPrice: 3 * factor });
  await service.addProduct({ email, name: 'Quick Salt', stock: [9000], sellingPrice: factor });
  await signIn(page, user);
  const till = tillOf(page);
  await till.open('New Sale', business.facilities[0]?.name ?? '');
  await till.goTo('Products');
  return { till, email };
}

/** The positions of the form's buttons. Texts after a colon may change. */
const places = (form: Locator) =>
  form.getByRole('button').evaluateAll((controls) =>
    Object.fromEntries(
      controls.map((control) => {
        const { x, y } = control.getBoundingClientRect();
        const name = control.getAttribute('aria-label') ?? control.textContent ?? '';
        return [name.replace(/: .*/, ''), `${Math.round(x)} ${Math.round(y)}`];
      }),
    ),
  );

for (const size of SIZES) {
  test(`nothing at the till moves under the finger that changes a line, ${size.width} wide`, async ({
    page,
  }) => {
    const { till } = await openTill(page, size);
    await till.add('Quick Soap');
    await till.add('Quick Tea', { boxes: '1' });
    const pressEach = async (...names: string[]) => {
      for (const name of names) {
        const control = till.button(new RegExp(`^${name}`));
        await control.scrollIntoViewIfNeeded();
        const before = await places(till.form);
        await control.click({ clickCount: name.startsWith('Increase') ? 15 : 1, delay: 10 });
        expect(await places(till.form), name).toEqual(before);
      }
    };
    await pressEach('Increase Quantity, Quick Tea', 'Price of Quick Tea', 'Decrease Quantity, Quick Tea');
    await till.button('Entry of Quick Tea: box').click();
    await pressEach('Increase Extra pieces, Quick Tea', 'Price of Quick Tea', 'Increase boxes, Quick Tea');
    await expect(till.field('boxes, Quick Tea')).toHaveValue('30');
    await expect(till.field('Extra pieces, Quick Tea')).toHaveValue('15');
    // A message replaces the title.
    const tab = till.form.getByRole('tab', { name: 'Customer' });
    await expect(till.banner).toBeHidden();
    const before = await tab.boundingBox();
    await till.add('Quick Salt');
    await expect(till.banner).toBeVisible();
    expect(await tab.boundingBox()).toEqual(before);
    // The tax disappears from the summary above its switch, and a text appears below it.
    await till.goTo('Payment');
    const tax = till.form.getByRole('switch');
    const cash = till.form.getByRole('radio', { name: 'Cash', exact: true });
    await tax.click({ trial: true });
    const paymentBefore = [await tax.boundingBox(), await cash.boundingBox()];
    await tax.click();
    await expect(tax).not.toBeChecked();
    expect([await tax.boundingBox(), await cash.boundingBox()]).toEqual(paymentBefore);
  });

  test(`a quick hand's sale is booked as pressed, ${size.width} wide`, async ({ page }) => {
    const { email } = await openTill(page, size);
    const fillOne = (name: string, counter: string, times: number) => [
      `?${name}`,
      ...Array<string>(times).fill(`Increase ${counter}, ${name}`),
      'Add ',
    ];
    const steps = [
      ...fillOne('Quick Tea', 'boxes', 3),
      ...fillOne('Quick Soap', 'Qty:', 2),
      ...fillOne('Quick Salt', 'Qty:', 4),
      'Continue',
      'Complete Sale',
    ];
    expect(await workQuickly(page, steps)).toEqual([]);
    await expect(page).toHaveURL(/\/home$/);
    const sale = (await service.records(email)).sales.at(-1);
    expect(sale?.salesList).toMatchObject([36, 3, 5].map((quantity) => ({ product: { quantity } })));
  });
}
