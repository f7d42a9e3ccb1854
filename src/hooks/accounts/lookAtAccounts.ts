import type { Account, AccountSummary } from '@/domain/accounts/account';
import type { KindedAccount } from '@/domain/accounts/accountChoice';
import { ifKnown } from '@/services/core/lookFirst';
import { readAccounts } from '@/stores/accounts/useAccountStore';
import { overtaken } from '@/utils/failures/failures';

const FIELDS = { bank: 'banks', pos: 'posAccounts' } as const;
type Kind = keyof typeof FIELDS;

/**
 * Updates a form's accounts before a record refers to one. Records do so by number, and an expense with an
 * outdated number wouldn't be charged to any account. Throws if an account was deleted, so that the user
 * chooses another. Cash and debt have a single account without a number, so they aren't loaded.
 *
 * @param named the accounts that the record refers to
 */
export async function lookAtAccounts<Shown extends AccountSummary | null>(
  summary: Shown,
  named: readonly (KindedAccount | undefined)[],
): Promise<Shown> {
  if (!summary) return summary;
  const [banks, posAccounts] = await Promise.all([
    renewed('bank', summary.banks, named),
    renewed('pos', summary.posAccounts, named),
  ]);
  return { ...summary, banks, posAccounts };
}

async function renewed(kind: Kind, shown: Account[], named: readonly (KindedAccount | undefined)[]) {
  const wanted = named.flatMap((account) => (account?.kind === kind ? [account] : []));
  const newest = wanted.length > 0 ? await ifKnown(readAccounts(kind)) : null;
  if (!newest) return shown;
  const nowOf = ({ id }: Account) => newest.find((account) => account.id === id);
  const gone = wanted.find((account) => !nowOf(account));
  if (gone) throw overtaken(`${gone.name} is no longer there. Please select another account.`);
  // New accounts aren't added: a form that selects one by default would use another than it shows.
  return shown.map((account) => nowOf(account) ?? account);
}
