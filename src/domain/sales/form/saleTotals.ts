import { calculateTotal, type Tax, type Totals } from '@/domain/shared/checkout';
import { sumOf, typedAmount } from '@/utils/values/numbers';
import type { SaleEntries } from './saleEntries';
import { lineAmount } from './saleLine';

/** What a sale or a return comes to while it is entered. */
export function saleTotals({ saleItems, applyTax, discount }: SaleEntries, tax: Tax): Totals {
  const subtotal = sumOf(saleItems, lineAmount);
  return calculateTotal(subtotal, applyTax ? tax.percent : 0, typedAmount(discount));
}
