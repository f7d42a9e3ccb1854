import type { Identifier } from '@/domain/identifier';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { path } from '@/services/core/path';

export const INVENTORY_API_CONFIG = {
  BASE_URL: API_CONFIG.BASE_URL,
  ENDPOINTS: {
    INVENTORY: {
      GET_MAIN_INVENTORY: (tenantId: Identifier) => path`/api/tenants/${tenantId}/inventory`,
      GET_SUB_INVENTORY: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/inventory`,
      GET_MAIN_INVENTORY_BY_PRODUCT: (tenantId: Identifier, productId: Identifier) =>
        path`/api/tenants/${tenantId}/inventory/product/${productId}`,
      GET_SUB_INVENTORY_BY_PRODUCT: (
        tenantId: Identifier,
        subLocationId: Identifier,
        productId: Identifier,
      ) => path`/api/tenants/${tenantId}/sub-location/${subLocationId}/inventory/product/${productId}`,
    },
  },
} as const;
