import { creditKindOf, newestFirst } from '@/domain/creditors/creditRecord';
import type { Customer } from '@/domain/customers/customer';
import { joinRecords, wholeBalance } from '@/domain/customers/customerHistory';
import type { Sale } from '@/domain/sales/sale';
import { readBalance } from '@/hooks/creditors/useCreditors';
import { usePagedList } from '@/hooks/data/lists/usePagedList';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useCurrentPeriod } from '@/hooks/ui/usePeriod';
import { readAllPages } from '@/services/core/listPage';
import { CreditorService } from '@/services/creditors/creditor.service';
import { SalesService } from '@/services/sales/sales.service';
import { withinSession } from '@/utils/sessionScope';
import { exceeds } from '@/utils/values/money';
import type { DateRange } from '@/utils/values/periods';

/** A record in its list. It has its own key, since a sale and an adjustment may share an id, or lack one. */
export interface HistoryRow<Item> {
  id: string;
  record: Item;
  /** The record's position, starting at 1. */
  number: number;
}

export type CustomerHistory<Item extends Sale> = ReturnType<typeof useHistory<Item>>;

function useHistoryRequests(customerId: string) {
  const { tenantId, subLocationId } = useSignedIn();
  return {
    getSales(period?: DateRange) {
      const filters = { ...period, sortBy: 'createdAt', sortOrder: 'desc' } as const;
      return readAllPages((paging) =>
        SalesService.getCustomerSales(tenantId, customerId, subLocationId, { ...filters, ...paging }),
      );
    },
    getAdjustments: ({ startDate, endDate }: Partial<DateRange> = {}) =>
      withinSession(
        CreditorService.getCustomerManualAdjustments(tenantId, customerId, subLocationId, startDate, endDate),
      ),
  };
}

/** Loads all records of a period at once, and shows ten at a time. The default is this month. */
function useHistory<Item extends Sale & { sourceType?: string }>(
  customerId: string,
  load: (period: DateRange) => Promise<{ records: Item[]; lacks?: string }>,
) {
  const list = usePagedList<HistoryRow<Item>, DateRange>({
    source: customerId,
    filters: useCurrentPeriod(),
    async load({ filters }) {
      const { records, lacks } = await load(filters);
      const data = records.map((record, index) => ({
        id: [record.sourceType, record.id || index, record.createdAt].join('-'),
        record,
        number: index + 1,
      }));
      return { data, total: data.length, lacks };
    },
    onPhone: (rows) => rows,
  });
  return { list, period: list.filters };
}

/** A customer's sales. */
export function useCustomerSales(customerId: string) {
  const { getSales } = useHistoryRequests(customerId);
  const load = async (period: DateRange) => ({ records: await getSales(period) });
  return useHistory(customerId, load);
}

/** A customer's sales and manual credit in one list, newest first; if necessary, without the credit. */
export function useCustomerRecords(customer: Customer) {
  const { getSales, getAdjustments } = useHistoryRequests(customer.id);
  const { id: customerId, fName: customerFName, lName: customerLName } = customer;
  const getDebts = async () =>
    (await readBalance({ customerId, customerFName, customerLName }))?.records ?? [];

  async function loadRecords(period: DateRange) {
    const [sales, adjustments] = await Promise.all([
      getSales(period),
      getAdjustments(period).catch(() => null),
    ]);
    return {
      records: newestFirst(joinRecords(sales, adjustments ?? [], customer)),
      lacks: adjustments ? undefined : 'Without manual credit, which could not be loaded',
    };
  }

  /** What the customer owes, of all dates. If one request fails, all do, or the balance would be too low. */
  async function loadBalance() {
    const [sales, adjustments, debts] = await Promise.all([getSales(), getAdjustments(), getDebts()]);
    const services = debts.filter(
      (debt) => creditKindOf(debt) === 'services' && exceeds(debt.outstandingAmount, 0),
    );
    return wholeBalance(joinRecords(sales, adjustments, customer), customer, services);
  }

  return { ...useHistory(customer.id, loadRecords), loadBalance };
}
