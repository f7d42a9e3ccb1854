import { type AggregatedCreditor, type CreditRecord, getRecordTime } from '@/domain/creditors/creditRecord';
import { payableBalance } from '@/domain/creditors/debtPayment';
import { readAllPages } from '@/services/core/listPage';
import type { Place } from '@/services/core/place';
import { dayAfter, dayBefore } from '@/utils/values/dates';
import { CreditorService } from './creditor.service';

/** A debt as the service has it now; null when it has gone. No request asks for a single one: its days' list has it. */
export async function readDebtAnew(
  debt: CreditRecord,
  { tenantId, subLocationId }: Place,
): Promise<CreditRecord | null> {
  const made = getRecordTime(debt);
  const days = { startDate: dayBefore(made), endDate: dayAfter(made) };
  const rows = await readAllPages(async (paging) => {
    const { records, total } = await CreditorService.getCreditors(tenantId, subLocationId, {
      ...days,
      ...paging,
    });
    return { data: records, total };
  });
  return rows.find(({ key }) => key === debt.key) ?? null;
}

export type Debtor = Pick<AggregatedCreditor, 'customerId' | 'customerFName' | 'customerLName'>;

/**
 * A customer's debts of all dates, whatever period a list shows: a payment is spread over the oldest first. Null where
 * the service knows of none.
 */
export async function readDebtorAnew(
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
  return (await find(customerFName || customerLName)) ?? (await find()) ?? null;
}

/** All that a customer owes, as one payment can settle it; null when that is nothing. */
export async function readBalanceAnew(debtor: Debtor, place: Place): Promise<AggregatedCreditor | null> {
  const customer = await readDebtorAnew(debtor, place);
  return customer && payableBalance(customer);
}
