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
    // The stock has already changed, however long the list takes to reload.
    useAdjustmentStore.getState().list.refresh();
  },
  getAdjustmentById: atOwnPlace((tenantId, branch, id: string) =>
    store.getAdjustmentById(tenantId, id, branch),
  ),
  /** All matching adjustments, for a file. The visible list doesn't change. */
  getAllAdjustments: atOwnPlace((tenantId, branch, filters: AdjustmentFilters, options?: ReadOptions) =>
    readRows((page) => AdjustmentService.getAdjustments(tenantId, branch, { ...filters, ...page }), options),
  ),
};

/** The operations for adjustments at the signed-in user's place. Doesn't load anything itself. */
export function useAdjustments() {
  return operations;
}

/** Only for the screen that shows the list. */
export function useAdjustmentList() {
  return useStockRecordList(useAdjustmentStore((state) => state.list));
}
