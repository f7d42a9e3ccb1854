import type { AdjustmentType } from '@/domain/adjustments/adjustment';
import type { NewAdjustment } from '@/domain/adjustments/adjustmentForm';
import { useStockRecordList } from '@/hooks/data/lists/useStockRecordList';
import { type AdjustmentFilters, AdjustmentService } from '@/services/adjustments/adjustment.service';
import { type ReadOptions, readRows } from '@/services/core/listPage';
import { useAdjustmentStore } from '@/stores/adjustments/useAdjustmentStore';
import { atOwnPlace, ownPlace } from '@/stores/session/signedInPlace';

const store = useAdjustmentStore.getState();

const operations = {
  async createAdjustment(adjustment: NewAdjustment, adjustmentType: AdjustmentType) {
    await store.createAdjustment({ ...ownPlace(), adjustment, adjustmentType });
    // The stock has changed, however long the list takes.
    useAdjustmentStore.getState().list.refresh();
  },
  getAdjustmentById: atOwnPlace((tenantId, branch, id: string) =>
    store.getAdjustmentById(tenantId, id, branch),
  ),
  /** Every adjustment that matches, for a file. The list on screen stays as it is. */
  getAllAdjustments: atOwnPlace((tenantId, branch, filters: AdjustmentFilters, options?: ReadOptions) =>
    readRows((page) => AdjustmentService.getAdjustments(tenantId, branch, { ...filters, ...page }), options),
  ),
};

/** What can be done with the adjustments of the signed-in user's main location or branch. Loads nothing. */
export function useAdjustments() {
  return operations;
}

/** For the one screen that shows the list. */
export function useAdjustmentList() {
  return useStockRecordList(useAdjustmentStore((state) => state.list));
}
