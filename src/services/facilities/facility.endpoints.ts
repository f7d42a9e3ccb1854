import type { Identifier } from '@/domain/identifier';
import { path } from '@/services/core/path';

/** The service's facility paths. A branch's segment is in the plural here. */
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
  },
} as const;
