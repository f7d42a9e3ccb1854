import type { Identifier } from '@/domain/identifier';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { path } from '@/services/core/path';

/** Only in the list's path, the branch comes after the noun. */
export const STOCK_ADJUSTMENT_API_CONFIG = {
  BASE_URL: API_CONFIG.BASE_URL,
  ENDPOINTS: {
    STOCK_ADJUSTMENT: {
      CREATE_MAIN_INCREASE: (tenantId: Identifier) => path`/api/tenants/${tenantId}/stockAdjustment/increase`,
      CREATE_SUB_INCREASE: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/stockAdjustment/increase`,
      CREATE_MAIN_DECREASE: (tenantId: Identifier) => path`/api/tenants/${tenantId}/stockAdjustment/decrease`,
      CREATE_SUB_DECREASE: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/stockAdjustment/decrease`,
      GET_MAIN_ADJUSTMENTS: (tenantId: Identifier) => path`/api/tenants/${tenantId}/stockAdjustments`,
      GET_SUB_ADJUSTMENTS: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/stockAdjustments/sub-location/${subLocationId}`,
      GET_MAIN_ADJUSTMENT_BY_ID: (tenantId: Identifier, adjustmentId: Identifier) =>
        path`/api/tenants/${tenantId}/stockAdjustments/${adjustmentId}`,
      GET_SUB_ADJUSTMENT_BY_ID: (tenantId: Identifier, subLocationId: Identifier, adjustmentId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/stockAdjustments/${adjustmentId}`,
    },
  },
} as const;

export default STOCK_ADJUSTMENT_API_CONFIG;
