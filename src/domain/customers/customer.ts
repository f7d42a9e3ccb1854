import { readOptionalNumber, safeNumber } from '@/utils/values/numbers';
import { readList, readRecord, readText } from '@/utils/values/records';

/** Somebody who buys from the main location or from one branch, by name. */
export interface Customer {
  id: string;
  fName: string;
  lName: string;
  phone: string;
  /** May reach over several lines. */
  address: string;
  /** The most that the customer may owe; 0 for no limit. */
  credit_limit: number;
  /** What the customer owes. */
  current_credit: number;
  /** Where the service gives it, it stands in for `current_credit`. */
  effective_credit?: number;
  /** A further owed amount that the service may report. */
  current_debt?: number;
  /** What the business holds for the customer. */
  wallet_balance: number;
  /** Only their number counts. */
  salesHistory: unknown[];
}

/** Reads a customer as the service sent it, whatever it left out or wrote as text. */
export function readCustomer(value: unknown): Customer {
  const record = readRecord(value);
  return {
    id: readText(record.id),
    fName: readText(record.fName),
    lName: readText(record.lName),
    phone: readText(record.phone),
    address: readText(record.address),
    credit_limit: safeNumber(record.credit_limit),
    current_credit: safeNumber(record.current_credit),
    effective_credit: readOptionalNumber(record.effective_credit),
    current_debt: readOptionalNumber(record.current_debt),
    wallet_balance: safeNumber(record.wallet_balance),
    salesHistory: readList(record.salesHistory),
  };
}

/** What the customer form decides. */
export type CustomerInput = Pick<Customer, 'fName' | 'lName' | 'phone' | 'address' | 'credit_limit'>;
