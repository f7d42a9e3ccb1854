import type { Identifier } from '@/domain/identifier';
import { read } from '@/services/core/client';
import { atPlace } from '@/services/core/path';
import { readRecord } from '@/utils/values/records';
import { ACCOUNT_API_CONFIG } from './account.endpoints';

const { MAIN, SUB } = ACCOUNT_API_CONFIG;

/** All money accounts of the main location or of one branch, as the service sent them. */
export interface AccountSummary {
  /** What the tills hold. */
  cash: unknown;
  /** What customers owe. */
  debt: unknown;
  banks: unknown[];
  /** The card terminals. */
  posAccounts: unknown[];
}

function readAccounts(answer: unknown): unknown[] {
  const { accountNumbers, data } = readRecord(answer);
  const accounts = accountNumbers ?? data;
  return Array.isArray(accounts) ? accounts : [];
}

/** The client of the service's money accounts. */
export const AccountService = {
  async getAccountSummary(tenantId: Identifier, subLocationId?: Identifier | null): Promise<AccountSummary> {
    const ask = (at: ReturnType<typeof atPlace<[]>>, fallback: string) =>
      read(at(tenantId, subLocationId), { fallback });
    const [cash, debt, banks, posAccounts] = await Promise.all([
      ask(atPlace(MAIN.CASH.GET, SUB.CASH.GET), 'Failed to load cash account'),
      ask(atPlace(MAIN.DEBT.GET, SUB.DEBT.GET), 'Failed to load debt account'),
      ask(atPlace(MAIN.BANK.GET_ALL, SUB.BANK.GET_ALL), 'Failed to load bank accounts'),
      ask(atPlace(MAIN.POS.GET_ALL, SUB.POS.GET_ALL), 'Failed to load POS accounts'),
    ]);
    const cashAnswer = readRecord(cash);
    const debtAnswer = readRecord(debt);
    return {
      cash: cashAnswer.success === true ? cashAnswer.cashAccount : cash,
      debt: debtAnswer.success === true ? debtAnswer.debtAccount : debt,
      banks: readAccounts(banks),
      posAccounts: readAccounts(posAccounts),
    };
  },
};
