import { kindOf } from './payments';

/** The ways to pay from an account. */
export const WITHDRAWAL_TYPES = ['cash withdrawal', 'bank withdrawal', 'pos withdrawal'] as const;

export type WithdrawalType = (typeof WITHDRAWAL_TYPES)[number];

export const isWithdrawal = (type: string): type is WithdrawalType =>
  WITHDRAWAL_TYPES.some((one) => one === type);

export const payingAccount = (type: WithdrawalType, accountNumber?: string) => ({
  kind: kindOf(type),
  accountNumber,
});
