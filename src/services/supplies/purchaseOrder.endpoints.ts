import type { Identifier } from '@/domain/identifier';
import { API_CONFIG } from '@/services/core/endpoints';
import { path } from '@/services/core/path';

/** The service's paths for supplies, which the app's screens call purchase orders. */
export const SUPPLY_API_CONFIG = {
  BASE_URL: API_CONFIG.BASE_URL,
  ENDPOINTS: {
    SUPPLIES: {
      GET_MAIN_SUPPLIES: (tenantId: Identifier) => path`/api/tenants/${tenantId}/get-supplies`,
      GET_SUB_SUPPLIES: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/get-supplies`,
    },
  },
} as const;
