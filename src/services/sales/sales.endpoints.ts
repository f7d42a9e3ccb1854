import type { Identifier } from '@/domain/identifier';
import { API_CONFIG } from '@/services/core/endpoints';
import { path } from '@/services/core/path';

/** The service's paths for sales. */
export const SALES_API_CONFIG = {
  BASE_URL: API_CONFIG.BASE_URL,
  ENDPOINTS: {
    SALES: {
      GET_MAIN_SALES: (tenantId: Identifier) => path`/api/tenants/${tenantId}/sales`,
      GET_SUB_SALES: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sales/sub-location/${subLocationId}`,
    },
  },
} as const;
