import { useCurrentPeriod } from '@/hooks/ui/usePeriod';
import type { ListRow } from '@/stores/core/listState';
import type { StockRecordList } from '@/stores/shared/stockRecordStore';
import { usePlaceList } from './usePlaceList';

/** Loads a store's adjustments, damages or promotions of this month. */
export function useStockRecordList<Row extends ListRow>(list: StockRecordList<Row>) {
  return usePlaceList(list, { filters: useCurrentPeriod() });
}

export type OpenStockRecords<Row extends ListRow> = ReturnType<typeof useStockRecordList<Row>>;
