import type { Account, AccountSummary } from '@/domain/accounts/account';
import type { KindedAccount } from '@/domain/accounts/accountChoice';
import { AccountService } from '@/services/accounts/account.service';
import { forChange } from '@/services/core/oneRecord';
import { atOwnPlace } from '@/stores/session/signedInPlace';
import { overtaken } from '@/utils/failures/failures';

const FIELDS = { bank: 'banks', pos: 'posAccounts' } as const;

/** Loads all bank accounts or card terminals. */
export const readAccounts = atOwnPlace((tenantId, branch, kind: keyof typeof FIELDS) =>
  AccountService.getAccounts(kind, tenantId, branch),
);

/**
 * Updates a form's accounts before a record refers to one. Records do so by number, and an expense with an
 * outdated number wouldn't be charged to any account. Throws if an account was deleted, so that the user
 * chooses another. Cash and debt have a single account without a number, so they aren't loaded.
 *
 * @param named the accounts that the record refers to
 */
export async function lookAtAccounts(
  summary: AccountSummary | null,
  named: readonly (KindedAccount | undefined)[],
): Promise<AccountSummary | null> {
  let newest = summary;
  for (const kind of ['bank', 'pos'] as const) {
    const wanted = named.flatMap((account) => (account?.kind === kind ? [account] : []));
    if (!newest || wanted.length === 0) continue;
    const accounts = await forChange(readAccounts(kind));
    const nowOf = ({ id }: Account) => accounts.find((account) => account.id === id);
    const gone = wanted.find((account) => !nowOf(account));
    if (gone) throw overtaken(goneText(gone));
    // New accounts aren't added: a form that selects one by default would use another than it shows.
    const shown: Account[] = newest[FIELDS[kind]];
    newest = { ...newest, [FIELDS[kind]]: shown.map((account) => nowOf(account) ?? account) };
  }
  return newest;
}

const goneText = ({ name }: Account) => `${name} is no longer there. Please select another account.`;
