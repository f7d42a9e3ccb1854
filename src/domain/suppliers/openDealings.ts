import type { Supply } from '@/domain/supplies/supply';
import { isOpenSupply, isUnpaid, payableAmount, plainly } from '@/domain/supplies/supplyRules';
import { type Money, sumMoney } from '@/utils/values/money';
import { counted } from '@/utils/values/texts';
import type { CreditNote } from './creditNote';

/**
 * The debts, orders and credit notes that could never be settled without the supplier. Undefined if there are
 * none.
 *
 * @param notes all that the service lists, perhaps including a used one
 */
export function openDealings(
  supplies: readonly Supply[],
  notes: readonly CreditNote[],
  money: Money,
): string | undefined {
  const debts = supplies.filter(isUnpaid);
  const orders = supplies.filter((supply) => isOpenSupply(plainly(supply)) && !isUnpaid(supply));
  const credits = notes.filter(({ availableBalance }) => availableBalance > 0);
  const open = [
    debts.length > 0 &&
      `${counted(debts.length, 'unpaid supply', 'unpaid supplies')}: ${money(sumMoney(debts, payableAmount))}`,
    orders.length > 0 && `${counted(orders.length, 'order')} not fully delivered`,
    credits.length > 0 &&
      `${counted(credits.length, 'credit note')}: ${money(sumMoney(credits, (note) => note.availableBalance))}`,
  ].filter((line) => line !== false);
  if (open.length === 0) return undefined;
  return ['Still open with this supplier:', ...open.map((line) => `• ${line}`)].join('\n');
}
