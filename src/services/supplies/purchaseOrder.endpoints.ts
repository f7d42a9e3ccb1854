import type { Identifier } from '@/domain/identifier';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { path } from '@/services/core/path';

/** Supplies, which the screens call purchase orders, and their returns. */
export const SUPPLY_API_CONFIG = {
  BASE_URL: API_CONFIG.BASE_URL,
  ENDPOINTS: {
    SUPPLIES: {
      GET_MAIN_SUPPLIES: (tenantId: Identifier) => path`/api/tenants/${tenantId}/get-supplies`,
      GET_SUB_SUPPLIES: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/get-supplies`,
      CREATE_MAIN_SUPPLY: (tenantId: Identifier) => path`/api/tenants/${tenantId}/create/supply`,
      CREATE_SUB_SUPPLY: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/create-supply`,
      GET_MAIN_SUPPLY_BY_ID: (tenantId: Identifier, supplyId: Identifier) =>
        path`/api/tenants/${tenantId}/supplies/${supplyId}`,
      GET_SUB_SUPPLY_BY_ID: (tenantId: Identifier, subLocationId: Identifier, supplyId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/supplies/${supplyId}`,
      UPDATE_MAIN_SUPPLY_STATUS: (tenantId: Identifier, supplyId: Identifier) =>
        path`/api/tenants/${tenantId}/supplies/${supplyId}/status`,
      UPDATE_SUB_SUPPLY_STATUS: (tenantId: Identifier, subLocationId: Identifier, supplyId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/supplies/${supplyId}/status`,
      UPDATE_MAIN_PAYMENT_TYPE: (tenantId: Identifier, supplyId: Identifier) =>
        path`/api/tenants/${tenantId}/supplies/${supplyId}/payment-type`,
      UPDATE_SUB_PAYMENT_TYPE: (tenantId: Identifier, subLocationId: Identifier, supplyId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/supplies/${supplyId}/payment-type`,
      CANCEL_MAIN_SUPPLY: (tenantId: Identifier, supplyId: Identifier) =>
        path`/api/tenants/${tenantId}/supplies/${supplyId}/cancel`,
      CANCEL_SUB_SUPPLY: (tenantId: Identifier, subLocationId: Identifier, supplyId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/supplies/${supplyId}/cancel`,
      CHECK_MAIN_CANCEL_ELIGIBILITY: (tenantId: Identifier, supplyId: Identifier) =>
        path`/api/tenants/${tenantId}/supplies/${supplyId}/cancel-check`,
      CHECK_SUB_CANCEL_ELIGIBILITY: (tenantId: Identifier, subLocationId: Identifier, supplyId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/supplies/${supplyId}/cancel-check`,
      RECORD_MAIN_PARTIAL_DELIVERY: (tenantId: Identifier, supplyId: Identifier) =>
        path`/api/tenants/${tenantId}/supplies/${supplyId}/partial-delivery`,
      RECORD_SUB_PARTIAL_DELIVERY: (tenantId: Identifier, subLocationId: Identifier, supplyId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/supplies/${supplyId}/partial-delivery`,
    },
    RETURNS: {
      GET_MAIN_RETURNS: (tenantId: Identifier) => path`/api/tenants/${tenantId}/returns`,
      GET_SUB_RETURNS: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/returns`,
      CREATE_MAIN_RETURN: (tenantId: Identifier) => path`/api/tenants/${tenantId}/returns/create`,
      CREATE_SUB_RETURN: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/returns/create`,
      GET_MAIN_RETURN_BY_ID: (tenantId: Identifier, returnId: Identifier) =>
        path`/api/tenants/${tenantId}/returns/${returnId}`,
      GET_SUB_RETURN_BY_ID: (tenantId: Identifier, subLocationId: Identifier, returnId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/returns/${returnId}`,
      UPDATE_MAIN_RETURN_STATUS: (tenantId: Identifier, returnId: Identifier) =>
        path`/api/tenants/${tenantId}/returns/${returnId}/status`,
      UPDATE_SUB_RETURN_STATUS: (tenantId: Identifier, subLocationId: Identifier, returnId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/returns/${returnId}/status`,
    },
  },
} as const;
