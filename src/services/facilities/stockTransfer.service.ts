import {
  readStockTransfer,
  type TransferFilters,
  type TransferPayload,
} from '@/domain/facilities/stockTransfer';
import type { Identifier } from '@/domain/identifier';
import { change, read } from '@/services/core/client';
import { readPage } from '@/services/core/listPage';
import { needed, readOne } from '@/services/core/oneRecord';
import { atPlace } from '@/services/core/path';
import { atMain, type Branch } from '@/services/core/place';
import { readRecord } from '@/utils/values/records';
import { FACILITY_API_CONFIG } from './facility.endpoints';
import { nameMissing } from './nameMissing';

const { MAIN, SUB } = FACILITY_API_CONFIG;
const transfersPath = atPlace(MAIN.TRANSFERS, SUB.TRANSFERS);

function getTransfers(
  tenantId: Identifier,
  branch: Branch,
  filters: TransferFilters = {},
  page = 1,
  limit = 10,
) {
  const { fromFacilityId, toFacilityId, productId, startDate, endDate, initiatedBy, unitType } = filters;
  const status = filters.status === 'all' ? undefined : filters.status;
  const fallback = 'Failed to fetch transfers';
  const facilityQuery = { fromFacilityId, toFacilityId, productId };
  const query = { status, ...facilityQuery, startDate, endDate, initiatedBy, unitType, page, limit };
  const question = { query, needs: 'pagination', fallback } as const;
  return readPage(transfersPath(tenantId, branch), question, readStockTransfer);
}

function getTransferById(tenantId: Identifier, branch: Branch, transferId: Identifier) {
  const path = atPlace(MAIN.TRANSFER_BY_ID, SUB.TRANSFER_BY_ID)(tenantId, branch, transferId);
  const asked = { id: transferId, as: ['transfer'], readRow: readStockTransfer };
  const notFound = 'Transfer not found';
  return readOne(path, { ...asked, fallback: 'Failed to fetch transfer' })
    .then(needed(notFound))
    .catch(nameMissing(notFound));
}

async function getTransferStats(tenantId: Identifier, branch: Branch): Promise<unknown> {
  const path = atPlace(MAIN.TRANSFER_STATS, SUB.TRANSFER_STATS)(tenantId, branch);
  return readRecord(await read(path, { fallback: 'Failed to fetch stats' })).data;
}

async function createTransfer(tenantId: Identifier, branch: Branch, body: TransferPayload): Promise<unknown> {
  const answer = await change('POST', transfersPath(tenantId, branch), {
    body,
    fallback: 'Failed to create transfer',
  });
  return readRecord(answer).data;
}

async function completeTransfer(
  tenantId: Identifier,
  branch: Branch,
  transferId: Identifier,
  approvedBy: string,
) {
  const path = atPlace(MAIN.COMPLETE_TRANSFER, SUB.COMPLETE_TRANSFER)(tenantId, branch, transferId);
  await change('POST', path, { body: { approvedBy }, fallback: 'Failed to complete transfer' });
}

async function cancelTransfer(tenantId: Identifier, branch: Branch, transferId: Identifier, reason = '') {
  const path = atPlace(MAIN.CANCEL_TRANSFER, SUB.CANCEL_TRANSFER)(tenantId, branch, transferId);
  await change('POST', path, { body: { reason }, fallback: 'Failed to cancel transfer' });
}

export const StockTransferService = {
  getTransfers,
  getMainTransfers: atMain(getTransfers),
  getSubTransfers: getTransfers,

  getTransferById,
  getMainTransferById: atMain(getTransferById),
  getSubTransferById: getTransferById,

  getTransferStats,
  getMainTransferStats: atMain(getTransferStats),
  getSubTransferStats: getTransferStats,

  createTransfer,
  createMainTransfer: atMain(createTransfer),
  createSubTransfer: createTransfer,

  completeTransfer,
  completeMainTransfer: atMain(completeTransfer),
  completeSubTransfer: completeTransfer,

  cancelTransfer,
  cancelMainTransfer: atMain(cancelTransfer),
  cancelSubTransfer: cancelTransfer,
};
