import type { Account, AccountSummary } from '@/domain/accounts/account';
import type { KindedAccount } from '@/domain/accounts/accountChoice';
import { AccountService } from '@/services/accounts/account.service';
import { forChange } from '@/services/core/oneRecord';
import { atOwnPlace } from '@/stores/session/signedInPlace';
import { ServiceError } from '@/utils/failures/failures';

const FIELDS = { bank: 'banks', pos: 'posAccounts' } as const;

/** Reads all bank accounts or card terminals anew. */
export const readAccounts = atOwnPlace((tenantId, branch, kind: keyof typeof FIELDS) =>
  AccountService.getAccounts(kind, tenantId, branch),
);

/**
 * A form's accounts, as they are now where a record is about to name one. It does so by its number, and no account would
 * pay an expense under a number that was corrected since the form read it. Fails when one has gone, so that another is
 * chosen. Of cash and debt there is one account each, without a number: they aren't read.
 *
 * @param named those that the record names
 */
export async function accountsAnew(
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
    // Counts as the service's own no, after which the form shows the accounts that there are.
    if (gone) throw new ServiceError(goneText(gone), 'unknown', undefined, 'refused');
    // One that has come in meanwhile stays out: a form that chooses by itself would choose another than it shows.
    const shown: Account[] = newest[FIELDS[kind]];
    newest = { ...newest, [FIELDS[kind]]: shown.map((account) => nowOf(account) ?? account) };
  }
  return newest;
}

const goneText = ({ name }: Account) => `${name} is no longer there. Please select another account.`;
