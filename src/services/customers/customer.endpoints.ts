import type { Identifier } from '@/domain/identifier';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { path } from '@/services/core/path';

const all = (tenantId: Identifier) => path`/api/tenants/${tenantId}/customers`;
const allOfBranch = (tenantId: Identifier, subLocationId: Identifier) =>
  path`/api/tenants/${tenantId}/sub-location/${subLocationId}/customers`;

const one = (tenantId: Identifier, customerId: Identifier) => all(tenantId) + path`/${customerId}`;
const oneOfBranch = (tenantId: Identifier, subLocationId: Identifier, customerId: Identifier) =>
  allOfBranch(tenantId, subLocationId) + path`/${customerId}`;

const wallet = (...ids: Parameters<typeof one>) => `${one(...ids)}/wallet`;
const walletOfBranch = (...ids: Parameters<typeof oneOfBranch>) => `${oneOfBranch(...ids)}/wallet`;

export const CUSTOMER_API_CONFIG = {
  BASE_URL: API_CONFIG.BASE_URL,
  DEFAULT_HEADERS: API_CONFIG.DEFAULT_HEADERS,
  ENDPOINTS: {
    CUSTOMERS: {
      CREATE: all,
      GET_ALL: all,
      GET_BY_ID: one,
      UPDATE: one,
      DELETE: one,
      FIND_BY_PHONE: (tenantId: Identifier, phone: string) =>
        all(tenantId) + path`/find-by-phone?phone=${phone}`,
      UPDATE_WALLET: wallet,
      GET_WALLET: wallet,

      CREATE_SUB: allOfBranch,
      GET_ALL_SUB: allOfBranch,
      GET_BY_ID_SUB: oneOfBranch,
      UPDATE_SUB: oneOfBranch,
      DELETE_SUB: oneOfBranch,
      FIND_BY_PHONE_SUB: (tenantId: Identifier, subLocationId: Identifier, phone: string) =>
        allOfBranch(tenantId, subLocationId) + path`/find-by-phone?phone=${phone}`,
      UPDATE_WALLET_SUB: walletOfBranch,
      GET_WALLET_SUB: walletOfBranch,
    },
  },
} as const;
