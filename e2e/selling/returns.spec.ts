import { expect } from '@playwright/test';
import { userOf } from '../../local-service/testing/testing';
import { service, signIn, test } from '../support/flows';
import { stockTheTill, tillOf } from './till';

test('a return pays back what was paid for its own sale, to its own customer', async ({ page, business }) => {
  const { user, email, tea, shop, store } = await stockTheTill(business);
  const manager = await service.as(userOf(business, 'manager'));
  const products = `/api/tenants/${business.tenantId}/products`;
  const salt = await service.addProduct({ email, name: 'Till Salt', stock: [9], sellingPrice: 1 });
  const sell = (productId: string, order: object = {}) =>
    service.recordSale({ email, lines: [{ productId, quantity: 10 }], ...order });
  const nora = await service.addCustomer({ email, fName: 'Nora', lName: 'Quist' });
  const abby = await service.addCustomer({ email, fName: 'Abby', lName: 'Owing' });
  const onCredit = await sell(tea.id, { customerId: abby.id, paymentType: 'debt deposit' });
  const pending = await sell(tea.id, { paymentType: 'bank deposit', pending: true });
  const mistaken = await sell(tea.id, { customerId: abby.id });
  const sale = await sell(tea.id, { customerId: nora.id, taxed: true, discount: 2.5 });
  const ofSalt = await service.recordSale({ email, lines: [{ productId: salt.id, quantity: 1 }] });
  await manager('DELETE', `${products}/${salt.id}`);
  const { cash } = (await service.records(email)).balances;

  await signIn(page, user);
  const till = tillOf(page);
  const drop = () => till.button(/^Remove Sale/).click();
  async function pick({ id }: { id: string }) {
    await till.field('Search sales').fill(id);
    await till.button(`Sale #${id}`).click();
  }

  await till.open('Sales Return', store);
  await till.goTo('Facility');
  await till.field('Search facilities').fill(shop);
  await expect(till.button('Continue')).toBeDisabled();
  await till.button(shop).click();
  await till.button('Continue').click();
  await till.field('Search sales').fill('Owing');
  await expect(till.form).toContainText("Unpaid credit sales aren't listed.");
  await till.field('Search sales').fill(onCredit.id);
  await expect(till.banner).toContainText('Please settle the outstanding amount first.');
  await pick(pending);
  await expect(till.banner).toContainText("Please confirm this sale's payment first.");

  await pick(mistaken);
  await drop();
  await manager('DELETE', `/api/tenants/${business.tenantId}/customers/${abby.id}`);
  await pick(mistaken);
  await expect(till.banner).toContainText(
    'Abby Owing has been deleted. The return goes to a walk-in customer.',
  );
  await drop();

  await pick(ofSalt);
  await till.goTo('Products');
  await till.field('Search products').fill('till s');
  await expect(till.banner).toContainText('Till Salt has been deleted. Restore it to take it back.');
  await till.goTo('Original Sale');
  await drop();

  // 20.00, plus 1.50 tax, minus 2.50 discount: 19.00.
  await pick(sale);
  await till.field('Search sales').fill(ofSalt.id);
  await till.button('Continue').click();
  await expect(till.banner).toContainText('Please select the sale from the list');
  await till.button('Clear search').click();
  await till.goTo('Products');
  await till.add('Till Tea', { 'Extra pieces': '4' });
  await expect(till.form).toContainText('Total:$7.60');
  await till.button('Increase boxes, Till Tea').click();
  await till.button('Continue').click();
  await till.button('Complete Return').click();
  await expect(till.banner).toContainText('Till Tea: Only 10 pieces can be returned');
  await till.button('Back').click();
  await till.button('Decrease boxes, Till Tea').click();
  await till.button('Continue').click();
  await expect(till.field('Description')).toHaveValue(/Total: \$7.60 .* Customer: Nora Quist/);
  await manager('DELETE', `${products}/${tea.id}`);
  await till.button('Complete Return').click();
  await expect(till.banner).toContainText('Product not found');
  await manager('POST', `${products}/${tea.id}/restore`);
  await till.button('Complete Return').click();
  await expect(page).toHaveURL(/\/home$/);
  expect((await service.records(email)).balances.cash).toBeCloseTo(cash - 7.6);
});
