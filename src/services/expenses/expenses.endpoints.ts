import type { Identifier as Id } from '@/domain/identifier';
import { path } from '@/services/core/path';

const main = (tenantId: Id) => path`/api/tenants/${tenantId}`;
const segment = (subLocationId: Id) => path`/sub-location/${subLocationId}`;
const branch = (tenantId: Id, subLocationId: Id) => main(tenantId) + segment(subLocationId);
const branchExpenses = (tenantId: Id, subLocationId: Id) =>
  `${main(tenantId)}/expenses${segment(subLocationId)}`;

/** The branch's segment comes first, last or in the middle. */
export const EXPENSES_API_CONFIG = {
  MAIN: {
    EXPENSE_ENTRIES: {
      CREATE: (tenantId: Id) => `${main(tenantId)}/expense-entries`,
      GET_ALL: (tenantId: Id) => `${main(tenantId)}/expenses`,
      GET_BY_TYPE: (tenantId: Id, name: string) => main(tenantId) + path`/expenses/type/${name}`,
      GET_BY_ID: (tenantId: Id, id: Id) => main(tenantId) + path`/expense/${id}`,
    },
    EXPENSE_TYPES: {
      CREATE: (tenantId: Id) => `${main(tenantId)}/expense-types`,
      GET_ALL: (tenantId: Id) => `${main(tenantId)}/expenses/types`,
      UPDATE: (tenantId: Id, id: Id) => main(tenantId) + path`/expense-types/${id}`,
      DELETE: (tenantId: Id, id: Id) => main(tenantId) + path`/expense-types/${id}`,
    },
    EXPENSE_SUMMARY: { GET: (tenantId: Id) => `${main(tenantId)}/expenses/summary` },
    EXPENSE_REPORT: { GET: (tenantId: Id) => `${main(tenantId)}/expenses/report` },
  },
  SUB: {
    EXPENSE_ENTRIES: {
      CREATE: (tenantId: Id, subLocationId: Id) => `${main(tenantId)}/expense-entry${segment(subLocationId)}`,
      GET_ALL: branchExpenses,
      GET_BY_TYPE: (tenantId: Id, subLocationId: Id, name: string) =>
        branch(tenantId, subLocationId) + path`/expenses/type/${name}`,
      GET_BY_ID: (tenantId: Id, subLocationId: Id, id: Id) =>
        branch(tenantId, subLocationId) + path`/expense/${id}`,
    },
    EXPENSE_TYPES: {
      CREATE: (tenantId: Id, subLocationId: Id) => `${branch(tenantId, subLocationId)}/expense-types`,
      GET_ALL: (tenantId: Id, subLocationId: Id) => `${branch(tenantId, subLocationId)}/expenses/types`,
      UPDATE: (tenantId: Id, subLocationId: Id, id: Id) =>
        branch(tenantId, subLocationId) + path`/expense-types/${id}`,
      DELETE: (tenantId: Id, subLocationId: Id, id: Id) =>
        branch(tenantId, subLocationId) + path`/expense-types/${id}`,
    },
    EXPENSE_SUMMARY: {
      GET: (tenantId: Id, subLocationId: Id) => `${branchExpenses(tenantId, subLocationId)}/summary`,
    },
    EXPENSE_REPORT: {
      GET: (tenantId: Id, subLocationId: Id) => `${branchExpenses(tenantId, subLocationId)}/report`,
    },
  },
} as const;
