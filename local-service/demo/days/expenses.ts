import { addExpenseType, recordExpense, typeNamed } from '../../features/expenses/expenses';
import { found } from '../../http/refusal';
import { toCents } from '../../ledgers';
import { type Day, firstAccount, scaleOf } from '../day';

export const INTEREST = 'Loan Interest';

/**
 * What is paid, how often in days, how many days ago for the last time, from which account, and the minimum and
 * maximum. The first two are also paid today, so that no month is ever empty.
 */
const SPENDING = [
  ['Rent', 'Shop rent', 31, 0, 'bank', 450, 450],
  ['Wages', 'Weekly pay of the staff', 7, 0, 'bank', 560, 640],
  ['Utilities', 'Light and water', 29, 1, 'bank', 70, 110],
  ['Fuel', 'Fuel for deliveries', 6, 2, 'pos', 12, 30],
  ['Upkeep', 'Cleaning and small repairs', 9, 3, 'cash', 8, 25],
] as const;

export function expensesDay({ place, ago, first, chance, staff, at }: Day): void {
  if (first) {
    for (const [name, description] of SPENDING) addExpenseType(place, { name, description });
    addExpenseType(place, { name: INTEREST, description: 'Interest paid on loans' });
  }
  for (const [name, description, everyDays, last, kind, least, most] of SPENDING) {
    if (ago % everyDays !== last) continue;
    const amount = toCents((least + chance.next() * (most - least)) * scaleOf(place));
    at(0.5 + chance.next() / 2, (now) => {
      const { id, accountNumber } = firstAccount(place, kind);
      if (place.money.balance(id) < amount) return;
      const expenseTypeId = found(typeNamed(place, name), 'Expense type').id;
      const paid = { paymentType: `${kind} withdrawal` as const, accountNumber, amount };
      recordExpense(place, { expenseTypeId, description, ...paid }, { by: staff('manager'), at: now });
    });
  }
}
