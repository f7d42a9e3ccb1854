import type { Identifier } from '@/domain/identifier';
import { readOptionalNumber, safeNumber } from '@/utils/values/numbers';
import { readRecord, readText } from '@/utils/values/records';

/** A category of expenses. Entries and figures refer to it by its name, exactly as written. */
export interface ExpenseType {
  id: string;
  name: string;
  description: string;
  /** The amount spent and the number of entries, if the service sends them. */
  balance?: number;
  entryCount?: number;
}

/** The request for a new expense. The service takes the money from the given account. */
export interface NewExpenseEntry {
  /** The type's name. */
  expenseType: string;
  expenseTypeId: string;
  description: string;
  paymentType: string;
  /** The number of the bank account or card terminal; absent for cash. */
  accountNumber?: string;
  amount: number;
  createdBy: string;
  /** ISO date and time. */
  date: string;
  tenantId: Identifier;
  subLocationId?: Identifier;
}

export interface ExpenseEntry extends NewExpenseEntry {
  id: string;
}

export interface ExpenseFilters {
  /** Calendar days, "YYYY-MM-DD", both included. */
  startDate?: string;
  endDate?: string;
  /** A type's name. */
  expenseType?: string;
  paymentType?: string;
}

/** The totals of the entries that match some filters. */
export interface ExpenseSummary {
  totalExpenses: number;
  averageExpense: number;
  largestExpense: number;
  expenseCount: number;
  /** By the types' names. */
  totalByType: Record<string, number>;
  entryCountByType: Record<string, number>;
  /** The requested days. */
  period: Pick<ExpenseFilters, 'startDate' | 'endDate'>;
  periodTotal: number;
  periodByType: Record<string, number>;
}

export interface ExpenseChartData {
  /** The types' names. */
  labels: string[];
  /** An amount for each label. */
  datasets: [{ data: number[] }];
}

export function readExpenseType(value: unknown): ExpenseType {
  const record = readRecord(value);
  return {
    id: readText(record.id),
    name: readText(record.name),
    description: readText(record.description),
    balance: readOptionalNumber(record.balance),
    entryCount: readOptionalNumber(record.entryCount),
  };
}

export function readExpenseEntry(value: unknown): ExpenseEntry {
  const record = readRecord(value);
  return {
    id: readText(record.id),
    expenseType: readText(record.expenseType),
    expenseTypeId: readText(record.expenseTypeId),
    description: readText(record.description),
    paymentType: readText(record.paymentType),
    accountNumber: readText(record.accountNumber) || undefined,
    amount: safeNumber(record.amount),
    createdBy: readText(record.createdBy),
    date: readText(record.date),
    tenantId: readText(record.tenantId),
    subLocationId: readText(record.subLocationId) || undefined,
  };
}

const readFigures = (value: unknown) =>
  Object.fromEntries(Object.entries(readRecord(value)).map(([name, figure]) => [name, safeNumber(figure)]));

/** Parses the response for the given filters. Fields that the app doesn't know are kept. */
export function readExpenseSummary(
  value: unknown,
  { startDate, endDate }: ExpenseFilters = {},
): ExpenseSummary {
  const record = readRecord(value);
  const totalExpenses = safeNumber(record.totalExpenses);
  const totalByType = readFigures(record.totalByType);
  return {
    ...record,
    totalExpenses,
    averageExpense: safeNumber(record.averageExpense),
    largestExpense: safeNumber(record.largestExpense),
    expenseCount: safeNumber(record.expenseCount),
    totalByType,
    entryCountByType: readFigures(record.entryCountByType),
    period: { startDate: startDate || undefined, endDate: endDate || undefined },
    periodTotal: totalExpenses,
    periodByType: totalByType,
  };
}
