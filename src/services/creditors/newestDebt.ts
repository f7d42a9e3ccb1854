import {
  type AggregatedCreditor,
  type CreditRecord,
  creditKindOf,
  getRecordTime,
} from '@/domain/creditors/creditRecord';
import { payableBalance } from '@/domain/creditors/debtPayment';
import { readAllPages } from '@/services/core/listPage';
import type { Place } from '@/services/core/place';
import { utcDay } from '@/utils/values/dates';
import { CreditorService } from './creditor.service';

const DAY = 86_400_000;

/** A debt as the service has it now; null when it has gone. No request asks for a single one: its days' list has it. */
export async function readDebtAnew(
  debt: CreditRecord,
  { tenantId, subLocationId }: Place,
): Promise<CreditRecord | null> {
  const made = getRecordTime(debt);
  // A day more on each side, for whichever time zone the service counts its days in.
  const days = made
    ? { startDate: utcDay(new Date(made - DAY)), endDate: utcDay(new Date(made + DAY)) }
    : undefined;
  // A sale and a service may share an id.
  const keyOf = (record: CreditRecord) => `${creditKindOf(record)} ${record.id}`;
  const rows = await readAllPages(async (paging) => {
    const { records, total } = await CreditorService.getCreditors(tenantId, subLocationId, {
      ...days,
      ...paging,
    });
    return { data: records.map((record) => ({ id: keyOf(record), record })), total };
  });
  return rows.find(({ id }) => id === keyOf(debt))?.record ?? null;
}

type Debtor = Pick<AggregatedCreditor, 'customerId' | 'customerFName' | 'customerLName'>;

/**
 * All that a customer owes, as one payment can settle it; null when that is nothing. The service spreads such a payment
 * over debts of all dates, so no list's period counts here.
 */
export async function readBalanceAnew(
  { customerId, customerFName, customerLName }: Debtor,
  { tenantId, subLocationId }: Place,
): Promise<AggregatedCreditor | null> {
  async function find(searchTerm?: string) {
    const groups = await readAllPages(async (paging) => {
      const filters = { searchTerm, ...paging };
      const { records, pagination } = await CreditorService.getAggregatedCreditors(
        tenantId,
        subLocationId,
        filters,
      );
      return { data: records, total: pagination.total };
    });
    return groups.find((group) => group.customerId === customerId);
  }
  // The name spares a phone the debts of everybody else. Old debts may stand under another one.
  const balance = (await find(customerFName || customerLName)) ?? (await find());
  return balance ? payableBalance(balance) : null;
}
