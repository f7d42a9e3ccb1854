import { test } from '@playwright/test';
import { userOf } from '../../local-service/testing/testing';
import { button, changeManners, dialog, service, signIn } from '../support/flows';
import { Books, PRODUCT, SERVICE, SHOP, STORE, withTax } from './books';
import { deedsOf } from './deeds';
import { checkHome } from './figures';
import { type ScreenName, withScreensOpen } from './screens';
import { setUp } from './setUp';

// The test as a whole may take long, but not a single action.
test.use({ hasTouch: true, actionTimeout: 20_000 });

test('a first day of trade agrees with itself, after every change and on each screen that it touches', async ({
  page,
}) => {
  test.setTimeout(15 * 60_000);
  const books = new Books();
  const deeds = deedsOf(page);
  const change = (title: string, screens: ScreenName[], make: () => Promise<void>) =>
    test.step(title, () => withScreensOpen(page, books, screens, make));

  await test.step('the business is set up', async () => {
    const business = await service.createBusiness({ empty: true, branch: false, currency: 'NGN' });
    await changeManners(business);
    await signIn(page, userOf(business, 'admin'));
    await button(dialog(page, 'Onboarding'), 'Skip setup for now').click();
    await setUp(page);
    await checkHome(page, books);
  });

  await change('opening money is deposited', ['finances', 'accounts', 'cashHistory'], async () => {
    await deeds.deposit(300, 'Cash');
    await deeds.deposit(5000, 'Bank');
    books.cash += 300;
    books.bank += 5000;
  });

  await change('goods are ordered on credit', ['finances', 'liabilities', 'orders', 'supplies'], async () => {
    await deeds.orderOnCredit(90);
    books.ordered = 90;
    books.owedToSupplier += 90 * PRODUCT.cost;
  });

  await change('the goods arrive', ['products', 'lowStock', 'stock', 'orders', 'supplies'], async () => {
    await deeds.receiveIntoStore(90);
    books.move(STORE, 90);
  });

  await change(
    'the supplier is paid',
    ['accounts', 'finances', 'liabilities', 'orders', 'supplies'],
    async () => {
      await deeds.paySupplierByBank();
      books.bank -= books.owedToSupplier;
      books.owedToSupplier = 0;
    },
  );

  await change(
    'a transfer is asked for, which moves nothing yet',
    ['products', 'stock', 'transfers'],
    async () => {
      await deeds.askForTransfer(40);
      books.transfer = 'Pending';
    },
  );

  await change('the transfer is completed', ['products', 'stock', 'transfers'], async () => {
    await deeds.completeTransfer();
    books.transfer = 'Completed';
    books.move(STORE, -40);
    books.move(SHOP, 40);
  });

  await change(
    'a sale for cash',
    ['products', 'stock', 'accounts', 'cashHistory', 'cashFlow', 'sales'],
    async () => {
      await deeds.sell(12, 'Cash');
      books.sell(12, 'cash');
    },
  );

  await change(
    'a sale on credit',
    ['products', 'customers', 'creditors', 'accounts', 'finances', 'cashFlow', 'sales'],
    async () => {
      await deeds.sell(7, 'Credit');
      books.sell(7, 'owedByCustomer');
    },
  );

  // Returns can only be reached from the tabs, so no other screen can be open. The next step starts with the
  // stock and the till.
  await change('a part of the cash sale comes back', ['products', 'salesHub', 'returns'], async () => {
    await deeds.takeBackForCash(2);
    books.move(SHOP, 2);
    books.bills.returns.push(withTax(2 * PRODUCT.price));
    books.cash -= withTax(2 * PRODUCT.price);
  });

  await change(
    'a part of the debt is collected in cash',
    ['stock', 'customers', 'accounts', 'creditors'],
    async () => {
      await deeds.collectDebt(30, 'Cash');
      books.cash += 30;
      books.owedByCustomer -= 30;
    },
  );

  await change('the rest of the debt comes by bank', ['finances', 'creditors'], async () => {
    await deeds.collectDebt(books.owedByCustomer, 'Bank');
    books.bank += books.owedByCustomer;
    books.owedByCustomer = 0;
  });

  await change('a service is rendered', ['accounts', 'cashFlow', 'services'], async () => {
    await deeds.renderServiceForCash();
    books.services = { count: 1, amount: withTax(SERVICE.price) };
    books.cash += books.services.amount;
  });

  await change('a damage is written off', ['products', 'stock', 'damages'], async () => {
    await deeds.writeOffInStore(3);
    books.move(STORE, -3);
    books.bills.damages.push(3 * PRODUCT.price);
  });

  await change('an expense is paid', ['finances', 'accounts', 'cashHistory', 'expenses'], async () => {
    await deeds.payExpenseInCash(45.6);
    books.cash -= 45.6;
    books.expenses += 45.6;
  });

  await change('a loan is taken', ['accounts', 'finances', 'liabilities'], async () => {
    await deeds.borrowIntoBank(2000);
    books.bank += 2000;
    books.loan += 2000;
  });

  await change('an instalment is paid', ['accounts', 'finances', 'liabilities'], async () => {
    await deeds.payInstalmentByBank(175);
    books.bank -= 175;
    books.loan -= 175;
  });

  await change(
    'at closing, no change has touched another figure',
    ['products', 'stock', 'customers', 'cashFlow'],
    async () => {},
  );
});
