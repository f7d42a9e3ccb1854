import type { Identifier } from '@/domain/identifier';
import { path } from '@/services/core/path';

/** The service's paths for money accounts, at the main location and at a branch. */
export const ACCOUNT_API_CONFIG = {
  MAIN: {
    CASH: { GET: (tenantId: Identifier) => path`/api/tenants/${tenantId}/cash` },
    DEBT: { GET: (tenantId: Identifier) => path`/api/tenants/${tenantId}/debt` },
    BANK: { GET_ALL: (tenantId: Identifier) => path`/api/tenants/${tenantId}/banks/accountNumbers` },
    POS: { GET_ALL: (tenantId: Identifier) => path`/api/tenants/${tenantId}/posAccounts/accountNumbers` },
  },
  SUB: {
    CASH: {
      GET: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/cash-account/sub-location/${subLocationId}`,
    },
    DEBT: {
      GET: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/debt-account/sub-location/${subLocationId}`,
    },
    BANK: {
      GET_ALL: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/banks/accountNumbers`,
    },
    POS: {
      GET_ALL: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/posAccounts/accountNumbers`,
    },
  },
} as const;
