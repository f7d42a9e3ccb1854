import { expect, type Page } from '@playwright/test';
import { userOf } from '../../local-service/testing/testing';
import { button, catchPrints, dialog, fillIn, service, settled, signIn, test } from '../support/flows';
import { deskOf } from './creditDesk';

async function openSalon(page: Page, where: 'main' | 'branch' = 'main') {
  const business = await service.createBusiness();
  const user = userOf(business, 'manager', where);
  await service.addService({ email: user.email, name: 'Salon Braids', price: 100 });
  await service.addService({ email: user.email, name: 'Salon Wash', price: 50 });
  await service.addCustomer({ email: user.email, fName: 'Zuri', lName: 'Kamau' });
  await signIn(page, user);
  await page.goto('/services?activeTab=rendered');
  return { business, email: user.email };
}

async function find(page: Page, noun: 'customers' | 'services', name: string) {
  const search = dialog(page, 'Render Service').getByRole('textbox', { name: `Search ${noun}` });
  await search.fill(name);
  await search.press('Enter');
  await button(page, name).click();
}

/** 150.00, plus 7.5% tax, minus 10.00. */
async function enterServices(page: Page, method: string) {
  await button(page, 'Render Service').click();
  const form = dialog(page, 'Render Service');
  await find(page, 'customers', 'Zuri Kamau');
  for (const name of ['Salon Braids', 'Salon Wash']) await find(page, 'services', name);
  await form.getByLabel('Discount').fill('10');
  await form.getByRole('radio', { name: method, exact: true }).click();
  await expect(form.getByText('$151.25', { exact: true })).toBeVisible();
  return form;
}

test('a service is created, switched off, printed and deleted', async ({ page }) => {
  const pages = await catchPrints(page);
  await openSalon(page);
  await page.getByRole('tab', { name: 'Services' }).click();
  await button(page, 'New Service').click();
  await page.getByLabel('Service Name *').fill('Salon Nails');
  await page.getByLabel('Price *').fill('1,250.50');
  await page.getByLabel('Duration (mins) *').fill('45');
  await button(page, 'Create Service').dblclick();
  await button(page, 'Edit Salon Nails').click();
  await expect(page.getByLabel('Duration (mins) *')).toHaveValue('45');
  await page.getByRole('switch', { name: 'Active' }).click();
  await button(page, 'Update Service').click();
  await expect(page.getByText('inactive', { exact: true })).toBeVisible();

  await button(page, 'Render Service').click();
  await page.getByRole('dialog').getByRole('textbox', { name: 'Search services' }).fill('Salon');
  await expect(page.getByRole('dialog').getByText('Salon Wash')).toBeVisible();
  await expect(page.getByRole('dialog').getByText('Salon Nails', { exact: true })).toBeHidden();
  await expect(page.getByText('Inactive, so not offered: Salon Nails')).toBeVisible();
  await settled(page);
  await page.keyboard.press('Escape');

  await button(page, 'Print Salon Nails').click();
  await expect.poll(() => pages[0]).toContain('$1,250.50');
  await button(page, 'Delete Salon Nails').click();
  await button(page, 'Delete').click();
  await expect(page.getByText('Service deleted successfully')).toBeVisible();
  await expect(button(page, 'Edit Salon Nails')).toBeHidden();
});

