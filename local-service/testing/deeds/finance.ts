import { accountsOf } from '../../features/accounts/money';
import { payingAccount, type WithdrawalType } from '../../features/accounts/withdrawals';
import { readAsset } from '../../features/assets/assetForm';
import { addAsset, adjustAsset, type ValueChange } from '../../features/assets/assets';
import type { Asset, AssetInput } from '../../features/assets/records';
import { runContributions } from '../../features/assets/schedule';
import { addExpenseType, recordExpense, typeNamed } from '../../features/expenses/expenses';
import { addLiability, adjustLiability, type LiabilityChange } from '../../features/liabilities/liabilities';
import { readLiability } from '../../features/liabilities/liabilityForm';
import type { Liability, LiabilityInput } from '../../features/liabilities/records';
import type { User } from '../../features/session/records';
import type { Act } from '../../ledgers';
import type { Place } from '../../world';

/** By default booked now. */
type Dated<T> = T & { at?: string };

/** By default paid in cash, otherwise from the first account of its kind. Missing types are created. */
export type TestExpense = Dated<{
  type: string;
  amount: number;
  description?: string;
  paymentType?: WithdrawalType;
}>;

/** The default value is the initial one. */
export type TestAsset = Dated<
  Partial<AssetInput> &
    Pick<Asset, 'name' | 'initial_value'> & {
      current_value?: number;
      history?: Dated<Pick<ValueChange, 'adjustment_type' | 'amount'> & Partial<ValueChange>>[];
    }
>;

/** Owed in full by default, even taxes. The payments in its history are by transfer by default. */
export type TestLiability = Dated<
  Partial<LiabilityInput> &
    Pick<Liability, 'name' | 'initial_amount'> & {
      history?: Dated<Pick<LiabilityChange, 'amount'> & Partial<LiabilityChange>>[];
    }
>;

const actOf = (by: User, at?: string): Act => ({ by, at: at === undefined ? undefined : new Date(at) });

/** Books a list of records, each at its own time. */
const forEach =
  <Row, Booked>(book: (place: Place, row: Row, by: User) => Booked) =>
  (place: Place, { rows }: { rows: Row[] }, { by }: Act) =>
    rows.map((row) => book(place, row, by));

export const FINANCE_DEEDS = {
  recordExpenses: forEach((place, row: TestExpense, by) => {
    const { type: name, amount, description = name, paymentType = 'cash withdrawal' } = row;
    const type = typeNamed(place, name) ?? addExpenseType(place, { name, description: '' });
    const accountNumber = accountsOf(place, payingAccount(paymentType).kind)[0]?.accountNumber;
    const expense = { expenseTypeId: type.id, description, paymentType, accountNumber, amount };
    return recordExpense(place, expense, actOf(by, row.at));
  }),

  addAssets: forEach((place, row: TestAsset, by) => {
    const asset = addAsset(
      place,
      readAsset({ ...row }),
      row.current_value ?? row.initial_value,
      actOf(by, row.at),
    );
    for (const { at, ...change } of row.history ?? []) {
      adjustAsset(place, asset, { description: `Change of ${change.amount}`, ...change }, actOf(by, at));
    }
    return asset;
  }),

  addLiabilities: forEach((place, row: TestLiability, by) => {
    const liability = addLiability(place, readLiability({ ...row }), row.initial_amount, actOf(by, row.at));
    for (const { at, ...change } of row.history ?? []) {
      const usual = { paymentType: 'payment', paymentMethod: 'transfer' } as const;
      adjustLiability(place, liability, { ...usual, ...change }, actOf(by, at));
    }
    return liability;
  }),

  runContributions: (place: Place, _nothing: object, act: Act) => runContributions(place, act.at),
};
