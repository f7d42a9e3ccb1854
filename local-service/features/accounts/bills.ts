import {
  type Body,
  found,
  optionalNumber,
  optionalText,
  optionalTime,
  Refusal,
  requiredNumber,
} from '../../http/refusal';
import { newId } from '../../ids';
import { type Act, signed } from '../../ledgers';
import { ownerOf, type Place } from '../../world';
import type { Bill } from './records';

/** The request for a sale, a return or a rendered service, without its lines. */
export interface BillInput {
  /** By default a walk-in customer. */
  customerId?: string;
  accountId?: string;
  /** The amount of tax. */
  tax: number;
  is_tax_enabled: boolean;
  discount: number;
  totalAmount: number;
  description: string;
  /** The phone's time. */
  timeStamp?: string;
}

export function readBill(body: Body, taxField: string): BillInput {
  return {
    customerId: optionalText(body, 'customerId'),
    accountId: optionalText(body, 'accountId'),
    tax: optionalNumber(body, taxField, 'The tax') ?? 0,
    is_tax_enabled: body.is_tax_enabled === true,
    discount: optionalNumber(body, 'discount', 'The discount') ?? 0,
    totalAmount: requiredNumber(body, 'totalAmount', 'The total'),
    description: optionalText(body, 'description') ?? '',
    timeStamp: optionalTime(body, 'timeStamp')?.toISOString(),
  };
}

/** Whether they differ by more than a cent. */
export const differ = (one: number, other: number) => Math.abs(one - other) > 0.01 + 1e-9;

/** Checks customer and total, and returns the record's header. Books nothing. */
export function drawUpBill(place: Place, input: BillInput, subtotal: number, act: Act) {
  const { customerId, tax, discount, totalAmount } = input;
  const customer = customerId ? found(place.customers.get(customerId), 'Customer') : undefined;
  if (totalAmount < 0) throw new Refusal(400, 'The total must be 0 or more');
  if (differ(totalAmount, subtotal + tax - discount)) {
    throw new Refusal(400, 'The total is not the lines plus tax less discount');
  }
  const { by, at } = signed(act);
  return {
    id: newId(),
    ...ownerOf(place),
    userId: act.by.id,
    ...by,
    customerId: customer?.id ?? '',
    customerFName: customer?.fName ?? 'Walk-in',
    customerLName: customer?.lName ?? 'Customer',
    tax_name: place.tenant.tax_name,
    is_tax_enabled: input.is_tax_enabled,
    discount,
    totalAmount,
    amount: totalAmount,
    description: input.description,
    timeStamp: input.timeStamp ?? at,
    createdAt: at,
  } satisfies Partial<Bill>;
}

export const customerName = (record: Pick<Bill, 'customerFName' | 'customerLName'>) =>
  `${record.customerFName} ${record.customerLName}`.trim();
