import { readFileSync } from 'node:fs';
import { expect, type Locator, type Page } from '@playwright/test';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import { type TestBusiness, userOf } from '../../local-service/testing/testing';
import { dialog, named, service } from '../support/flows';

/** An attendant and two products: tea in boxes of 12 at 2.00 per piece, and rice at 8.00 per kilogram. */
export async function stockTheTill(business: TestBusiness, where: 'main' | 'branch' = 'main') {
  const user = userOf(business, 'attendant', where);
  const { email } = user;
  const tea = await service.addProduct({
    email,
    name: 'Till Tea',
    stock: [60, 20],
    sellingPrice: 2,
    wholesalePrice: 1.5,
    packagingUnit: 'box',
    unitsPerPackaging: 12,
    barcode: 'TEA-12',
  });
  await service.addProduct({
    email,
    name: 'Till Rice',
    stock: [10],
    sellingPrice: 8,
    baseUnit: 'kilogram',
    allowFractionalQuantity: true,
  });
  const facilities = where === 'main' ? business.facilities : business.branchFacilities;
  const [shop = '', store = ''] = facilities.map(({ name }) => name);
  return { user, email, tea, shop, store };
}

/** Helpers to use the sale form like a user. */
export function tillOf(page: Page) {
  const form = dialog(page, /^New (Sale|Return)$/);
  const button = (name: string | RegExp, within: Locator = form) => named(within, 'button', name);
  const field = (name: string, within: Locator = form) => within.getByRole('textbox', { name, exact: true });
  const row = (name: string) => form.getByRole('group', { name, exact: true });
  const goTo = (step: string) => form.getByRole('tab', { name: step }).click();

  async function find(name: string) {
    await field('Search products').fill(name);
    await field('Search products').press('Enter');
    return row(name);
  }

  async function add(name: string, quantities: Record<string, string> = {}) {
    const found = await find(name);
    for (const [label, text] of Object.entries(quantities))
      await field(`${label}, ${name}`, found).fill(text);
    await button(/^Add /, found).click();
    await expect(field('Search products')).toBeFocused();
  }

  return {
    form,
    button,
    field,
    row,
    goTo,
    find,
    add,
    banner: form.getByRole('status'),
    line: (name: string) => form.getByRole('listitem', { name, exact: true }),
    choose: (name: string | RegExp) => named(form, 'radio', name).click(),

    async open(title: 'New Sale' | 'Sales Return', facility: string) {
      await page.getByRole('button', { name: 'Create', exact: true }).click();
      await page.getByRole('button', { name: title }).last().click();
      await button(facility).click();
      await button('Continue').click();
    },

    /** 72.00, plus 7.5% tax, minus 2.40: 75.00. Ends on the payment step. */
    async fillBasket() {
      await goTo('Products');
      await add('Till Tea', { boxes: '2', 'Extra pieces': '6' });
      await add('Till Rice', { 'Qty:': '1.5' });
      await field('Discount').fill('2.40');
      await button('Continue').click();
    },
  };
}

/** Decodes the QR code on a printed page. */
export async function readReceiptCode(page: Page, receipt: string): Promise<unknown> {
  const decoder = readFileSync(require.resolve('zxing-wasm/reader/zxing_reader.wasm'));
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(decoder).buffer } });
  const paper = await page.context().newPage();
  await paper.setContent(receipt);
  const [code] = await readBarcodes(new Uint8Array(await paper.getByAltText('QR code').screenshot()));
  await paper.close();
  return JSON.parse(code?.text ?? 'null');
}
