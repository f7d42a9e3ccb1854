import { type DashboardStats, readDashboardStats } from '@/domain/home/dashboard';
import type { Identifier } from '@/domain/identifier';
import { buildUrl } from '@/services/core/addresses/buildUrl';
import { read } from '@/services/core/client';
import { ServiceError } from '@/utils/failures/failures';
import { isRecord, readRecord, readText } from '@/utils/values/records';
import { DASHBOARD_API_CONFIG } from './dashboard.endpoints';

export interface DashboardOptions {
  period?: string;
  /** Calendar days, "YYYY-MM-DD". */
  startDate?: string;
  endDate?: string;
  subLocationId?: Identifier | null;
}

const ask = (path: string, options: DashboardOptions, fallback: string) => {
  const { period, startDate, endDate, subLocationId } = options;
  return read(path, { query: { period, startDate, endDate, subLocationId }, fallback });
};

/** A user's own figures and records. */
export const UserDashboardService = {
  buildUrl,

  async getUserDashboardStats(
    tenantId: Identifier,
    userId: Identifier,
    options: DashboardOptions = {},
  ): Promise<DashboardStats> {
    const fallback = 'Failed to fetch dashboard stats';
    const answer = readRecord(await ask(DASHBOARD_API_CONFIG.GET_STATS(tenantId, userId), options, fallback));
    if (answer.success !== true || !isRecord(answer.data)) {
      throw new ServiceError(readText(answer.message) || fallback, 'http_error');
    }
    return readDashboardStats(answer.data);
  },

  getUserSales: (tenantId: Identifier, userId: Identifier, options: DashboardOptions = {}) =>
    ask(DASHBOARD_API_CONFIG.GET_SALES(tenantId, userId), options, 'Failed to fetch user sales'),

  getUserServices: (tenantId: Identifier, userId: Identifier, options: DashboardOptions = {}) =>
    ask(DASHBOARD_API_CONFIG.GET_SERVICES(tenantId, userId), options, 'Failed to fetch user services'),
};
