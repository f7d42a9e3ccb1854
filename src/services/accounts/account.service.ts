import {
  type Account,
  type AccountHistoryFilters,
  type AccountInput,
  type AccountKind,
  type AccountSummary,
  type AccountTransaction,
  readAccount,
  readAccountTransaction,
} from '@/domain/accounts/account';
import type { Identifier } from '@/domain/identifier';
import { change, nullIfMissing } from '@/services/core/client';
import { type ListPage, nullIfNone, readPage } from '@/services/core/listPage';
import { readOne } from '@/services/core/oneRecord';
import { atPlace } from '@/services/core/path';
import type { Branch } from '@/services/core/place';
import { ServiceError } from '@/utils/failures/failures';
import { readRecord, readText } from '@/utils/values/records';
import { ACCOUNT_API_CONFIG, ACCOUNT_KINDS } from './account.endpoints';

const { MAIN, SUB } = ACCOUNT_API_CONFIG;

export type AccountHistoryPage = ListPage<AccountTransaction>;

/** For bank accounts or card terminals. The response has no account, so the balance is unknown. */
function changesOf(kind: 'bank' | 'pos', noun: string) {
  const { main, branch } = ACCOUNT_KINDS[kind];
  const built = (
    id: unknown,
    fields: AccountInput,
    tenantId: Identifier,
    subLocationId?: Branch,
  ): Account => ({
    ...readAccount({ ...fields, id }),
    tenantId: String(tenantId),
    subLocationId: readText(subLocationId) || undefined,
  });
  return {
    /** The id is empty if the response lacks it. */
    async create(tenantId: Identifier, fields: AccountInput, subLocationId?: Branch) {
      const answer = await change('POST', atPlace(main.CREATE, branch.CREATE)(tenantId, subLocationId), {
        body: fields,
        fallback: `Failed to create ${noun}`,
      });
      return built(readRecord(answer).accountId, fields, tenantId, subLocationId);
    },
    async update(tenantId: Identifier, accountId: Identifier, fields: AccountInput, subLocationId?: Branch) {
      await change('PUT', atPlace(main.UPDATE, branch.UPDATE)(tenantId, subLocationId, accountId), {
        body: fields,
        fallback: `Failed to update ${noun}`,
      });
      return built(accountId, fields, tenantId, subLocationId);
    },
    async remove(tenantId: Identifier, accountId: Identifier, subLocationId?: Branch) {
      await change('DELETE', atPlace(main.DELETE, branch.DELETE)(tenantId, subLocationId, accountId), {
        fallback: `Failed to delete ${noun}`,
      });
    },
  };
}

const banks = changesOf('bank', 'bank account');
const terminals = changesOf('pos', 'POS account');

/** All accounts of a kind: at most one for cash and for debt. */
async function getAccounts(kind: AccountKind, tenantId: Identifier, subLocationId?: Branch) {
  if (kind === 'cash' || kind === 'debt') {
    const { main, branch } = ACCOUNT_KINDS[kind];
    const fallback = `Failed to load ${kind} account`;
    const asked = { as: [`${kind}Account`], readRow: readAccount, fallback };
    const path = atPlace(main.GET, branch.GET)(tenantId, subLocationId);
    const account = await readOne(path, asked).catch(nullIfNone(fallback));
    return account ? [account] : [];
  }
  const { main, branch, name } = ACCOUNT_KINDS[kind];
  const path = atPlace(main.GET_ALL, branch.GET_ALL)(tenantId, subLocationId);
  const fallback = `Failed to load ${kind === 'bank' ? 'bank' : name} accounts`;
  return (await readPage(path, { as: 'accountNumbers', fallback }, readAccount)).data;
}

/** Money is moved by `PaymentService`. */
export const AccountService = {
  async getAccountSummary(tenantId: Identifier, subLocationId?: Branch): Promise<AccountSummary> {
    const [[cash = null], [debt = null], banks, posAccounts] = await Promise.all([
      getAccounts('cash', tenantId, subLocationId),
      getAccounts('debt', tenantId, subLocationId),
      getAccounts('bank', tenantId, subLocationId),
      getAccounts('pos', tenantId, subLocationId),
    ]);
    return { cash, debt, banks, posAccounts };
  },

  getAccounts,

  async getTransactionHistory(
    kind: AccountKind,
    tenantId: Identifier,
    subLocationId?: Branch,
    { accountId, startDate, endDate }: AccountHistoryFilters = {},
    page = 1,
    limit = 10,
  ): Promise<AccountHistoryPage> {
    const { main, branch, name, hasNumber } = ACCOUNT_KINDS[kind];
    if (hasNumber && !accountId) throw new ServiceError(`${name} history requires an accountId`, 'unknown');
    const query = { tenantId, subLocationId, accountId, startDate, endDate, page, limit };
    const question = { query, fallback: 'Failed to load transactions' };
    return readPage((subLocationId ? branch : main).HISTORY(), question, readAccountTransaction);
  },

  /** Null if the service doesn't know it. */
  async getTransactionById(
    transactionId: Identifier,
    tenantId: Identifier,
    subLocationId?: Branch,
  ): Promise<AccountTransaction | null> {
    const at = atPlace(MAIN.TRANSACTIONS.GET_BY_ID, SUB.TRANSACTIONS.GET_BY_ID);
    const asked = { id: transactionId, as: ['transaction'], readRow: readAccountTransaction };
    return readOne(at(tenantId, subLocationId, transactionId), {
      ...asked,
      fallback: 'Failed to fetch transaction',
    }).catch(nullIfMissing);
  },

  createBankAccount: banks.create,
  createPOSAccount: terminals.create,
  updateBankAccount: banks.update,
  updatePOSAccount: terminals.update,
  deleteBankAccount: banks.remove,
  deletePOSAccount: terminals.remove,
};
