import type { Identifier } from '@/domain/identifier';
import { path } from '../path';
import { settings } from './settings';

/** The service's URL, exactly as configured. */
export function getBaseUrl(): string {
  return settings.serviceUrl;
}

const BASE_URL = getBaseUrl().replace(/\/+$/, '');

const DEFAULT_HEADERS = { 'Content-Type': 'application/json', Accept: 'application/json' } as const;

/** The nine financial reports, for the main location or a branch. */
function reportPaths<Ids extends Identifier[]>(base: (...ids: Ids) => string) {
  return {
    GROSS_ASSETS: (...ids: Ids) => `${base(...ids)}/reports/gross-assets`,
    TOTAL_LIABILITIES: (...ids: Ids) => `${base(...ids)}/reports/total-liabilities`,
    BALANCE_SHEET: (...ids: Ids) => `${base(...ids)}/reports/balance-sheet`,
    EXPENSES: (...ids: Ids) => `${base(...ids)}/reports/expenses`,
    GROSS_REVENUE: (...ids: Ids) => `${base(...ids)}/reports/gross-revenue`,
    GROSS_DISCOUNTS: (...ids: Ids) => `${base(...ids)}/reports/gross-discounts`,
    NET_REVENUE: (...ids: Ids) => `${base(...ids)}/reports/net-revenue`,
    NET_PROFIT: (...ids: Ids) => `${base(...ids)}/reports/net-profit`,
    PROFIT_AND_LOSS: (...ids: Ids) => `${base(...ids)}/reports/profit-and-loss`,
  };
}

