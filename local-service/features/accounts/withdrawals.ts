/** How something is paid out of an account. */
export const WITHDRAWAL_TYPES = ['cash withdrawal', 'bank withdrawal', 'pos withdrawal'] as const;

export type WithdrawalType = (typeof WITHDRAWAL_TYPES)[number];

const KINDS = { 'cash withdrawal': 'cash', 'bank withdrawal': 'bank', 'pos withdrawal': 'pos' } as const;

export const payingAccount = (type: WithdrawalType, accountNumber?: string) => ({
  kind: KINDS[type],
  accountNumber,
});
