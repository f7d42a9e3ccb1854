import type { AdjustmentType } from '@/domain/adjustments/adjustment';
import type { NewAdjustment } from '@/domain/adjustments/adjustmentForm';
import { useStockRecordList } from '@/hooks/data/lists/useStockRecordList';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { type AdjustmentFilters, AdjustmentService } from '@/services/adjustments/adjustment.service';
import { type ReadOptions, readRows } from '@/services/core/listPage';
import { useAdjustmentStore } from '@/stores/adjustments/useAdjustmentStore';

const store = useAdjustmentStore.getState;

/** What can be done with the adjustments of the signed-in user's main location or branch. Loads nothing. */
export function useAdjustments() {
  const { tenantId, subLocationId } = useSignedIn();
  return {
    async createAdjustment(adjustment: NewAdjustment, adjustmentType: AdjustmentType) {
      await store().createAdjustment({ tenantId, subLocationId, adjustment, adjustmentType });
      // The stock has changed, however long the list takes.
      store().list.refresh();
    },
    getAdjustmentById: (id: string) => store().getAdjustmentById(tenantId, id, subLocationId),
    /** Every adjustment that matches, for a file. The list on screen stays as it is. */
    getAllAdjustments: (filters: AdjustmentFilters, options?: ReadOptions) =>
      readRows(
        (page) => AdjustmentService.getAdjustments(tenantId, subLocationId, { ...filters, ...page }),
        options,
      ),
  };
}

/** For the one screen that shows the list. */
export function useAdjustmentList() {
  return useStockRecordList(useAdjustmentStore((state) => state.list));
}
