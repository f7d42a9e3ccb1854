import type { Identifier } from '@/domain/identifier';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { path } from '@/services/core/path';

/** The branches' paths for lists and status changes are irregular. */
export const SERVICE_API_CONFIG = {
  BASE_URL: API_CONFIG.BASE_URL,
  ENDPOINTS: {
    SERVICES: {
      GET_MAIN_SERVICES: (tenantId: Identifier) => path`/api/tenants/${tenantId}/all-services`,
      GET_SUB_SERVICES: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/all-services/sub-location/${subLocationId}`,
      CREATE_MAIN_SERVICE: (tenantId: Identifier) => path`/api/tenants/${tenantId}/services`,
      CREATE_SUB_SERVICE: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/services`,
      GET_MAIN_SERVICE_BY_ID: (tenantId: Identifier, id: Identifier) =>
        path`/api/tenants/${tenantId}/services/${id}`,
      GET_SUB_SERVICE_BY_ID: (tenantId: Identifier, subLocationId: Identifier, id: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/services/${id}`,
      UPDATE_MAIN_SERVICE: (tenantId: Identifier, id: Identifier) =>
        path`/api/tenants/${tenantId}/services/${id}/update`,
      UPDATE_SUB_SERVICE: (tenantId: Identifier, subLocationId: Identifier, id: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/services/${id}/update`,
      DELETE_MAIN_SERVICE: (tenantId: Identifier, id: Identifier) =>
        path`/api/tenants/${tenantId}/services/${id}/delete`,
      DELETE_SUB_SERVICE: (tenantId: Identifier, subLocationId: Identifier, id: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/services/${id}/delete`,
    },
    RENDERED_SERVICES: {
      GET_MAIN_RENDERED_SERVICES: (tenantId: Identifier) =>
        path`/api/tenants/${tenantId}/services/render/all`,
      GET_SUB_RENDERED_SERVICES: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/all-services-render/sub-location/${subLocationId}`,
      CREATE_MAIN_RENDERED_SERVICE: (tenantId: Identifier) =>
        path`/api/tenants/${tenantId}/services/render/new`,
      CREATE_SUB_RENDERED_SERVICE: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/services/render/new`,
      GET_MAIN_RENDERED_SERVICE_BY_ID: (tenantId: Identifier, id: Identifier) =>
        path`/api/tenants/${tenantId}/services/render/${id}`,
      GET_SUB_RENDERED_SERVICE_BY_ID: (tenantId: Identifier, subLocationId: Identifier, id: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/services/render/${id}`,
      UPDATE_MAIN_RENDERED_SERVICE_STATUS: (tenantId: Identifier, id: Identifier) =>
        path`/api/tenants/${tenantId}/services/render/${id}/status`,
      UPDATE_SUB_RENDERED_SERVICE_STATUS: (tenantId: Identifier, subLocationId: Identifier, id: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/rendered-service/status/${id}`,
    },
  },
};
