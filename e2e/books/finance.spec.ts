import { expect } from '@playwright/test';
import { userOf } from '../../local-service/testing/testing';
import { sumOf } from '../../src/utils/values/numbers';
import { button, choice, field, figure, service, signIn, test, visit } from '../support/flows';
import { quietShop } from './office';

const DASHBOARD = '/finance/finance-dashboard';
const CASH_FLOW = '/finance/cash-flow';

const dollars = (amount: number) => amount.toLocaleString('en-US', { style: 'currency', currency: 'USD' });
const several = <Row>(count: number, make: (number: number) => Row) =>
  Array.from({ length: count }, (_, index) => make(index + 1));

test("the dashboard's totals are those of all records, and a failed one leaves the others", async ({
  page,
}) => {
  const { accountant, email } = await quietShop();
  await service.addAssets(
    email,
    several(130, (number) => ({ name: `Shelf ${number}`, initial_value: 10 })),
  );
  await service.addLiabilities(
    email,
    several(230, (number) => ({ name: `Loan ${number}`, initial_amount: 5, history: [{ amount: 2 }] })),
  );
  const supplies = await Promise.all(several(120, () => service.orderSupply({ email, delivered: true })));
  const owed = dollars(sumOf(supplies, (supply) => supply.totalAmount));

  const mend = await service.addFault({
    email,
    path: '/assets$',
    kind: 'refuse',
    status: 400,
    body: { message: 'Not today' },
  });
  await visit(page, accountant, DASHBOARD);
  await expect(page.getByText('Not today')).toBeVisible();
  await expect(figure(page, 'Total Assets', '—')).toBeVisible();
  await expect(figure(page, 'Total Liabilities', '$690.00')).toBeVisible();
  await expect(figure(page, 'Supplier Debt', owed)).toBeVisible();
  // All supplies came from one supplier, whose row has the whole sum, too.
  await expect(page.getByText(owed, { exact: true })).toHaveCount(3);
  await expect(figure(page, 'Cash Balance', '$250.00')).toBeVisible();

  await mend();
  await button(page, 'Try Again').click();
  await expect(figure(page, 'Total Assets', '$1,300.00')).toBeVisible();
  await expect(page.getByText('Not today')).toBeHidden();
});

test("the cash flow is the period's sales, services and growth, as bars and as a line", async ({ page }) => {
  const { accountant, email } = await quietShop();
  const sale = await service.recordSale({ email });
  const rendered = await service.renderService({ email });
  await service.addAssets(email, [
    { name: 'Fund', initial_value: 1000, history: [{ adjustment_type: 'increase', amount: 40 }] },
  ]);
  const at = new Date(Date.now() - 20 * 24 * 60 * 60 * 1000).toISOString();
  const earlier = await service.recordSale({ email, at });

  await visit(page, accountant, CASH_FLOW);
  await expect(figure(page, 'Sales Revenue', dollars(sale.totalAmount))).toBeVisible();
  await expect(figure(page, 'Service Revenue', dollars(rendered.totalAmount))).toBeVisible();
  await expect(figure(page, 'Asset Value', '$1,040.00')).toContainText('Growth: $40.00');
  const inflow = dollars(sale.totalAmount + rendered.totalAmount + 40);
  await expect(page.getByText(inflow).first()).toBeVisible();
  // The hour's bar, whose figure has no currency symbol.
  await expect(page.getByText(inflow.slice(1), { exact: true })).toBeAttached();
  await choice(page, 'Line').click();
  await expect(page.getByRole('img', { name: 'Line chart' })).toContainText(inflow);

  await choice(page, 'Custom').click();
  await button(page, 'Apply').click();
  await expect(figure(page, 'Sales Revenue', dollars(sale.totalAmount + earlier.totalAmount))).toBeVisible();
  await expect(choice(page, 'Line')).toBeChecked();

  // Loads that failed because of the network are retried automatically.
  await page.context().setOffline(true);
  await choice(page, 'Day').click();
  await expect(button(page, 'Try Again')).toBeVisible();
  await page.context().setOffline(false);
  await expect(figure(page, 'Sales Revenue', dollars(sale.totalAmount))).toBeVisible();
});

test("a period's figure leads to the records of that period", async ({ page }) => {
  const { accountant, email } = await quietShop();
  const at = new Date(Date.now() - 40 * 86_400_000).toISOString();
  const rent = { type: 'Rent', paymentType: 'bank withdrawal', amount: 10 } as const;
  await service.recordExpenses(email, [{ ...rent, at }, rent]);
  await service.renderService({ email });
  for (const time of [at, undefined]) await service.recordSale({ email, at: time });

  await visit(page, accountant, CASH_FLOW);
  await choice(page, 'Custom').click();
  await field(page, 'From Date:').fill(at.slice(0, 10));
  await button(page, 'Apply').click();
  await button(page, /Sales Revenue/).click();
  await expect(page.getByText('Showing 2 of 2 sales')).toBeVisible();
  await page.goBack();
  await button(page, /Service Revenue/).click();
  await expect(page.getByText('Showing 1 of 1 rendered services')).toBeVisible();

  await page.goto(DASHBOARD);
  await button(page, 'Period: This Month').click();
  await choice(page, 'All Time').click();
  await button(page, /^\$20\.00 Total Expenses/).click();
  await expect(button(page, 'Period: All time')).toBeVisible();
  await expect(figure(page, 'Total Expenses', '$20.00')).toBeVisible();
});

test('in a browser, which has no pull-to-refresh, a button reloads the figures', async ({ page }) => {
  const { accountant, email } = await quietShop();
  let earned = 0;
  const screens = [
    [DASHBOARD, 'Cash Balance', 250],
    ['/finance/accounts/summary', 'Cash', 250],
    [CASH_FLOW, 'Sales Revenue', 0],
  ] as const;
  await signIn(page, accountant);
  for (const [address, title, start] of screens) {
    await page.goto(address);
    await expect(figure(page, title, dollars(start + earned))).toBeVisible();
    earned += (await service.recordSale({ email })).totalAmount;
    await button(page, 'Refresh').click();
    await expect(figure(page, title, dollars(start + earned))).toBeVisible();
  }
});

test('an attendant gets neither dashboard', async ({ page }) => {
  const { business } = await quietShop();
  await visit(page, userOf(business, 'attendant'), CASH_FLOW);
  await expect(page.getByText('Access Denied')).toBeVisible();
  await button(page, 'Go back').click();
  await expect(page).toHaveURL('/home');
  await page.goto(DASHBOARD);
  await expect(page).toHaveURL('/home');
});
