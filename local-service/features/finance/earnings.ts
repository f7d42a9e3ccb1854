import { inPeriod } from '../../http/lists';
import { sum, toCents } from '../../ledgers';
import type { Place } from '../../world';
import type { Payment } from '../accounts/records';

/** The sales and rendered services that count as income, paid or not. Returns aren't deducted. */
export function earningRecords(place: Place, query: URLSearchParams) {
  const during = inPeriod(query);
  return [...place.sales.values(), ...place.renderedServices.values()].filter(
    (record) => record.status !== 'cancelled' && during(record.timeStamp),
  );
}

export const revenueOf = (records: readonly Payment[]) =>
  sum(records, (record) => toCents(record.totalAmount));
