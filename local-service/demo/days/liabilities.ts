import { postMovement } from '../../features/accounts/accounts';
import { recordExpense, typeNamed } from '../../features/expenses/expenses';
import { addLiability, adjustLiability } from '../../features/liabilities/liabilities';
import { readLiability } from '../../features/liabilities/liabilityForm';
import type { LiabilityInput } from '../../features/liabilities/records';
import { dayOf } from '../../http/lists';
import { found } from '../../http/refusal';
import type { Act } from '../../ledgers';
import type { Place } from '../../world';
import { type Day, firstAccount, scaleOf } from '../day';
import { INTEREST } from './expenses';

const LOAN = 'Shop Refit Loan';
const SHORT_LOAN = 'Opening Stock Loan';
const TAX = 'Sales Tax';

export function liabilitiesDay({ place, ago, first, staff, at }: Day): void {
  const by = staff('accountant');
  const scale = scaleOf(place);
  if (first) at(0.03, (now) => borrow(place, { by, at: now }));
  if (ago === 6) at(0.5, (now) => financeCoffeeMachine(place, { by, at: now }));
  if (ago % 30 === 0 && !first) at(0.6, (now) => repay(place, LOAN, 250 * scale, { by, at: now }));
  if (ago === 70 || ago === 40) at(0.6, (now) => repay(place, SHORT_LOAN, 400 * scale, { by, at: now }));
  if (ago === 25) at(0.7, (now) => repay(place, TAX, 150 * scale, { by, at: now }));
}

function borrow(place: Place, act: Act): void {
  const bank = firstAccount(place, 'bank');
  const loans = [
    owe(
      place,
      {
        name: LOAN,
        description: 'New floor, lights and shelves',
        liability_type: 'bank_loan',
        lender_name: bank.name,
        initial_amount: 6000,
        interest_rate: 8,
        loan_term_months: 24,
        accountId: bank.id,
      },
      600,
      act,
    ),
    owe(
      place,
      {
        name: SHORT_LOAN,
        description: 'The first goods on the shelves',
        liability_type: 'microfinance_loan',
        lender_name: 'Traders Union',
        initial_amount: 800,
      },
      -30,
      act,
    ),
  ];
  for (const { name, lender_name, initial_amount: amount } of loans) {
    const description = `Loan/Credit deposit from ${lender_name} - ${name}`;
    postMovement(place, { account: bank, amount, description }, act);
  }
  const tax = { name: TAX, description: 'Collected on sales', initial_amount: 420 };
  owe(place, { ...tax, liability_type: 'tax' }, 20, act);
}

function financeCoffeeMachine(place: Place, act: Act): void {
  const machine = { name: 'Coffee Machine', description: 'Financed by the bank, due in one sum' };
  const lender_name = firstAccount(place, 'bank').name;
  owe(place, { ...machine, liability_type: 'bank_loan', lender_name, initial_amount: 640 }, 75, act);
}

/** @param dueInDays from today */
function owe(
  place: Place,
  liability: Partial<LiabilityInput> & { initial_amount: number },
  dueInDays: number,
  act: Act,
) {
  const due_date = dayOf(new Date(Date.now() + dueInDays * 86_400_000));
  const initial_amount = liability.initial_amount * scaleOf(place);
  const input = readLiability({ ...liability, initial_amount, due_date });
  return addLiability(place, input, initial_amount, act);
}

/** From the bank account, with the interest as an expense, like the app does it. */
function repay(place: Place, name: string, amount: number, act: Act): void {
  const liability = [...place.liabilities.values()].find((one) => one.name === name);
  if (!liability || liability.remaining_amount < amount) return;
  const { id, accountNumber } = firstAccount(place, 'bank');
  const interest = (amount * (liability.interest_rate ?? 0)) / 100;
  if (place.money.balance(id) < amount + interest) return;

  const paymentMethod = 'bank withdrawal';
  const description = `Payment for ${name}`;
  const payment = { paymentType: 'payment', paymentMethod, accountNumber, amount, description } as const;
  adjustLiability(place, liability, payment, act);
  if (interest === 0) return;
  const expenseTypeId = found(typeNamed(place, INTEREST), 'Expense type').id;
  const expense = {
    expenseTypeId,
    accountNumber,
    amount: interest,
    description: `Interest payment for ${name}`,
  };
  recordExpense(place, { ...expense, paymentType: paymentMethod }, act);
}