for (const [method, account, where] of [
  ['Cash', 'cash', 'main'],
  ['Bank', 'bank', 'branch'],
  ['POS', 'pos', 'main'],
  ['Credit', 'debt', 'branch'],
] as const) {
  test(`services paid by ${method} at the ${where} location reach the ${account} account once`, async ({
    page,
  }) => {
    const { business, email } = await openSalon(page, where);
    const elsewhere = userOf(business, 'manager', where === 'main' ? 'branch' : 'main').email;
    const [before, beforeElsewhere] = [await service.records(email), await service.records(elsewhere)];
    const form = await enterServices(page, method);
    await button(page, 'Complete').dblclick();
    await expect(form).toBeHidden();

    if (account === 'bank' || account === 'pos') {
      expect((await service.records(email)).balances).toEqual(before.balances);
      await button(page, /^Pay /).dblclick();
      await expect(page.getByText('Service marked as paid')).toBeVisible();
    }
    const after = await service.records(email);
    expect(after.renderedServices).toHaveLength(1);
    expect(after.balances).toEqual({ ...before.balances, [account]: before.balances[account] + 151.25 });
    expect((await service.records(elsewhere)).balances).toEqual(beforeElsewhere.balances);
    await button(page, /^View /).click();
    await expect(page.getByRole('dialog').getByText('Zuri Kamau', { exact: true })).toBeVisible();
  });
}

test('a new customer takes a new service on credit, and pays it at the creditors', async ({ page }) => {
  const { email } = await openSalon(page);
  const before = (await service.records(email)).balances;
  const desk = deskOf(page);
  await button(page, 'Render Service').click();
  const form = desk.sheet('Render Service');

  await form.getByRole('textbox', { name: 'Search customers' }).fill('Abby');
  await button(page, /^Create /).click();
  await fillIn(desk.sheet('New Customer'), {
    'First Name *': 'Abby',
    'Last Name *': 'Owing',
    'Phone Number *': '0803',
    'Address *': 'Hill Road',
  });
  await button(page, 'Create Customer').click();
  await button(page, /^Abby Owing/).click();

  await form.getByRole('textbox', { name: 'Search services' }).fill('Manicure');
  await button(page, /^Create /).click();
  await fillIn(desk.sheet('New Service'), {
    'Service Name *': 'Manicure',
    'Price *': '40',
    'Duration (mins) *': '30',
  });
  await button(page, 'Create Service').click();
  await button(page, /^Manicure/).click();

  await form.getByRole('radio', { name: 'Credit', exact: true }).click();
  await button(page, 'Complete').click();
  await expect(form).toBeHidden();
  expect((await service.records(email)).balances).toEqual({ ...before, debt: before.debt + 43 });

  await desk.openCreditors();
  await button(page, /^Pay Abby Owing/).click();
  await button(page, 'Receive').dblclick();
  await desk.acknowledge('Payment of $43.00 processed successfully for Abby Owing!');
  const after = await service.records(email);
  expect(after.balances).toEqual({ ...before, cash: before.cash + 43 });
  expect(after.renderedServices).toMatchObject([{ status: 'paid', outstandingAmount: 0 }]);
});

test('after a refusal and a lost answer the entries stay, and nothing is sent unasked', async ({ page }) => {
  const { email } = await openSalon(page);
  const form = await enterServices(page, 'Cash');
  const fault = { email, method: 'POST', path: '/render/new' } as const;
  await service.addFault({ ...fault, kind: 'refuse', status: 400, body: { message: 'Closed today' } });
  await button(page, 'Complete').click();
  await expect(form.getByText('Closed today').first()).toBeVisible();

  await service.addFault({ email, path: '/render/all', kind: 'lost before', share: 1 });
  await service.addFault({ ...fault, kind: 'lost after' });
  await button(page, 'Complete').click();
  await expect(form.getByText('This may have gone through').first()).toBeVisible();
  await button(page, 'Complete').click();
  await dialog(page, 'Send again?').getByRole('button', { name: 'Cancel' }).click();
  await expect(form.getByText('$151.25', { exact: true })).toBeVisible();

  // The next customer's form is empty, but a service in doubt is still asked about.
  await button(page, 'Clear All').click();
  await expect(form.getByText('Zuri Kamau')).toBeHidden();
  await find(page, 'services', 'Salon Wash');
  await expect(form.getByText('$53.75', { exact: true })).toBeVisible();
  await button(page, 'Complete').click();
  await dialog(page, 'Send again?').getByRole('button', { name: 'Cancel' }).click();
  expect((await service.records(email)).renderedServices).toHaveLength(1);
});
