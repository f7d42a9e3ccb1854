import { found, Refusal } from '../../http/refusal';
import { newId } from '../../ids';
import type { Place } from '../../world';
import { owedBy } from '../customers/routes';
import type { User } from '../session/records';
import type { AccountKind, DepositType, Payment } from './records';
import { accountOf } from './routes';

export interface PaymentOrder {
  paymentType?: DepositType;
  /** The bank account or card terminal; the first one when left out. */
  accountId?: string;
  /** A walk-in customer when left out. */
  customerId?: string;
  at?: Date;
}

const ACCOUNT_KINDS: Record<DepositType, AccountKind> = {
  'cash deposit': 'cash',
  'bank deposit': 'bank',
  'pos deposit': 'pos',
  'debt deposit': 'debt',
};

/** Books what a customer pays or owes, and answers the fields that sales and rendered services share. */
export function takePayment(
  place: Place,
  seller: User,
  total: number,
  order: PaymentOrder,
  about: string,
): Payment {
  const { paymentType = 'cash deposit', accountId, customerId, at = new Date() } = order;
  const customer = customerId === undefined ? undefined : found(place.customers.get(customerId), 'Customer');
  const account = accountOf(place, ACCOUNT_KINDS[paymentType], accountId);
  const onCredit = paymentType === 'debt deposit';
  if (onCredit) {
    if (!customer) throw new Refusal(400, 'A sale on credit needs a customer');
    const limit = customer.credit_limit;
    if (limit > 0 && owedBy(place, customer.id) + total > limit) {
      throw new Refusal(400, `This exceeds the credit limit of ${customer.fName} ${customer.lName}`);
    }
  }
  const id = newId();
  const { fName, lName } = seller;
  const time = at.toISOString();
  place.money.post({
    accountId: account.id,
    amount: total,
    at: time,
    by: { fName, lName },
    description: about,
    recordId: id,
  });
  return {
    id,
    tenantId: place.tenant.id,
    subLocationId: place.tenant.subLocationId,
    userId: seller.id,
    fName,
    lName,
    customerId: customer?.id ?? '',
    customerFName: customer?.fName ?? 'Walk-in',
    customerLName: customer?.lName ?? 'Customer',
    tax_name: place.tenant.tax_name,
    is_tax_enabled: false,
    discount: 0,
    totalAmount: total,
    amount: total,
    outstandingAmount: onCredit ? total : 0,
    paymentType,
    accountId: account.id,
    ...(account.accountNumber ? { accountNumber: account.accountNumber } : {}),
    description: about,
    comment: '',
    status: onCredit ? 'credit' : 'paid',
    timeStamp: time,
    createdAt: time,
  };
}
