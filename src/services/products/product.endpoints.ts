import type { Identifier } from '@/domain/identifier';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { path } from '@/services/core/path';

export const PRODUCT_API_CONFIG = {
  BASE_URL: API_CONFIG.BASE_URL,
  ENDPOINTS: {
    PRODUCTS: {
      GET_MAIN_PRODUCTS: (tenantId: Identifier) => path`/api/tenants/${tenantId}/products`,
      GET_SUB_PRODUCTS: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/products`,
      GET_MAIN_PRODUCT_BY_ID: (tenantId: Identifier, productId: Identifier) =>
        path`/api/tenants/${tenantId}/products/${productId}`,
      GET_SUB_PRODUCT_BY_ID: (tenantId: Identifier, subLocationId: Identifier, productId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/products/${productId}`,
      CREATE_MAIN_PRODUCT: (tenantId: Identifier) => path`/api/tenants/${tenantId}/products/create`,
      CREATE_SUB_PRODUCT: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/products/create`,
      UPDATE_MAIN_PRODUCT: (tenantId: Identifier, productId: Identifier) =>
        path`/api/tenants/${tenantId}/products/${productId}`,
      UPDATE_SUB_PRODUCT: (tenantId: Identifier, subLocationId: Identifier, productId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/products/${productId}`,
      DELETE_MAIN_PRODUCT: (tenantId: Identifier, productId: Identifier) =>
        path`/api/tenants/${tenantId}/products/${productId}`,
      DELETE_SUB_PRODUCT: (tenantId: Identifier, subLocationId: Identifier, productId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/products/${productId}`,
      GET_MAIN_PRODUCT_BY_BARCODE: (tenantId: Identifier, barcode: Identifier) =>
        path`/api/tenants/${tenantId}/products/barcode/${barcode}`,
      GET_SUB_PRODUCT_BY_BARCODE: (tenantId: Identifier, subLocationId: Identifier, barcode: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/products/barcode/${barcode}`,
      GET_MAIN_PRODUCTS_BY_CATEGORY: (tenantId: Identifier, category: Identifier) =>
        path`/api/tenants/${tenantId}/products/category/${category}`,
      GET_SUB_PRODUCTS_BY_CATEGORY: (tenantId: Identifier, subLocationId: Identifier, category: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/products/category/${category}`,
      GET_MAIN_PRODUCT_FACILITY_BREAKDOWN: (tenantId: Identifier, productId: Identifier) =>
        path`/api/tenants/${tenantId}/products/${productId}/facility-breakdown`,
      GET_SUB_PRODUCT_FACILITY_BREAKDOWN: (
        tenantId: Identifier,
        subLocationId: Identifier,
        productId: Identifier,
      ) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/products/${productId}/facility-breakdown`,
      GET_MAIN_PRODUCT_FACILITY_DETAILS: (tenantId: Identifier, productId: Identifier) =>
        path`/api/tenants/${tenantId}/products/${productId}/facility-details`,
      GET_SUB_PRODUCT_FACILITY_DETAILS: (
        tenantId: Identifier,
        subLocationId: Identifier,
        productId: Identifier,
      ) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/products/${productId}/facility-details`,
      GET_MAIN_PRICE_HISTORY: (tenantId: Identifier, productId: Identifier) =>
        path`/api/tenants/${tenantId}/products/${productId}/price-history`,
      GET_SUB_PRICE_HISTORY: (tenantId: Identifier, subLocationId: Identifier, productId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/products/${productId}/price-history`,
      GET_MAIN_LOW_STOCK: (tenantId: Identifier) => path`/api/tenants/${tenantId}/products/low-quantity`,
      GET_SUB_LOW_STOCK: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/products/low-quantity`,
      NOTIFY_MAIN_LOW_STOCK: (tenantId: Identifier) =>
        path`/api/tenants/${tenantId}/products/notify-low-stock`,
      NOTIFY_SUB_LOW_STOCK: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/products/notify-low-stock`,
      SCAN_MAIN_BARCODE: (tenantId: Identifier) => path`/api/tenants/${tenantId}/products/scan`,
      SCAN_SUB_BARCODE: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/products/scan`,
      GET_MAIN_DELETED_PRODUCTS: (tenantId: Identifier) => path`/api/tenants/${tenantId}/deleted/products`,
      GET_SUB_DELETED_PRODUCTS: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/deleted/products`,
      RESTORE_MAIN_PRODUCT: (tenantId: Identifier, productId: Identifier) =>
        path`/api/tenants/${tenantId}/products/${productId}/restore`,
      RESTORE_SUB_PRODUCT: (tenantId: Identifier, subLocationId: Identifier, productId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/products/${productId}/restore`,
      PERMANENT_DELETE_MAIN_PRODUCT: (tenantId: Identifier, productId: Identifier) =>
        path`/api/tenants/${tenantId}/products/${productId}/permanent`,
      PERMANENT_DELETE_SUB_PRODUCT: (
        tenantId: Identifier,
        subLocationId: Identifier,
        productId: Identifier,
      ) => path`/api/tenants/${tenantId}/sub-location/${subLocationId}/products/${productId}/permanent`,
      GET_MAIN_PRODUCT_WITH_DISPLAY: (tenantId: Identifier, productId: Identifier) =>
        path`/api/tenants/${tenantId}/products/${productId}?withDisplay=true`,
      GET_SUB_PRODUCT_WITH_DISPLAY: (
        tenantId: Identifier,
        subLocationId: Identifier,
        productId: Identifier,
      ) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/products/${productId}?withDisplay=true`,
    },
  },
} as const;
