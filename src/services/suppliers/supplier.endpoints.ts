import type { Identifier } from '@/domain/identifier';
import { path } from '@/services/core/path';

/** The service's supplier paths, at the main location and at a branch. */
export const SUPPLIER_API_CONFIG = {
  MAIN: {
    GET_ALL: (tenantId: Identifier) => path`/api/tenants/${tenantId}/suppliers`,
  },
  SUB: {
    GET_ALL: (tenantId: Identifier, subLocationId: Identifier) =>
      path`/api/tenants/${tenantId}/suppliers/sub-location/${subLocationId}`,
  },
} as const;