/** The service's paths that don't belong to a feature. Some are unused, and only document the service. */
const ENDPOINTS = {
  TENANT: {
    CREATE: '/api/tenants/create',
    REQUEST_VERIFICATION: '/api/tenants/request-verification-link',
    VERIFY: '/api/tenants/verify-tenant',
    GET_MAIN: (tenantId: Identifier) => path`/api/tenants/${tenantId}`,
    GET_SUB: (tenantId: Identifier, subLocationId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-location/${subLocationId}`,
    UPDATE_MAIN: (tenantId: Identifier) => path`/api/tenants/${tenantId}`,
    UPDATE_SUB: (tenantId: Identifier, subLocationId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-location/${subLocationId}`,
    DETAILS_BY_EMAIL: (email: Identifier) => path`/api/tenants/details/${email}`,
    TAX: {
      GET_CONFIG: (tenantId: Identifier) => path`/api/tenants/${tenantId}/tax-config`,
      UPDATE_SETTINGS: (tenantId: Identifier) => path`/api/tenants/${tenantId}/tax-settings`,
      ADD_TAX: (tenantId: Identifier) => path`/api/tenants/${tenantId}/taxes`,
      UPDATE_TAX: (tenantId: Identifier, taxId: Identifier) => path`/api/tenants/${tenantId}/taxes/${taxId}`,
      DELETE_TAX: (tenantId: Identifier, taxId: Identifier) => path`/api/tenants/${tenantId}/taxes/${taxId}`,
      TOGGLE_TAX: (tenantId: Identifier, taxId: Identifier) =>
        path`/api/tenants/${tenantId}/taxes/${taxId}/toggle`,
      BULK_UPDATE: (tenantId: Identifier) => path`/api/tenants/${tenantId}/taxes/bulk`,
      GET_SUMMARY: (tenantId: Identifier) => path`/api/tenants/${tenantId}/tax-summary`,
    },
  },
  SUB_LOCATION: {
    CREATE: (tenantId: Identifier) => path`/api/tenants/${tenantId}/create-sub-location`,
    DETAILS_BY_EMAIL: (email: Identifier) => path`/api/tenants/sub-location/details/${email}`,
    TAX: {
      GET_CONFIG: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/tax-config`,
      UPDATE_SETTINGS: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/tax-settings`,
      ADD_TAX: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/taxes`,
      UPDATE_TAX: (tenantId: Identifier, subLocationId: Identifier, taxId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/taxes/${taxId}`,
      DELETE_TAX: (tenantId: Identifier, subLocationId: Identifier, taxId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/taxes/${taxId}`,
      TOGGLE_TAX: (tenantId: Identifier, subLocationId: Identifier, taxId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/taxes/${taxId}/toggle`,
      BULK_UPDATE: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/taxes/bulk`,
      GET_SUMMARY: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/tax-summary`,
      COPY_FROM_PARENT: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/taxes/copy-from-parent`,
      RESET: (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}/taxes/reset`,
    },
  },
  AUTH: {
    VERIFY_USER: {
      MAIN: '/api/tenantUsers/verify-user',
      SUB: '/api/tenants/sub-location/tenantUsers/verify-user',
    },
    MAIN_PASSWORD_CHANGE_AUTH: (email: Identifier) =>
      path`/api/tenantUsers/${email}/password/change-authenticated`,
    SUB_PASSWORD_CHANGE_AUTH: (email: Identifier) =>
      path`/api/tenants/sub-location/tenantUsers/${email}/password/change-authenticated`,
    MAIN_LOGIN: '/api/tenantUsers/login',
    VERIFY_TOKEN: '/api/verify-token',
    TOKEN_INFO: '/api/token-info',
    MAIN_PASSWORD_RESET: (email: Identifier) => path`/api/users/password-reset/${email}`,
    MAIN_PASSWORD_CHANGE: '/api/tenantUsers/password/change',
    SUB_LOGIN: '/api/tenants/sub-location/tenantUsers/login',
    SUB_PASSWORD_RESET: (email: Identifier) => path`/api/sub-location/users/password-reset/${email}`,
    SUB_PASSWORD_CHANGE: '/api/sub/users/password/change',
  },
  USER: {
    MAIN_UPDATE_PROFILE: (userId: Identifier, tenantId: Identifier) =>
      path`/api/tenant/${tenantId}/tenantUsers/${userId}/profile`,
    SUB_UPDATE_PROFILE: (tenantId: Identifier, subLocationId: Identifier, userId: Identifier) =>
      path`/api/tenant/${tenantId}/sub-location/${subLocationId}/tenantUsers/${userId}/profile`,
    MAIN_GET_ACTIVITY: (userId: Identifier, activityId: Identifier, tenantId: Identifier) =>
      path`/api/tenants/${tenantId}/tenantUsers/${userId}/activities/${activityId}`,
    SUB_GET_ACTIVITY: (
      tenantId: Identifier,
      subLocationId: Identifier,
      userId: Identifier,
      activityId: Identifier,
    ) =>
      path`/api/tenants/${tenantId}/sub-location/${subLocationId}/tenantUsers/${userId}/activities/${activityId}`,
    MAIN_GET: (userId: Identifier) => path`/api/tenantUsers/${userId}`,
    MAIN_UPDATE: (userId: Identifier) => path`/api/tenantUsers/${userId}`,
    SUB_GET: (tenantId: Identifier, subLocationId: Identifier, userId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-location/${subLocationId}/tenantUsers/${userId}`,
    SUB_UPDATE: (tenantId: Identifier, subLocationId: Identifier, userId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-location/${subLocationId}/tenantUsers/${userId}`,
    MAIN_GET_ALL: (tenantId: Identifier) => path`/api/tenants/${tenantId}/users`,
    MAIN_DELETE: (tenantId: Identifier, userId: Identifier) => path`/api/tenants/${tenantId}/users/${userId}`,
    SUB_GET_ALL: (tenantId: Identifier, subLocationId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-location/${subLocationId}/users`,
    MAIN_COUNT: (tenantId: Identifier) => path`/api/tenants/${tenantId}/users/count`,
    SUB_COUNT: (tenantId: Identifier, subLocationId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-location/${subLocationId}/users/count`,
    MAIN_CREATE: (tenantId: Identifier) => path`/api/tenants/${tenantId}/users/create`,
    SUB_CREATE: (tenantId: Identifier, subLocationId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-location/${subLocationId}/users/create`,
    UPDATE_OTHER_SUB_USER: (
      tenantId: Identifier,
      subLocationId: Identifier,
      managerUserId: Identifier,
      targetUserId: Identifier,
    ) =>
      path`/api/tenants/${tenantId}/sub-location/${subLocationId}/manager-user/${managerUserId}/updateUsers/${targetUserId}`,
    UPDATE_OTHER_MAIN_USER: (tenantId: Identifier, adminUserId: Identifier, targetUserId: Identifier) =>
      path`/api/tenants/${tenantId}/admin-user/${adminUserId}/updateUsers/${targetUserId}`,
    UPDATE_SUB_USER_BY_ADMIN: (
      tenantId: Identifier,
      subLocationId: Identifier,
      adminUserId: Identifier,
      targetUserId: Identifier,
    ) =>
      path`/api/tenants/${tenantId}/admin/${adminUserId}/updateUsers/sub-location/${subLocationId}/${targetUserId}`,
    DELETE_SUB_USER_BY_ADMIN: (
      tenantId: Identifier,
      subLocationId: Identifier,
      adminUserId: Identifier,
      targetUserId: Identifier,
    ) => path`/api/tenants/${tenantId}/${adminUserId}/sub-location/${subLocationId}/users/${targetUserId}`,
  },
  USER_ACTIVITIES: {
    MAIN: (tenantId: Identifier) => path`/api/tenants/${tenantId}/tenantUsers/userActivities`,
    SUB: (tenantId: Identifier, subLocationId: Identifier) =>
      path`/api/tenants/${tenantId}/tenantUsers/sub-location/${subLocationId}/user-activities`,
    MAIN_ACTIVITIES: (userId: Identifier, tenantId: Identifier) =>
      path`/api/tenants/${tenantId}/tenantUsers/userActivities/${userId}`,
    SUB_ACTIVITIES: (tenantId: Identifier, subLocationId: Identifier, userId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-location/${subLocationId}/tenantUsers/userActivities/${userId}`,
    MAIN_ACTIVITY_BY_ID: (userId: Identifier, tenantId: Identifier, activityId: Identifier) =>
      path`/api/tenants/${tenantId}/tenantUsers/${userId}/activities/${activityId}`,
    SUB_ACTIVITY_BY_ID: (
      userId: Identifier,
      tenantId: Identifier,
      subLocationId: Identifier,
      activityId: Identifier,
    ) =>
      path`/api/tenants/${tenantId}/sub-location/${subLocationId}/tenantUsers/${userId}/activities/${activityId}`,
    MAIN_COUNT: (tenantId: Identifier) => path`/api/tenants/${tenantId}/users/count`,
    SUB_COUNT: (tenantId: Identifier, subLocationId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-location/${subLocationId}/users/count`,
    CONSOLIDATED_USER_ACTIVITIES: (id: Identifier) => path`/api/user-activities/${id}`,
  },
  REPORTS: {
    MAIN: reportPaths((tenantId: Identifier) => path`/api/tenants/${tenantId}`),
    SUB: reportPaths(
      (tenantId: Identifier, subLocationId: Identifier) =>
        path`/api/tenants/${tenantId}/sub-location/${subLocationId}`,
    ),
  },
  LOCATIONS: {
    GET_MAIN_TENANT: (tenantId: Identifier) => path`/api/tenants/${tenantId}`,
    GET_SUB_LOCATIONS: (tenantId: Identifier) => path`/api/admin/sub-locations/tenant/${tenantId}`,
    GET_SUB_LOCATION_BY_ID: (tenantId: Identifier, subLocationId: Identifier, adminUserId: Identifier) =>
      path`/api/tenants/${tenantId}/adminUser/${adminUserId}/sub-location/${subLocationId}`,
    GET_SUB_LOCATION_COUNT: (tenantId: Identifier) => path`/api/tenants/${tenantId}/sub-locations/count`,
    GET_USER_COUNTS: (tenantId: Identifier) => path`/api/tenants/${tenantId}/user-counts`,
    GET_SUB_LOCATION_USER_COUNT: (tenantId: Identifier, subLocationId: Identifier) =>
      path`/api/tenants/${tenantId}/sub-locations/${subLocationId}/user-count`,
    CREATE_USER: (tenantId: Identifier, adminUserId: Identifier) =>
      path`/api/tenants/${tenantId}/create/user/admin-user/${adminUserId}`,
    GET_ALL_USERS: (tenantId: Identifier) => path`/api/tenants/${tenantId}/all-users`,
    UPDATE_USER: (tenantId: Identifier, userId: Identifier) =>
      path`/api/tenants/${tenantId}/update-other-users/${userId}`,
    DELETE_USER: (tenantId: Identifier, userId: Identifier) =>
      path`/api/tenants/${tenantId}/users/delete/${userId}`,
  },
} as const;

export const API_CONFIG = {
  BASE_URL,
  WS_URL: BASE_URL.replace(/^http/, 'ws'),
  ENDPOINTS,
  DEFAULT_HEADERS,
  getHeaders(token?: string | null): Record<string, string> {
    return token ? { ...DEFAULT_HEADERS, Authorization: `Bearer ${token}` } : { ...DEFAULT_HEADERS };
  },
};
