import type { Identifier } from '@/domain/identifier';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { path } from '@/services/core/path';

/** Only the main location's damages are listed under "all". */
export const DAMAGE_PROMO_API_CONFIG = {
  BASE_URL: API_CONFIG.BASE_URL,
  ENDPOINTS: {
    DAMAGES: {
      CREATE_MAIN_DAMAGE: (tenantId: Identifier) => path`/api/tenants/${tenantId}/damage`,
      GET_MAIN_DAMAGES: (tenantId: Identifier) => path`/api/tenants/${tenantId}/all/damages`,
      GET_MAIN_DAMAGE_BY_ID: (tenantId: Identifier, id: Identifier) =>
        path`/api/tenants/${tenantId}/damages/${id}`,
      UPDATE_MAIN_DAMAGE_STATUS: (tenantId: Identifier, id: Identifier) =>
        path`/api/tenants/${tenantId}/damages/${id}/status`,
      CREATE_SUB_DAMAGE: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/damage`,
      GET_SUB_DAMAGES: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/damages`,
      GET_SUB_DAMAGE_BY_ID: (tenantId: Identifier, subLocationId: Identifier, id: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/damages/${id}`,
      UPDATE_SUB_DAMAGE_STATUS: (tenantId: Identifier, subLocationId: Identifier, id: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/damages/${id}/status`,
    },
    PROMOS: {
      CREATE_MAIN_PROMO: (tenantId: Identifier) => path`/api/tenants/${tenantId}/promo`,
      GET_MAIN_PROMOS: (tenantId: Identifier) => path`/api/tenants/${tenantId}/promos`,
      GET_MAIN_PROMO_BY_ID: (tenantId: Identifier, id: Identifier) =>
        path`/api/tenants/${tenantId}/promos/${id}`,
      CREATE_SUB_PROMO: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/promo`,
      GET_SUB_PROMOS: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/promos`,
      GET_SUB_PROMO_BY_ID: (tenantId: Identifier, subLocationId: Identifier, id: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/promos/${id}`,
    },
  },
} as const;
