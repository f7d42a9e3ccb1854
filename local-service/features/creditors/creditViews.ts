import { sum, toCents } from '../../ledgers';
import { dueOn } from './debts';
import type { Debt } from './records';

export type CreditRecord = ReturnType<typeof creditRecord>;

/** A debt in the format of the credit list. */
export function creditRecord(debt: Debt) {
  const { source, items, ...record } = byKind(debt);
  return {
    ...record,
    source: debt.subLocationId ? `sub_location_${source}` : source,
    items: JSON.stringify(items),
    outstandingAmount: dueOn(debt),
  };
}

function byKind(debt: Debt) {
  if ('salesList' in debt) {
    const { salesList, salesTaxAmount, ...sale } = debt;
    return { ...sale, source: 'sales', items: salesList, tax: salesTaxAmount };
  }
  if ('servicesList' in debt) {
    const { servicesList, serviceTaxAmount, ...service } = debt;
    return { ...service, source: 'rendered_services', items: servicesList, tax: serviceTaxAmount };
  }
  const { reason: description, amount } = debt;
  return {
    ...debt,
    source: 'manual_adjustment',
    items: [{ description, amount }],
    description,
    totalAmount: amount,
    paymentType: 'debt deposit',
    tax: 0,
    discount: 0,
  };
}

/** Groups the records by customer. Amounts are texts, like sums from a database. */
export function byCustomer(records: readonly CreditRecord[]) {
  const groups = new Map<string, [CreditRecord, ...CreditRecord[]]>();
  for (const record of records) {
    if (!record.customerId) continue;
    const group = groups.get(record.customerId);
    if (group) group.push(record);
    else groups.set(record.customerId, [record]);
  }
  return [...groups.values()].map((group) => {
    const [{ customerId, customerFName, customerLName, timeStamp }] = group;
    return {
      customerId,
      customerFName,
      customerLName,
      totalOriginalAmount: total(group, 'totalAmount'),
      totalPaidAmount: total(group, 'paidAmount'),
      totalOutstanding: total(group, 'outstandingAmount'),
      recordCount: group.length,
      lastTransactionDate: timeStamp,
      records: group.map((record) => ({
        ...record,
        totalAmount: total([record], 'totalAmount'),
        paidAmount: total([record], 'paidAmount'),
        outstandingAmount: total([record], 'outstandingAmount'),
      })),
    };
  });
}

const total = (records: readonly CreditRecord[], field: 'totalAmount' | 'paidAmount' | 'outstandingAmount') =>
  sum(records, (record) => toCents(record[field])).toFixed(2);
