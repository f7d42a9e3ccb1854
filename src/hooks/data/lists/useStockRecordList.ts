import { useSignedIn } from '@/hooks/session/useSignedIn';
import type { ListRow } from '@/stores/core/listState';
import type { StockRecordList } from '@/stores/shared/stockRecordStore';
import { getCurrentMonthDateRange } from '@/utils/values/periods';
import { useList } from './useList';

/** Opens a store's adjustments, damages or promotions for the user's place, on the current month. */
export function useStockRecordList<Row extends ListRow>(list: StockRecordList<Row>) {
  const { tenantId, subLocationId } = useSignedIn();
  return useList(list, { tenantId, subLocationId }, { filters: getCurrentMonthDateRange() });
}

export type OpenStockRecords<Row extends ListRow> = ReturnType<typeof useStockRecordList<Row>>;
