import type { Identifier } from '@/domain/identifier';
import { path } from '@/services/core/path';

// These paths don't include business and branch, which are sent in the query or the body.
const mainLedger = (kind: string) => ({
  HISTORY: () => path`/api/tenants/${kind}/history`,
  DEPOSIT: () => path`/api/tenants/${kind}/deposit`,
  WITHDRAW: () => path`/api/tenants/${kind}/withdrawal`,
});

const branchLedger = (kinds: string) => ({
  HISTORY: () => path`/api/${kinds}/history`,
  DEPOSIT: (accountId: Identifier) => path`/api/${kinds}/${accountId}/deposit`,
  WITHDRAW: (accountId: Identifier) => path`/api/${kinds}/${accountId}/withdraw`,
});

const mainRegister = (many: string, one: string) => ({
  CREATE: (tenantId: Identifier) => path`/api/tenants/${tenantId}/${many}/create`,
  GET_ALL: (tenantId: Identifier) => path`/api/tenants/${tenantId}/${many}/accountNumbers`,
  GET_ONE: (tenantId: Identifier, accountId: Identifier) =>
    path`/api/tenants/${tenantId}/${one}/${accountId}`,
  UPDATE: (tenantId: Identifier, accountId: Identifier) =>
    path`/api/tenants/${tenantId}/${many}/${accountId}/update`,
  DELETE: (tenantId: Identifier, accountId: Identifier) =>
    path`/api/tenants/${tenantId}/${many}/delete/${accountId}`,
});

const branchRegister = (many: string) => ({
  CREATE: (tenantId: Identifier, subLocationId: Identifier) =>
    path`/api/tenants/${tenantId}/sub-location/${subLocationId}/${many}/create`,
  GET_ALL: (tenantId: Identifier, subLocationId: Identifier) =>
    path`/api/tenants/${tenantId}/sub-location/${subLocationId}/${many}/accountNumbers`,
  GET_ONE: (tenantId: Identifier, subLocationId: Identifier, accountId: Identifier) =>
    path`/api/tenants/${tenantId}/sub-location/${subLocationId}/${many}/${accountId}`,
  UPDATE: (tenantId: Identifier, subLocationId: Identifier, accountId: Identifier) =>
    path`/api/tenants/${tenantId}/sub-location/${subLocationId}/${many}/${accountId}/update`,
  DELETE: (tenantId: Identifier, subLocationId: Identifier, accountId: Identifier) =>
    path`/api/tenants/${tenantId}/sub-location/${subLocationId}/${many}/delete/${accountId}`,
});

export const ACCOUNT_API_CONFIG = {
  MAIN: {
    CASH: { GET: (tenantId: Identifier) => path`/api/tenants/${tenantId}/cash`, ...mainLedger('cash') },
    DEBT: { GET: (tenantId: Identifier) => path`/api/tenants/${tenantId}/debt`, ...mainLedger('debt') },
    BANK: { ...mainRegister('banks', 'banks'), ...mainLedger('bank') },
    POS: { ...mainRegister('posAccounts', 'pos'), ...mainLedger('pos') },
    TRANSACTIONS: {
      GET_BY_ID: (tenantId: Identifier, transactionId: Identifier) =>
        path`/api/tenants/transactions/${transactionId}?tenantId=${tenantId}`,
    },
  },
  SUB: {
    CASH: {
      GET: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/cash-account/sub-location/${subLocationId}`,
      ...branchLedger('cash-accounts'),
    },
    DEBT: {
      GET: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/debt-account/sub-location/${subLocationId}`,
      ...branchLedger('debtor-accounts'),
    },
    BANK: { ...branchRegister('banks'), ...branchLedger('bank-accounts') },
    POS: { ...branchRegister('posAccounts'), ...branchLedger('pos-accounts') },
    TRANSACTIONS: {
      GET_BY_ID: (tenantId: Identifier, subLocationId: Identifier, transactionId: Identifier) =>
        path`/api/transactions/${transactionId}?tenantId=${tenantId}&subLocationId=${subLocationId}`,
    },
    /** Also for branches. */
    TRANSFER: { EXECUTE: () => '/api/transfers' },
  },
} as const;

const { MAIN, SUB } = ACCOUNT_API_CONFIG;

/** Each kind's paths and name in messages, and whether its accounts have numbers. */
export const ACCOUNT_KINDS = {
  cash: { main: MAIN.CASH, branch: SUB.CASH, name: 'Cash', hasNumber: false },
  debt: { main: MAIN.DEBT, branch: SUB.DEBT, name: 'Debt', hasNumber: false },
  bank: { main: MAIN.BANK, branch: SUB.BANK, name: 'Bank', hasNumber: true },
  pos: { main: MAIN.POS, branch: SUB.POS, name: 'POS', hasNumber: true },
} as const;
