import type { Identifier } from '@/domain/identifier';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { path } from '@/services/core/path';
import type { Branch } from '@/services/core/place';

/** The common prefix of all credit paths. */
export function creditPrefix(tenantId: Identifier, subLocationId?: Branch): string {
  const main = path`/api/tenants/${tenantId}`;
  return subLocationId ? main + path`/sub-location/${subLocationId}` : main;
}

const creditors = (tenantId: Identifier, subLocationId?: Identifier) =>
  `${creditPrefix(tenantId, subLocationId)}/reports/credit-sales-services`;

const payment = (tenantId: Identifier, subLocationId?: Identifier) =>
  `${creditPrefix(tenantId, subLocationId)}/reports/update-payment`;

/** The client builds its other paths on `creditPrefix`. */
export const CREDITOR_API_CONFIG = {
  BASE_URL: API_CONFIG.BASE_URL,
  ENDPOINTS: {
    CREDITORS: {
      GET_MAIN_CREDITORS: (tenantId: Identifier) => creditors(tenantId),
      GET_SUB_CREDITORS: creditors,
      UPDATE_MAIN_PAYMENT: (tenantId: Identifier) => payment(tenantId),
      UPDATE_SUB_PAYMENT: payment,
    },
  },
} as const;
