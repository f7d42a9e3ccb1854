import { safeNumber } from '@/utils/values/numbers';
import { readRecord, readText } from '@/utils/values/records';

/** There is one cash and one debt account, and any number of bank accounts and card terminals ("pos"). */
export type AccountKind = 'cash' | 'debt' | 'bank' | 'pos';

/** A money account of the business or a branch, or the account of its customers' debts. */
export interface Account {
  id: string;
  /** Empty for the cash and the debt account, like the number and the description. */
  name: string;
  /** The terminal's id for a card terminal. */
  accountNumber: string;
  description: string;
  balance: number;
  /** Only present on an account that was just created or changed. */
  tenantId?: string;
  subLocationId?: string;
}

/** The fields of a bank account or card terminal that users enter. */
export type AccountInput = Pick<Account, 'name' | 'accountNumber' | 'description'>;

/** All money accounts of the main location or of one branch. */
export interface AccountSummary {
  /** What the tills hold. */
  cash: Account | null;
  /** What customers owe. */
  debt: Account | null;
  banks: Account[];
  /** The card terminals. */
  posAccounts: Account[];
}

export interface AccountHistoryFilters {
  /** Required for bank accounts and card terminals. */
  accountId?: string;
  /** Calendar days, "YYYY-MM-DD", both included. */
  startDate?: string;
  endDate?: string;
}

/** One deposit into an account or withdrawal from it. */
export interface AccountTransaction {
  id: string;
  accountId: string;
  /** Empty for movements of cash and debt. */
  accountNumber: string;
  paymentDescription: string;
  /** See `transactionKind`. */
  transactionType: string;
  amount: number;
  previousBalance: number;
  newBalance: number;
  /** ISO date and time. */
  timeStamp: string;
  /** The member of staff who recorded it. */
  fName: string;
  lName: string;
  /** Empty if the service omits it. */
  tenantId: string;
}

/** The totals of a list of transactions. */
export interface TransactionStats {
  /** Numbers of transactions, not amounts. */
  totalDeposits: number;
  totalWithdrawals: number;
  totalDepositAmount: number;
  totalWithdrawalAmount: number;
  /** Deposits minus withdrawals. */
  netChange: number;
}

const DEPOSIT = { label: 'Deposit', sign: '+', isDeposit: true };
const WITHDRAWAL = { label: 'Withdrawal', sign: '-', isDeposit: false };

/** How a transaction is shown. Only the type matters, not the sign: all but deposits take money out. */
export function transactionKind({ transactionType }: AccountTransaction) {
  return transactionType.toLowerCase() === 'deposit' ? DEPOSIT : WITHDRAWAL;
}

/** Parses an account from the service. Tolerates missing fields and numbers sent as text. */
export function readAccount(value: unknown): Account {
  const record = readRecord(value);
  return {
    id: readText(record.id),
    name: readText(record.name),
    accountNumber: readText(record.accountNumber),
    description: readText(record.description),
    balance: safeNumber(record.balance),
  };
}

export function readAccountTransaction(value: unknown): AccountTransaction {
  const record = readRecord(value);
  return {
    id: readText(record.id),
    accountId: readText(record.accountId),
    accountNumber: readText(record.accountNumber),
    paymentDescription: readText(record.paymentDescription),
    transactionType: readText(record.transactionType),
    amount: safeNumber(record.amount),
    previousBalance: safeNumber(record.previousBalance),
    newBalance: safeNumber(record.newBalance),
    timeStamp: readText(record.timeStamp),
    fName: readText(record.fName),
    lName: readText(record.lName),
    tenantId: readText(record.tenantId),
  };
}
