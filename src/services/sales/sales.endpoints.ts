import type { Identifier } from '@/domain/identifier';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { path } from '@/services/core/path';

/** The paths of the lists and the analysis have the branch at the end. */
export const SALES_API_CONFIG = {
  BASE_URL: API_CONFIG.BASE_URL,
  ENDPOINTS: {
    SALES: {
      GET_MAIN_SALES: (tenantId: Identifier) => path`/api/tenants/${tenantId}/sales`,
      GET_SUB_SALES: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sales/sub-location/${subLocationId}`,
      CREATE_MAIN_SALE: (tenantId: Identifier) => path`/api/tenants/${tenantId}/createSale`,
      CREATE_SUB_SALE: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/createSale`,
      GET_MAIN_SALE_BY_ID: (tenantId: Identifier, saleId: Identifier) =>
        path`/api/tenants/${tenantId}/sales/${saleId}`,
      GET_SUB_SALE_BY_ID: (tenantId: Identifier, subLocationId: Identifier, saleId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/sales/${saleId}`,
      UPDATE_MAIN_SALE_STATUS: (tenantId: Identifier, saleId: Identifier) =>
        path`/api/tenants/${tenantId}/sales/${saleId}/status`,
      UPDATE_SUB_SALE_STATUS: (tenantId: Identifier, subLocationId: Identifier, saleId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/sales/${saleId}/status`,
      UPDATE_MAIN_SALE_COMMENT: (tenantId: Identifier, saleId: Identifier) =>
        path`/api/tenants/${tenantId}/sales/${saleId}/comment`,
      UPDATE_SUB_SALE_COMMENT: (tenantId: Identifier, subLocationId: Identifier, saleId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/sales/${saleId}/comment`,
      CANCEL_MAIN_SALE: (tenantId: Identifier, saleId: Identifier) =>
        path`/api/tenants/${tenantId}/sales/${saleId}/cancel`,
      CANCEL_SUB_SALE: (tenantId: Identifier, subLocationId: Identifier, saleId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/sales/${saleId}/cancel`,
      GET_MAIN_SALES_ANALYSIS: (tenantId: Identifier) => path`/api/tenants/${tenantId}/sales-analysis`,
      GET_SUB_SALES_ANALYSIS: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sales-analysis/sub-location/${subLocationId}`,
      GET_MAIN_CUSTOMER_SALES: (tenantId: Identifier, customerId: Identifier) =>
        path`/api/tenants/${tenantId}/sales/customer/${customerId}`,
      GET_SUB_CUSTOMER_SALES: (tenantId: Identifier, subLocationId: Identifier, customerId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/sales/customer/${customerId}`,
    },
    SALES_RETURNS: {
      GET_MAIN_RETURNS: (tenantId: Identifier) => path`/api/tenants/${tenantId}/get/salesReturnsList`,
      GET_SUB_RETURNS: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/salesReturnsList/sub-location/${subLocationId}`,
      CREATE_MAIN_RETURN: (tenantId: Identifier) => path`/api/tenants/${tenantId}/salesReturn`,
      CREATE_SUB_RETURN: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/salesReturn`,
      GET_MAIN_RETURN_BY_ID: (tenantId: Identifier, returnId: Identifier) =>
        path`/api/tenants/${tenantId}/salesReturns/${returnId}`,
      GET_SUB_RETURN_BY_ID: (tenantId: Identifier, subLocationId: Identifier, returnId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/salesReturns/${returnId}`,
    },
  },
} as const;
