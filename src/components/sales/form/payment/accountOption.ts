import type { KindedAccount } from '@/domain/accounts/accountChoice';

export const NO_ACCOUNTS = 'No accounts available for this payment type';

/** The texts for an account at the till, without its balance, which customers could see. */
export function describeAccount({ kind, name, accountNumber }: KindedAccount) {
  if (kind === 'cash') return { title: 'Cash Account' };
  if (kind === 'debt') return { title: 'Credit Account' };
  return { title: accountNumber ? `${name} - ${accountNumber}` : name };
}
