import { type AggregatedCreditor, type CreditRecord, getRecordTime } from '@/domain/creditors/creditRecord';
import { payableBalance } from '@/domain/creditors/debtPayment';
import { type Paging, readAllPages } from '@/services/core/listPage';
import type { Place } from '@/services/core/place';
import { dayAfter, dayBefore } from '@/utils/values/dates';
import type { DateRange } from '@/utils/values/periods';
import { CreditorService } from './creditor.service';

/**
 * The newest version of a debt; null if deleted. It can't be requested alone, so its date's list is loaded. If
 * that lacks it, so is the whole list: a sale has its time from a phone, whose clock may be wrong.
 */
export async function readDebtAnew(
  debt: CreditRecord,
  { tenantId, subLocationId }: Place,
): Promise<CreditRecord | null> {
  async function find(days?: DateRange) {
    const rows = await readAllPages(async (paging) => {
      const { records, total } = await CreditorService.getCreditors(tenantId, subLocationId, {
        ...days,
        ...paging,
      });
      return { data: records, total };
    });
    return rows.find(({ key }) => key === debt.key);
  }
  const made = getRecordTime(debt);
  return (await find({ startDate: dayBefore(made), endDate: dayAfter(made) })) ?? (await find()) ?? null;
}

/** A customer's debts come in a single response, of several megabytes after some years. */
const LONG = 180_000;

export type Debtor = Pick<AggregatedCreditor, 'customerId' | 'customerFName' | 'customerLName'>;

/** All debts of a customer, of any period: payments settle the oldest ones first. Null if there are none. */
export async function readDebtorAnew(
  { customerId, customerFName, customerLName }: Debtor,
  { tenantId, subLocationId }: Place,
): Promise<AggregatedCreditor | null> {
  async function find(searchTerm?: string) {
    async function askPage(paging: Paging) {
      const asked = [tenantId, subLocationId, { searchTerm, ...paging }, LONG] as const;
      const { records, pagination } = await CreditorService.getAggregatedCreditors(...asked);
      return { data: records, total: pagination.total };
    }
    const groups = await readAllPages(askPage, { canShrink: false });
    return groups.find((group) => group.customerId === customerId);
  }
  // Searching by name avoids loading everybody's debts. Old debts may have a former name.
  return (await find(customerFName || customerLName)) ?? (await find()) ?? null;
}

/** All that a customer can settle with one payment; null if nothing is owed. */
export async function readBalanceAnew(debtor: Debtor, place: Place): Promise<AggregatedCreditor | null> {
  const customer = await readDebtorAnew(debtor, place);
  return customer && payableBalance(customer);
}
