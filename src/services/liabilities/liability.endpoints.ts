import type { Identifier as Id } from '@/domain/identifier';
import { path } from '@/services/core/path';

const main = (tenant: Id) => path`/api/tenants/${tenant}`;
const sub = (tenant: Id, branch: Id) => path`/api/tenants/${tenant}/sub-location/${branch}`;
const mainOne = (tenant: Id, id: Id) => main(tenant) + path`/liabilities/${id}`;
const subOne = (tenant: Id, branch: Id, id: Id) => sub(tenant, branch) + path`/liabilities/${id}`;

export const LIABILITY_API_CONFIG = {
  MAIN: {
    CREATE: (tenant: Id) => `${main(tenant)}/liabilities/new`,
    GET_ALL: (tenant: Id) => `${main(tenant)}/liabilities`,
    GET_ONE: mainOne,
    UPDATE: mainOne,
    DELETE: mainOne,
    ADJUST: (tenant: Id, id: Id) => `${mainOne(tenant, id)}/adjust`,
    HISTORY: (tenant: Id) => `${main(tenant)}/history/liabilities`,
    HISTORY_BY_ID: (tenant: Id, id: Id) => main(tenant) + path`/liabilities/history/${id}`,
  },
  SUB: {
    CREATE: (tenant: Id, branch: Id) => `${sub(tenant, branch)}/liabilities/new`,
    GET_ALL: (tenant: Id, branch: Id) => `${sub(tenant, branch)}/liabilities`,
    GET_ONE: subOne,
    UPDATE: subOne,
    // Only the branches' path has this ending.
    DELETE: (tenant: Id, branch: Id, id: Id) => `${subOne(tenant, branch, id)}/delete`,
    ADJUST: (tenant: Id, branch: Id, id: Id) => `${subOne(tenant, branch, id)}/adjust`,
    HISTORY: (tenant: Id, branch: Id) => `${sub(tenant, branch)}/history/liabilities`,
    HISTORY_BY_ID: (tenant: Id, branch: Id, id: Id) => sub(tenant, branch) + path`/liabilities/history/${id}`,
  },
};
