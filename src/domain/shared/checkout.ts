import { creditFigures } from '@/domain/customers/creditFigures';
import type { Customer } from '@/domain/customers/customer';
import type { Tenant } from '@/domain/session/session';
import { exceeds, type Money, roundMoney } from '@/utils/values/money';
import { safeNumber } from '@/utils/values/numbers';
import { readFlag } from '@/utils/values/records';

/** The tax that a business charges on goods and services. */
export interface Tax {
  /** Whether it is charged unless somebody switches it off. */
  isEnabled: boolean;
  /** Empty where the business gave it none. */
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

/** What a customer is charged. Nothing in it is rounded: amounts are shown and compared to the cent, and sent whole. */
export interface Totals {
  subtotal: number;
  tax: number;
  discount: number;
  total: number;
}

/** A business that has switched its tax off since charges none, whatever was entered before. */
export const isTaxed = ({ applyTax }: { applyTax: boolean }, tax: Tax) => applyTax && tax.isEnabled;

export function calculateTax(subtotal: number, percent: number): number {
  return (subtotal * percent) / 100;
}

/** The tax is on the whole subtotal; the discount comes off last. With the tax switched off its percent is 0. */
export function calculateTotal(subtotal: number, percent: number, discount: number): Totals {
  const tax = calculateTax(subtotal, percent);
  const total = subtotal + tax - discount;
  // A discount of everything, typed in cents, can be a fraction of a cent more than everything.
  const isFree = total < 0 && !exceeds(discount, subtotal + tax);
  return { subtotal, tax, discount, total: isFree ? 0 : total };
}

/** Why a discount can't be given: it would raise the total, or take it below nothing. */
export function discountProblem(
  { subtotal, tax, discount }: Totals,
  formatCurrency: Money,
): string | undefined {
  if (discount >= 0 && !exceeds(discount, subtotal + tax)) return undefined;
  return `Discount must be between 0 and ${formatCurrency(subtotal + tax)}`;
}

/**
 * Where a customer would stand after taking so much on credit. Null where no limit applies: no customer, a limit of 0,
 * or nothing on credit. Reaching the limit exactly is allowed.
 */
export function checkCreditLimit(customer: Customer | null, onCredit: number) {
  if (!customer || onCredit <= 0) return null;
  const figures = creditFigures(customer);
  if (figures.limit <= 0) return null;
  const projected = figures.used + roundMoney(onCredit);
  return {
    ...figures,
    isExceeded: exceeds(projected, figures.limit),
    /** What is left of the limit afterwards. */
    rest: roundMoney(figures.limit - projected),
  };
}
