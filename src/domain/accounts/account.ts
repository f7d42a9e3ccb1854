import { safeNumber } from '@/utils/values/numbers';
import { readRecord, readText } from '@/utils/values/records';

/** There is one cash and one debt account, and any number of bank accounts and card terminals ("pos"). */
export type AccountKind = 'cash' | 'debt' | 'bank' | 'pos';

/** A place where the business or a branch keeps money, or the account of what customers owe it. */
export interface Account {
  id: string;
  /** Empty for the cash and the debt account, like the number and the description. */
  name: string;
  /** The terminal's id for a card terminal. */
  accountNumber: string;
  description: string;
  balance: number;
  /** Only on an account that was just created or changed. */
  tenantId?: string;
  subLocationId?: string;
}

/** What users enter of a bank account or a card terminal. */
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
  /** A must for bank accounts and card terminals. */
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
  /** A point in time. */
  timeStamp: string;
  /** The member of staff who recorded it. */
  fName: string;
  lName: string;
  /** Empty where the service leaves it out. */
  tenantId: string;
}

/** The totals of a list of transactions. */
export interface TransactionStats {
  /** Counts. */
  totalDeposits: number;
  totalWithdrawals: number;
  totalDepositAmount: number;
  totalWithdrawalAmount: number;
  /** What came in less what went out. */
  netChange: number;
}

const DEPOSIT = { label: 'Deposit', sign: '+', isDeposit: true };
const WITHDRAWAL = { label: 'Withdrawal', sign: '-', isDeposit: false };

/** How a transaction is shown. The type alone decides, never the amount's own sign; all but deposits take money out. */
export function transactionKind({ transactionType }: AccountTransaction) {
  return transactionType.toLowerCase() === 'deposit' ? DEPOSIT : WITHDRAWAL;
}

/** Reads an account as the service sent it, whatever it left out or wrote as text. */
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
