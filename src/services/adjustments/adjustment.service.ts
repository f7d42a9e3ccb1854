import { type AdjustmentType, readAdjustment } from '@/domain/adjustments/adjustment';
import type { NewAdjustment } from '@/domain/adjustments/adjustmentForm';
import type { Identifier } from '@/domain/identifier';
import { NEWEST_FIRST } from '@/domain/shared/recordFilters';
import type { StockRecordFilters } from '@/domain/shared/stockRecordFilters';
import { buildUrl } from '@/services/core/addresses/buildUrl';
import { change } from '@/services/core/client';
import { readPage } from '@/services/core/listPage';
import { readOne } from '@/services/core/oneRecord';
import { atPlace } from '@/services/core/path';
import type { AtPlace, Branch } from '@/services/core/place';
import { STOCK_ADJUSTMENT_API_CONFIG } from './adjustment.endpoints';

const PATHS = STOCK_ADJUSTMENT_API_CONFIG.ENDPOINTS.STOCK_ADJUSTMENT;

export type AdjustmentFilters = Omit<StockRecordFilters, 'paymentType'>;

export interface CreateAdjustmentRequest extends AtPlace {
  adjustment: NewAdjustment;
  adjustmentType: AdjustmentType;
}

function createAdjustment({ tenantId, subLocationId, adjustment, adjustmentType }: CreateAdjustmentRequest) {
  const pathAt =
    adjustmentType === 'increase'
      ? atPlace(PATHS.CREATE_MAIN_INCREASE, PATHS.CREATE_SUB_INCREASE)
      : atPlace(PATHS.CREATE_MAIN_DECREASE, PATHS.CREATE_SUB_DECREASE);
  return change('POST', pathAt(tenantId, subLocationId), {
    body: adjustment,
    fallback: 'Failed to create adjustment',
    made: { record: adjustment, listed: () => getAdjustments(tenantId, subLocationId, NEWEST_FIRST) },
  });
}

function getAdjustments(tenantId: Identifier, branch?: Branch, filters: AdjustmentFilters = {}) {
  const query = {
    page: filters.page || 1,
    limit: filters.limit || 10,
    startDate: filters.startDate,
    endDate: filters.endDate,
    minAmount: filters.minAmount,
    maxAmount: filters.maxAmount,
    status: filters.status,
    supplierId: filters.supplierId,
    facilityId: filters.facilityId,
    search: filters.searchTerm,
    sortBy: filters.sortBy,
    sortOrder: filters.sortOrder,
  };
  const path = atPlace(PATHS.GET_MAIN_ADJUSTMENTS, PATHS.GET_SUB_ADJUSTMENTS)(tenantId, branch);
  return readPage(path, { query, fallback: 'Failed to fetch adjustments' }, readAdjustment);
}

/** Null if the response has no record. */
function getAdjustmentById(tenantId: Identifier, adjustmentId: Identifier, branch?: Branch) {
  const pathAt = atPlace(PATHS.GET_MAIN_ADJUSTMENT_BY_ID, PATHS.GET_SUB_ADJUSTMENT_BY_ID);
  return readOne(pathAt(tenantId, branch, adjustmentId), {
    ...{ id: adjustmentId, as: ['adjustment'], readRow: readAdjustment },
    fallback: 'Failed to fetch adjustment',
  });
}

export const AdjustmentService = { buildUrl, createAdjustment, getAdjustments, getAdjustmentById };
