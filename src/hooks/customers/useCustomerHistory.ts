import { creditKindOf, newestFirst } from '@/domain/creditors/creditRecord';
import type { Customer } from '@/domain/customers/customer';
import { joinRecords, wholeBalance } from '@/domain/customers/customerHistory';
import type { Sale } from '@/domain/sales/sale';
import { readBalance } from '@/hooks/creditors/useCreditors';
import { usePagedList } from '@/hooks/data/lists/usePagedList';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useCurrentPeriod } from '@/hooks/ui/usePeriod';
import { CreditorService } from '@/services/creditors/creditor.service';
import { SalesService } from '@/services/sales/sales.service';
import { showToast } from '@/stores/core/overlays';
import { failureText } from '@/utils/failures/failures';
import { withinSession } from '@/utils/sessionScope';
import { exceeds } from '@/utils/values/money';
import type { DateRange } from '@/utils/values/periods';

/** A record in its list. It has a key of its own: a sale and an adjustment may share an id, or lack one. */
export interface HistoryRow<Item> {
  id: string;
  record: Item;
  /** The record's place, from 1. */
  number: number;
}

export type CustomerHistory<Item extends Sale> = ReturnType<typeof useHistory<Item>>;

function useHistoryRequests(customerId: string) {
  const { tenantId, subLocationId } = useSignedIn();
  return {
    async getSales(period?: DateRange) {
      const filters = { ...period, sortBy: 'createdAt', sortOrder: 'desc' } as const;
      return (
        await withinSession(SalesService.getCustomerSales(tenantId, customerId, subLocationId, filters))
      ).data;
    },
    getAdjustments: ({ startDate, endDate }: Partial<DateRange> = {}) =>
      withinSession(
        CreditorService.getCustomerManualAdjustments(tenantId, customerId, subLocationId, startDate, endDate),
      ),
  };
}

/** All records of a period come at once, and are shown ten at a time. It opens with this month. */
function useHistory<Item extends Sale & { sourceType?: string }>(
  customerId: string,
  load: (period: DateRange) => Promise<Item[]>,
  fallback: string,
) {
  const list = usePagedList<HistoryRow<Item>, DateRange>({
    source: customerId,
    filters: useCurrentPeriod(),
    async load({ filters }) {
      const data = (await load(filters)).map((record, index) => ({
        id: [record.sourceType, record.id || index, record.createdAt].join('-'),
        record,
        number: index + 1,
      }));
      return { data, total: data.length };
    },
    onPhone: (rows) => rows,
    fallback,
  });
  return { list, period: list.filters, records: list.matching.map(({ record }) => record) };
}

/** A customer's sales. */
export function useCustomerSales(customerId: string) {
  return useHistory(customerId, useHistoryRequests(customerId).getSales, 'Failed to fetch sales');
}

/** A customer's sales and manual credit as one list, the newest first. */
export function useCustomerRecords(customer: Customer) {
  const { getSales, getAdjustments } = useHistoryRequests(customer.id);
  const { id: customerId, fName: customerFName, lName: customerLName } = customer;
  const getDebts = async () =>
    (await readBalance({ customerId, customerFName, customerLName }))?.records ?? [];

  async function loadRecords(period: DateRange) {
    const [sales, adjustments] = await Promise.allSettled([getSales(period), getAdjustments(period)]);
    if (sales.status === 'rejected') throw sales.reason;
    if (adjustments.status === 'fulfilled')
      return newestFirst(joinRecords(sales.value, adjustments.value, customer));
    showToast(failureText(adjustments.reason, 'Failed to fetch manual adjustments'), 'error');
    return newestFirst(joinRecords(sales.value, [], customer));
  }

  /** What the customer owes of all dates. It fails with any request, since a part would be too small a balance. */
  async function loadBalance() {
    const [sales, adjustments, debts] = await Promise.all([getSales(), getAdjustments(), getDebts()]);
    const services = debts.filter(
      (debt) => creditKindOf(debt) === 'services' && exceeds(debt.outstandingAmount, 0),
    );
    return wholeBalance(joinRecords(sales, adjustments, customer), customer, services);
  }

  return { ...useHistory(customer.id, loadRecords, 'Failed to fetch records'), loadBalance };
}
