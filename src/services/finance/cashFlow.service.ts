import { type CashFlowQuery, readCashFlowData } from '@/domain/finance/cashFlow';
import type { Identifier } from '@/domain/identifier';
import { read } from '@/services/core/client';
import { path, type Query } from '@/services/core/path';
import { ServiceError } from '@/utils/failures/failures';
import { readRecord } from '@/utils/values/records';

async function readData(address: string, query: Query, refusal: string) {
  const { success, data } = readRecord(
    await read(address, { query, fallback: 'Failed to load cash flow data' }),
  );
  if (success !== true) throw new ServiceError(refusal, 'http_error');
  return data;
}

/** The income and its figures. All places share one path: the branch is in the query. */
export const CashFlowService = {
  async getCashFlowData(tenantId: Identifier, query: CashFlowQuery = {}) {
    const { period, startDate, endDate, subLocationId } = query;
    const refusal = 'Failed to fetch cash flow data';
    const data = await readData(
      path`/api/finance/cash-flow/${tenantId}`,
      { period, startDate, endDate, subLocationId },
      refusal,
    );
    // Without the summary, it would look like a period without income.
    if (!readRecord(data).summary) throw new ServiceError(refusal, 'http_error');
    return readCashFlowData(data, query);
  },

  /** Returned unparsed. */
  getCashFlowSummary(
    tenantId: Identifier,
    { period, subLocationId, startDate, endDate }: CashFlowQuery = {},
  ) {
    const query = { period, subLocationId, startDate, endDate };
    return readData(
      path`/api/finance/cash-flow/${tenantId}/summary`,
      query,
      'Failed to fetch cash flow summary',
    );
  },
};
