import { readFacility } from '@/domain/facilities/facility';
import { readProduct } from '@/domain/products/product';
import type { SaleEntries } from '@/domain/sales/form/saleEntries';
import { buildSale, buildSalesReturn } from '@/domain/sales/form/salePayload';
import { entriesWith, lineOf, SETTING } from '@/domain/sales/form/testing';
import { AccountService } from '@/services/accounts/account.service';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { ownPlace } from '@/stores/session/signedInPlace';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { roundMoney } from '@/utils/values/money';
import { sumOf } from '@/utils/values/numbers';
import { testing, userOf } from '../../../local-service/testing/testing';
import { withReturns } from './earlierReturns';
import { SalesService } from './sales.service';

const service = testing(API_CONFIG.BASE_URL);
const SELLER = { fName: 'Ben', lName: 'Stone' };
/** The share of the sale that is returned each time. */
const SHARES = [0.1, 0.3, 0.2, 0.3, 0.1];

const PRODUCTS = {
  tea: { sellingPrice: 3.33, wholesalePrice: 2.49 },
  boxes: { sellingPrice: 100 / 12, packagingUnit: 'box', unitsPerPackaging: 12 },
  rice: { sellingPrice: 8.35, baseUnit: 'kilogram', allowFractionalQuantity: true },
};

/** A shop with these products and a signed-in user. */
async function openShop() {
  const business = await service.createBusiness({ products: 0, branch: false });
  const { email, password } = userOf(business, 'manager');
  await useAuthStore.getState().login(email, password);
  const place = ownPlace();
  const [shop, store] = business.facilities.map(readFacility);
  const products: Record<string, ReturnType<typeof readProduct>> = {};
  for (const [name, fields] of Object.entries(PRODUCTS))
    products[name] = readProduct(await service.addProduct({ email, name, stock: [100, 100], ...fields }));
  const setting = { ...SETTING, accounts: await AccountService.getAccountSummary(place.tenantId) };
  const line = (name: keyof typeof PRODUCTS, quantity: number, more: object = {}) =>
    lineOf(products[name] as never, quantity, { facilityId: shop?.id, ...more });

  return {
    ...{ email, line, store: { facilityId: store?.id } },
    balance: async () => sumOf(Object.values((await service.records(email)).balances), Number),
    customer: async () => (await service.addCustomer({ email })) as never,
    async sell(entries: Partial<SaleEntries>) {
      const sale = buildSale(
        entriesWith({ defaultFacility: shop, ...entries }),
        setting,
        { ...place, ...SELLER },
        new Date(),
      );
      return SalesService.createSale({ ...place, sale });
    },
    /** Like the till: based on the current sale and its earlier returns. */
    async takeBack(id: string, saleItems: SaleEntries['saleItems']) {
      const sale = await SalesService.getSaleById(place.tenantId, id);
      if (!sale) throw new Error('The sale has gone');
      const originalSale = await withReturns(sale, place);
      const entries = entriesWith({
        ...{ formType: 'return', defaultFacility: shop, originalSale, saleItems },
        applyTax: sale.salesTaxAmount > 0,
      });
      const returnItem = buildSalesReturn(entries, setting, { ...place, ...SELLER }, new Date());
      await SalesService.createSalesReturn({ ...place, returnItem });
      return returnItem.totalAmount;
    },
  };
}

type Shop = Awaited<ReturnType<typeof openShop>>;

const inCashAndBank: Partial<SaleEntries> = {
  paymentType: 'split',
  splitPayments: [
    { key: 1, type: 'cash deposit', amount: '20.5', accountId: '' },
    { key: 2, type: 'bank deposit', amount: '12.8', accountId: '' },
  ],
};

test.each<[string, (shop: Shop) => Partial<SaleEntries>]>([
  ['with a discount', ({ line }) => ({ saleItems: [line('tea', 10)], discount: '1.25' })],
  [
    'with tax and a discount',
    ({ line }) => ({ saleItems: [line('tea', 10)], applyTax: true, discount: '0.7' }),
  ],
  ['in packs', ({ line }) => ({ saleItems: [line('boxes', 30)], applyTax: true })],
  ['paid in cash and by bank', ({ line }) => ({ saleItems: [line('tea', 10)], ...inCashAndBank })],
  [
    'on credit that was settled',
    ({ line }) => ({ saleItems: [line('tea', 20)], paymentType: 'debt deposit' }),
  ],
  [
    'from two facilities, in one of them wholesale',
    ({ line, store }) => ({
      saleItems: [line('tea', 10, { useWholesalePrice: true }), line('tea', 20, store)],
      discount: '3.1',
    }),
  ],
  ['by weight', ({ line }) => ({ saleItems: [line('rice', 1.7), line('tea', 10)], applyTax: true })],
  [
    'wholesale',
    ({ line }) => ({ saleItems: [line('tea', 10, { useWholesalePrice: true })], applyTax: true }),
  ],
])('a sale %s that comes back bit by bit is refunded with what was paid for it', async (_, entriesOf) => {
  const shop = await openShop();
  const before = await shop.balance();
  const entries = entriesOf(shop);
  const isOnCredit = entries.paymentType === 'debt deposit';
  const saleId = await shop.sell({ ...entries, saleCustomer: isOnCredit ? await shop.customer() : null });
  const paid = roundMoney((await shop.balance()) - before);
  if (isOnCredit) await service.payDebt({ email: shop.email, recordId: saleId, amount: paid });

  const refunds: number[] = [];
  for (const share of SHARES) {
    // Everything is returned to one facility.
    const lines = (entries.saleItems ?? []).map((line) => ({ ...line, quantity: line.quantity * share }));
    refunds.push(await shop.takeBack(saleId, lines));
  }
  expect([sumOf(refunds, Number), await shop.balance()]).toEqual([paid, before]);
});
