import type { Identifier } from '@/domain/identifier';
import { path } from '@/services/core/path';

/** The paths are as irregular as they look: mind the branch's segment. */
export const SUPPLIER_API_CONFIG = {
  MAIN: {
    CREATE: (tenantId: Identifier) => path`/api/tenants/${tenantId}/suppliers`,
    GET_ALL: (tenantId: Identifier) => path`/api/tenants/${tenantId}/suppliers`,
    GET_ONE: (tenantId: Identifier, supplierId: Identifier) =>
      path`/api/tenants/${tenantId}/suppliers/${supplierId}`,
    UPDATE: (tenantId: Identifier, supplierId: Identifier) =>
      path`/api/tenants/${tenantId}/suppliers/${supplierId}`,
    DELETE: (tenantId: Identifier, supplierId: Identifier) =>
      path`/api/tenants/${tenantId}/remove/supplier/${supplierId}`,
    GET_SUPPLIER_SUPPLIES: (tenantId: Identifier, supplierId: Identifier) =>
      path`/api/tenants/${tenantId}/suppliers/${supplierId}/supplies`,
    GET_SUPPLIER_RETURNS: (tenantId: Identifier, supplierId: Identifier) =>
      path`/api/tenants/${tenantId}/suppliers/${supplierId}/returns`,
  },
  SUB: {
    CREATE: (tenantId: Identifier, subLocationId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-location/${subLocationId}/suppliers`,
    GET_ALL: (tenantId: Identifier, subLocationId: Identifier) =>
      path`/api/tenants/${tenantId}/suppliers/sub-location/${subLocationId}`,
    GET_ONE: (tenantId: Identifier, subLocationId: Identifier, supplierId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-location/${subLocationId}/suppliers/${supplierId}`,
    UPDATE: (tenantId: Identifier, subLocationId: Identifier, supplierId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-location/${subLocationId}/update/supplier/${supplierId}`,
    DELETE: (tenantId: Identifier, subLocationId: Identifier, supplierId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-location/${subLocationId}/delete/supplier/${supplierId}`,
    GET_SUPPLIER_SUPPLIES: (tenantId: Identifier, subLocationId: Identifier, supplierId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-locations/${subLocationId}/suppliers/${supplierId}/supplies`,
    GET_SUPPLIER_RETURNS: (tenantId: Identifier, subLocationId: Identifier, supplierId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-locations/${subLocationId}/suppliers/${supplierId}/returns`,
  },
} as const;

export default SUPPLIER_API_CONFIG;
