import type { Identifier } from '@/domain/identifier';
import { path } from '@/services/core/path';

/** The branch's segment is in the plural here. */
export const FACILITY_API_CONFIG = {
  MAIN: {
    GET_ALL: (tenantId: Identifier) => path`/api/tenants/${tenantId}/facilities`,
    CREATE: (tenantId: Identifier) => path`/api/tenants/${tenantId}/facilities`,
    GET_ONE: (tenantId: Identifier, facilityId: Identifier) =>
      path`/api/tenants/${tenantId}/facilities/${facilityId}`,
    UPDATE: (tenantId: Identifier, facilityId: Identifier) =>
      path`/api/tenants/${tenantId}/facilities/${facilityId}`,
    DELETE: (tenantId: Identifier, facilityId: Identifier) =>
      path`/api/tenants/${tenantId}/facilities/${facilityId}`,
    STATS: (tenantId: Identifier) => path`/api/tenants/${tenantId}/stats/facilities`,
    INVENTORY: (tenantId: Identifier) => path`/api/tenants/${tenantId}/inventory`,
    ADD_INVENTORY: (tenantId: Identifier) => path`/api/tenants/${tenantId}/inventory`,
    TRANSFERS: (tenantId: Identifier) => path`/api/tenants/${tenantId}/stock-transfers`,
    TRANSFER_BY_ID: (tenantId: Identifier, transferId: Identifier) =>
      path`/api/tenants/${tenantId}/stock-transfers/${transferId}`,
    COMPLETE_TRANSFER: (tenantId: Identifier, transferId: Identifier) =>
      path`/api/tenants/${tenantId}/stock-transfers/${transferId}/complete`,
    CANCEL_TRANSFER: (tenantId: Identifier, transferId: Identifier) =>
      path`/api/tenants/${tenantId}/stock-transfers/${transferId}/cancel`,
    TRANSFER_STATS: (tenantId: Identifier) => path`/api/tenants/${tenantId}/stats/stock-transfers`,
  },
  SUB: {
    GET_ALL: (tenantId: Identifier, subLocationId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-locations/${subLocationId}/facilities`,
    CREATE: (tenantId: Identifier, subLocationId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-locations/${subLocationId}/facilities`,
    GET_ONE: (tenantId: Identifier, subLocationId: Identifier, facilityId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-locations/${subLocationId}/facilities/${facilityId}`,
    UPDATE: (tenantId: Identifier, subLocationId: Identifier, facilityId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-locations/${subLocationId}/facilities/${facilityId}`,
    DELETE: (tenantId: Identifier, subLocationId: Identifier, facilityId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-locations/${subLocationId}/facilities/${facilityId}`,
    STATS: (tenantId: Identifier, subLocationId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-locations/${subLocationId}/stats/facilities`,
    INVENTORY: (tenantId: Identifier, subLocationId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-locations/${subLocationId}/inventory`,
    ADD_INVENTORY: (tenantId: Identifier, subLocationId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-locations/${subLocationId}/inventory`,
    TRANSFERS: (tenantId: Identifier, subLocationId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-locations/${subLocationId}/stock-transfers`,
    TRANSFER_BY_ID: (tenantId: Identifier, subLocationId: Identifier, transferId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-locations/${subLocationId}/stock-transfers/${transferId}`,
    COMPLETE_TRANSFER: (tenantId: Identifier, subLocationId: Identifier, transferId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-locations/${subLocationId}/stock-transfers/${transferId}/complete`,
    CANCEL_TRANSFER: (tenantId: Identifier, subLocationId: Identifier, transferId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-locations/${subLocationId}/stock-transfers/${transferId}/cancel`,
    TRANSFER_STATS: (tenantId: Identifier, subLocationId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-locations/${subLocationId}/stats/stock-transfers`,
  },
  /** The same for branches. */
  UTILITY: {
    ENSURE_MAIN_STORE: (tenantId: Identifier) => path`/api/tenants/${tenantId}/ensure-main-store`,
    PRODUCT_SUMMARY: (tenantId: Identifier, productId: Identifier) =>
      path`/api/tenants/${tenantId}/products/${productId}/facility-summary`,
    PRODUCT_STOCK: (tenantId: Identifier, facilityId: Identifier, productId: Identifier) =>
      path`/api/tenants/${tenantId}/facilities/${facilityId}/inventory/${productId}`,
  },
} as const;
