import type { KindedAccount } from '@/domain/accounts/accountChoice';

export const NO_ACCOUNTS = 'No accounts available for this payment type';

/** An account at the till, where its balance is nobody's business. */
export function describeAccount({ kind, name, accountNumber }: KindedAccount) {
  if (kind === 'cash') return { title: 'Cash Account' };
  if (kind === 'debt') return { title: 'Credit Account' };
  return { title: accountNumber ? `${name} - ${accountNumber}` : name };
}
