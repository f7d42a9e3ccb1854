import type { Identifier } from '@/domain/identifier';
import { API_CONFIG } from '@/services/core/endpoints';
import { path } from '@/services/core/path';

/** The service's customer paths. */
export const CUSTOMER_API_CONFIG = {
  BASE_URL: API_CONFIG.BASE_URL,
  ENDPOINTS: {
    CUSTOMERS: {
      GET_ALL: (tenantId: Identifier) => path`/api/tenants/${tenantId}/customers`,
      GET_ALL_SUB: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/customers`,
    },
  },
} as const;
