import { readOptionalNumber, safeNumber } from '@/utils/values/numbers';
import { readList, readRecord, readText } from '@/utils/values/records';

/** A named customer of the main location or of one branch. */
export interface Customer {
  id: string;
  fName: string;
  lName: string;
  phone: string;
  /** May have several lines. */
  address: string;
  /** The most that the customer may owe; 0 for no limit. */
  credit_limit: number;
  /** What the customer owes. */
  current_credit: number;
  /** If the service sends it, it replaces `current_credit`: see `CreditReading`. */
  effective_credit?: number;
  /** Another debt that the service may report. */
  current_debt?: number;
  /** The customer's money that the business holds. */
  wallet_balance: number;
  /** Only its length is used. */
  salesHistory: unknown[];
}

/** Parses a customer from the service. Tolerates missing fields and numbers sent as text. */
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

/** The fields that the customer form sets. */
export type CustomerInput = Pick<Customer, 'fName' | 'lName' | 'phone' | 'address' | 'credit_limit'>;
