import type { AccountSummary } from '@/domain/accounts/account';
import type { PaymentType } from '@/domain/accounts/paymentType';
import type { Customer } from '@/domain/customers/customer';
import type { Facility } from '@/domain/facilities/facility';
import type { Tax } from '@/domain/shared/checkout';
import type { Money } from '@/utils/values/money';
import type { OwnText } from '@/utils/values/ownText';
import type { OriginalSale } from '../returnedGoods';
import type { SaleLine, UnitModes } from './saleLine';

export type SaleFormType = 'sale' | 'return';

/** One part of a split payment while it is entered. */
export interface SplitEntry {
  key: number;
  type: PaymentType;
  /** As typed. */
  amount: string;
  accountId: string;
}

/** All that was entered for a sale or a return. Amounts, accounts and texts follow from it. */
export interface SaleEntries {
  formType: SaleFormType;
  defaultFacility: Facility | null;
  originalSale: OriginalSale | null;
  /** None for a walk-in. */
  saleCustomer: Customer | null;
  /** The customer came with the original sale, and gives way to the next one's. */
  isCustomerOfSale: boolean;
  saleItems: SaleLine[];
  unitModes: UnitModes;
  /** As typed. Until then null in a return, which gives back its share of the sale's discount. */
  discount: string | null;
  /** Counts only while there is a tax: see `isTaxed`. */
  applyTax: boolean;
  paymentType: PaymentType;
  /** Counts only while it is an account of the payment type; otherwise the first of those does. */
  accountId: string;
  splitPayments: SplitEntry[];
  description: OwnText;
}

/** What the rules of the form need to know of the business. */
export interface SaleSetting {
  tax: Tax;
  /** Null until they have arrived. */
  accounts: AccountSummary | null;
  formatCurrency: Money;
}

export interface FormAlert {
  type: 'success' | 'error' | 'warning' | 'info';
  message: string;
}

export function newSaleEntries(formType: SaleFormType): SaleEntries {
  return {
    formType,
    defaultFacility: null,
    originalSale: null,
    saleCustomer: null,
    isCustomerOfSale: false,
    saleItems: [],
    unitModes: {},
    discount: formType === 'sale' ? '0' : null,
    applyTax: true,
    paymentType: formType === 'sale' ? 'cash deposit' : 'cash withdrawal',
    accountId: '',
    splitPayments: [],
    description: null,
  };
}

/** Tells a further line or part from those that are there, whatever is changed in it later. */
export function nextKey(others: { key: number }[]): number {
  return Math.max(0, ...others.map(({ key }) => key)) + 1;
}
