import type { Identifier } from '@/domain/identifier';
import { type LiabilityInput, readLiability } from '@/domain/liabilities/liability';
import {
  type LiabilityAdjustment,
  type LiabilityHistoryFilters,
  readLiabilityTransaction,
} from '@/domain/liabilities/liabilityHistory';
import { type SupplierDebtSummary, summarizeSupplierDebt } from '@/domain/liabilities/supplierDebt';
import { change } from '@/services/core/client';
import { readAllPages, readPage } from '@/services/core/listPage';
import { atPlace, type Query } from '@/services/core/path';
import { atMain, type Branch, failedTo, inBranch } from '@/services/core/place';
import { PurchaseOrderService } from '@/services/supplies/purchaseOrder.service';
import { LIABILITY_API_CONFIG } from './liability.endpoints';

const { MAIN, SUB } = LIABILITY_API_CONFIG;

function getLiabilities(tenantId: Identifier, branch: Branch, page = 1, limit = 100, filters?: Query) {
  const question = { query: { page, limit, ...filters }, fallback: failedTo('fetch', branch, 'liabilities') };
  return readPage(atPlace(MAIN.GET_ALL, SUB.GET_ALL)(tenantId, branch), question, readLiability);
}

/** The result has no id if the response lacks the liability. */
async function createLiability(body: LiabilityInput) {
  const path = atPlace(MAIN.CREATE, SUB.CREATE)(body.tenantId, body.subLocationId);
  return readLiability(
    await change('POST', path, { body, fallback: failedTo('create', body.subLocationId, 'liability') }),
  );
}

async function updateLiability(body: LiabilityInput & { id: string }) {
  const path = atPlace(MAIN.UPDATE, SUB.UPDATE)(body.tenantId, body.subLocationId, body.id);
  return readLiability(
    await change('PUT', path, { body, fallback: failedTo('update', body.subLocationId, 'liability') }),
  );
}

async function deleteLiability(tenantId: Identifier, branch: Branch, liabilityId: string) {
  const path = atPlace(MAIN.DELETE, SUB.DELETE)(tenantId, branch, liabilityId);
  await change('DELETE', path, { fallback: failedTo('delete', branch, 'liability') });
}

/** The service identifies the paying account by its number only. */
async function adjustLiability(request: LiabilityAdjustment) {
  const { liabilityId, tenantId, subLocationId, accountId: _notSent, ...body } = request;
  const path = atPlace(MAIN.ADJUST, SUB.ADJUST)(tenantId, subLocationId, liabilityId);
  await change('PUT', path, { body, fallback: failedTo('adjust', subLocationId, 'liability') });
}

function getLiabilityHistory(
  tenantId: Identifier,
  branch: Branch,
  page = 1,
  limit = 10,
  filters?: LiabilityHistoryFilters,
) {
  const query = { page, limit, tenantId, subLocationId: branch, ...filters };
  const fallback = failedTo('fetch', branch, 'liability history');
  const path = atPlace(MAIN.HISTORY, SUB.HISTORY)(tenantId, branch);
  return readPage(path, { query, fallback }, readLiabilityTransaction);
}

/**
 * Calculated from all credit supplies. If one page fails, everything does, since incomplete rows would give
 * wrong totals.
 *
 * @param onPart called with the summary of the pages loaded so far
 */
async function getSupplierDebtSummary(
  tenantId: Identifier,
  branch: Branch = null,
  { isWanted, onPart }: { isWanted?: () => boolean; onPart?: (part: SupplierDebtSummary) => void } = {},
) {
  return summarizeSupplierDebt(
    await readAllPages(
      (paging) => PurchaseOrderService.getSupplies(tenantId, branch, { ...paging, paymentType: 'credit' }),
      { isWanted, onRows: (supplies, total) => onPart?.(summarizeSupplierDebt(supplies, total)) },
    ),
  );
}

/** The business's own debts. */
export const liabilityService = {
  getLiabilities,
  getMainLiabilities: atMain(getLiabilities),
  getSubLiabilities: getLiabilities,
  createLiability,
  createMainLiability: createLiability,
  createSubLiability: inBranch(createLiability, 'liabilities'),
  updateLiability,
  updateMainLiability: updateLiability,
  updateSubLiability: inBranch(updateLiability, 'liabilities'),
  deleteLiability,
  deleteMainLiability: atMain(deleteLiability),
  deleteSubLiability: deleteLiability,
  adjustLiability,
  adjustMainLiability: adjustLiability,
  adjustSubLiability: inBranch(adjustLiability, 'liabilities'),
  getLiabilityHistory,
  getMainLiabilityHistory: atMain(getLiabilityHistory),
  getSubLiabilityHistory: getLiabilityHistory,
  getSupplierDebtSummary,
};
