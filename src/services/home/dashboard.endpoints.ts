import type { Identifier } from '@/domain/identifier';
import { path } from '@/services/core/path';

export const DASHBOARD_API_CONFIG = {
  GET_STATS: (tenantId: Identifier, userId: Identifier) =>
    path`/api/tenants/${tenantId}/users/${userId}/dashboard-stats`,
  GET_SALES: (tenantId: Identifier, userId: Identifier) =>
    path`/api/tenants/${tenantId}/users/${userId}/sales`,
  GET_SERVICES: (tenantId: Identifier, userId: Identifier) =>
    path`/api/tenants/${tenantId}/users/${userId}/services`,
} as const;
