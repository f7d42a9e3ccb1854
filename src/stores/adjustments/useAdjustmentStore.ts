import { AdjustmentService } from '@/services/adjustments/adjustment.service';
import { createStockRecordStore } from '@/stores/shared/stockRecordStore';

export const useAdjustmentStore = createStockRecordStore({
  getPage: AdjustmentService.getAdjustments,
  getById: AdjustmentService.getAdjustmentById,
  filters: {},
  rows: (adjustments) => ({ adjustments }),
  selected: (selectedAdjustment) => ({ selectedAdjustment }),
  actions: ({ fetch, getById, select, changeOf }) => ({
    fetchAdjustments: fetch,
    getAdjustmentById: getById,
    setSelectedAdjustment: select,
    createAdjustment: changeOf(AdjustmentService.createAdjustment),
  }),
});
