import type { PaymentType } from '@/domain/accounts/paymentType';
import { keepReceived } from '@/domain/received';
import { safeNumber } from '@/utils/values/numbers';
import { type OrOther, readFlag, readList, readRecord, readText } from '@/utils/values/records';

export type RenderedServiceStatus = 'paid' | 'pending payment' | 'credit';

/** A sale of services to a customer or a walk-in. */
export interface RenderedService {
  id: string;
  tenantId: string;
  /** Undefined for the main location. */
  subLocationId?: string;
  /** Null for a walk-in. */
  customerId: string | null;
  /** "Walk-in Customer" for a walk-in, who has no last name. */
  customerFName: string;
  customerLName: string;
  /** The member of staff who recorded it. */
  fName: string;
  lName: string;
  servicesList: RenderedServiceLine[];
  serviceTaxAmount: number;
  tax_name: string | null;
  is_tax_enabled: boolean;
  discount: number;
  /** All lines with tax, minus the discount. */
  totalAmount: number;
  /** What the customer still owes. */
  outstandingAmount: number;
  /** What was received when it was recorded. */
  amount: number;
  description: string;
  paymentType: OrOther<PaymentType>;
  status: OrOther<RenderedServiceStatus>;
  comment: string;
  /** The account paid into. */
  accountId: string;
  /** The number of a bank account or card terminal. */
  accountNumber?: string;
  /** When it was recorded. */
  timeStamp: string;
  /** When it was stored. */
  createdAt: string;
}

interface RenderedServiceLine {
  /** The service of the catalogue. */
  id: string;
  name: string;
  price: number;
  /** In minutes. */
  duration: number;
  quantity: number;
  amount: number;
}

/** Parses a rendered service from the business service. Tolerates missing fields and numbers sent as text. */
export function readRenderedService(value: unknown): RenderedService {
  const record = readRecord(value);
  return keepReceived(value, {
    id: readText(record.id),
    tenantId: readText(record.tenantId),
    subLocationId: readText(record.subLocationId) || undefined,
    customerId: readText(record.customerId) || null,
    customerFName: readText(record.customerFName),
    customerLName: readText(record.customerLName),
    fName: readText(record.fName),
    lName: readText(record.lName),
    servicesList: readList(record.servicesList).map(readLine),
    serviceTaxAmount: safeNumber(record.serviceTaxAmount),
    tax_name: readText(record.tax_name) || null,
    is_tax_enabled: readFlag(record.is_tax_enabled) ?? false,
    discount: safeNumber(record.discount),
    totalAmount: safeNumber(record.totalAmount),
    outstandingAmount: safeNumber(record.outstandingAmount),
    amount: safeNumber(record.amount),
    description: readText(record.description),
    paymentType: readText(record.paymentType),
    status: readText(record.status),
    comment: readText(record.comment),
    accountId: readText(record.accountId),
    accountNumber: readText(record.accountNumber) || undefined,
    timeStamp: readText(record.timeStamp),
    createdAt: readText(record.createdAt),
  });
}

function readLine(value: unknown): RenderedServiceLine {
  const record = readRecord(value);
  return {
    id: readText(record.id),
    name: readText(record.name),
    price: safeNumber(record.price),
    duration: safeNumber(record.duration),
    quantity: safeNumber(record.quantity),
    amount: safeNumber(record.amount),
  };
}
