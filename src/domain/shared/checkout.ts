import { creditFigures } from '@/domain/customers/creditFigures';
import type { Customer } from '@/domain/customers/customer';
import type { Tenant } from '@/domain/session/session';
import { exceeds, type Money, roundMoney } from '@/utils/values/money';
import { exact, safeNumber } from '@/utils/values/numbers';
import { readFlag } from '@/utils/values/records';

/** The tax that a business charges on goods and services. */
export interface Tax {
  /** Whether it is charged by default. */
  isEnabled: boolean;
  /** Empty if the business hasn't named it. */
  name: string;
  percent: number;
}

export function taxOf(tenant: Pick<Tenant, 'is_tax_enabled' | 'tax_name' | 'taxPercentile'> | null): Tax {
  return {
    isEnabled: readFlag(tenant?.is_tax_enabled) ?? false,
    name: tenant?.tax_name || '',
    percent: safeNumber(tenant?.taxPercentile),
  };
}

/** What a customer is charged, unrounded: displayed and compared in cents, but sent in full precision. */
export interface Totals {
  subtotal: number;
  tax: number;
  discount: number;
  total: number;
}

/** If the business has switched its tax off in the meantime, none is charged. */
export const isTaxed = ({ applyTax }: { applyTax: boolean }, tax: Tax) => applyTax && tax.isEnabled;

export function calculateTax(subtotal: number, percent: number): number {
  return exact((subtotal * percent) / 100);
}

/** The tax applies to the whole subtotal, before the discount. `percent` is 0 if the tax is switched off. */
export function calculateTotal(subtotal: number, percent: number, discount: number): Totals {
  const tax = calculateTax(subtotal, percent);
  const total = exact(subtotal + tax - discount);
  // A discount of 100% is typed in cents, and may exceed the total by a fraction of a cent.
  const isFree = total < 0 && !exceeds(discount, subtotal + tax);
  return { subtotal, tax, discount, total: isFree ? 0 : total };
}

/** Why a discount is invalid: it is negative, or higher than the total. */
export function discountProblem(
  { subtotal, tax, discount }: Totals,
  formatCurrency: Money,
): string | undefined {
  if (discount >= 0 && !exceeds(discount, subtotal + tax)) return undefined;
  return `Discount must be between 0 and ${formatCurrency(subtotal + tax)}`;
}

/**
 * The customer's credit after this purchase. Null if no limit applies: no customer, a limit of 0, or nothing
 * on credit. Reaching the limit exactly is allowed.
 */
export function checkCreditLimit(customer: Customer | null, onCredit: number) {
  if (!customer || onCredit <= 0) return null;
  const figures = creditFigures(customer);
  if (figures.limit <= 0) return null;
  const projected = figures.used + roundMoney(onCredit);
  return {
    ...figures,
    isExceeded: exceeds(projected, figures.limit),
    /** The remaining credit afterwards. */
    rest: roundMoney(figures.limit - projected),
  };
}
