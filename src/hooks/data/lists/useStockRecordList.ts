import { useCurrentPeriod } from '@/hooks/ui/usePeriod';
import type { ListRow } from '@/stores/core/listState';
import type { StockRecordList } from '@/stores/shared/stockRecordStore';
import { usePlaceList } from './usePlaceList';

/** Opens a store's adjustments, damages or promotions for the user's place, on the current month. */
export function useStockRecordList<Row extends ListRow>(list: StockRecordList<Row>) {
  return usePlaceList(list, { filters: useCurrentPeriod() });
}

export type OpenStockRecords<Row extends ListRow> = ReturnType<typeof useStockRecordList<Row>>;
