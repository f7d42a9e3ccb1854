import { readAccount } from '@/domain/accounts/account';
import { readFacility } from '@/domain/facilities/facility';
import { readProduct } from '@/domain/products/product';
import { newSaleEntries, type SaleEntries, type SaleSetting } from './saleEntries';
import type { SaleLine } from './saleLine';

export const A = readFacility({ id: 'a', name: 'A' });
export const B = readFacility({ id: 'b', name: 'B' });
export const IN_BOXES = { packagingUnit: 'box', unitsPerPackaging: 12 };

/** Tea at 2.00 per piece, with the given stock in each facility. */
export function tea(stock: Record<string, number>, more: object = {}) {
  const facilityBreakdown = Object.fromEntries(
    Object.entries(stock).map(([id, quantity]) => [id, { quantity }]),
  );
  return readProduct({
    id: 'tea',
    name: 'Tea',
    baseUnit: 'piece',
    costPrice: 1,
    sellingPrice: 2,
    facilityBreakdown,
    ...more,
  });
}

export function lineOf(
  product: SaleLine['product'],
  quantity: number,
  more: Partial<SaleLine> = {},
): SaleLine {
  return { key: 1, product, facilityId: 'a', facilityName: 'A', quantity, useWholesalePrice: false, ...more };
}

export function entriesWith(more: Partial<SaleEntries> = {}): SaleEntries {
  return { ...newSaleEntries(more.formType ?? 'sale'), applyTax: false, defaultFacility: A, ...more };
}

/** A business with two bank accounts and no card terminal. */
export const SETTING: SaleSetting = {
  tax: { isEnabled: true, name: 'VAT', percent: 10 },
  accounts: {
    cash: readAccount({ id: 'cash' }),
    debt: readAccount({ id: 'debt' }),
    banks: [
      readAccount({ id: 'first', accountNumber: '01' }),
      readAccount({ id: 'second', accountNumber: '02' }),
    ],
    posAccounts: [],
  },
  readings: { cash: 'read', debt: 'read', bank: 'read', pos: 'read' },
  formatCurrency: (amount) => `$${amount.toFixed(2)}`,
};
