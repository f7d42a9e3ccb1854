import { type Asset, type AssetInput, type ContributionDates, readAsset } from '@/domain/assets/asset';
import {
  type AssetAdjustmentRequest,
  type AssetHistoryFilters,
  readAssetAdjustment,
} from '@/domain/assets/assetHistory';
import { readContribution } from '@/domain/assets/contributions';
import type { Identifier } from '@/domain/identifier';
import { change, read } from '@/services/core/client';
import { readListPage, readPage } from '@/services/core/listPage';
import { needed, oneIn, readOne } from '@/services/core/oneRecord';
import { atPlace, type Query } from '@/services/core/path';
import { atMain, type Branch, failedTo, inBranch } from '@/services/core/place';
import type { DateRange } from '@/utils/values/periods';
import { readRecord } from '@/utils/values/records';
import { ASSET_API_CONFIG } from './asset.endpoints';

const { MAIN, SUB } = ASSET_API_CONFIG;
const allAssets = atPlace(MAIN.GET_ALL, SUB.GET_ALL);

export type AssetListFilters = Query;

function getAssets(
  tenantId: Identifier,
  branch: Branch,
  page?: number,
  limit?: number,
  filters?: AssetListFilters,
) {
  const query = { page, limit, ...filters };
  const fallback = failedTo('fetch', branch, 'assets');
  return readPage(allAssets(tenantId, branch), { query, fallback }, readAsset);
}

/** The result has no id if the response lacks the asset. */
async function createAsset(asset: AssetInput) {
  const path = atPlace(MAIN.CREATE, SUB.CREATE)(asset.tenantId, asset.subLocationId);
  return readAsset(
    await change('POST', path, { body: asset, fallback: failedTo('create', asset.subLocationId, 'asset') }),
  );
}

async function updateAsset(asset: AssetInput & { id: string }) {
  const path = atPlace(MAIN.UPDATE, SUB.UPDATE)(asset.tenantId, asset.subLocationId, asset.id);
  return readAsset(
    await change('PUT', path, { body: asset, fallback: failedTo('update', asset.subLocationId, 'asset') }),
  );
}

async function deleteAsset(tenantId: Identifier, branch: Branch, assetId: string) {
  await change('DELETE', atPlace(MAIN.DELETE, SUB.DELETE)(tenantId, branch, assetId), {
    fallback: failedTo('delete', branch, 'asset'),
  });
}

async function adjustAssetValue(request: AssetAdjustmentRequest) {
  const { tenantId, subLocationId, assetId } = request;
  const path = atPlace(MAIN.ADJUST, SUB.ADJUST)(tenantId, subLocationId, assetId);
  await change('PATCH', path, { body: request, fallback: failedTo('adjust', subLocationId, 'asset value') });
}

async function updateContributionDates(
  tenantId: Identifier,
  branch: Branch,
  assetId: string,
  dates: ContributionDates,
) {
  const path = atPlace(MAIN.UPDATE_CONTRIBUTION_DATES, SUB.UPDATE_CONTRIBUTION_DATES)(
    tenantId,
    branch,
    assetId,
  );
  await change('PATCH', path, { body: dates, fallback: failedTo('update', branch, 'contribution dates') });
}

function getAssetHistory(
  tenantId: Identifier,
  branch: Branch,
  page = 1,
  limit = 10,
  filters?: AssetHistoryFilters,
) {
  const path = atPlace(MAIN.HISTORY, SUB.HISTORY)(tenantId, branch);
  const fallback = failedTo('fetch', branch, 'asset history');
  return readPage(path, { query: { page, limit, ...filters }, fallback }, readAssetAdjustment);
}

/** Unlike for other lists, "not found" is a failure: the asset has gone. */
async function getContributions(
  tenantId: Identifier,
  branch: Branch,
  asset: Pick<Asset, 'id' | 'name'>,
  page: number,
  period: Partial<DateRange>,
) {
  const path = atPlace(MAIN.CONTRIBUTION_HISTORY, SUB.CONTRIBUTION_HISTORY)(tenantId, branch, asset.id);
  const question = { query: { page, limit: 10, ...period }, fallback: 'Failed to load contribution history' };
  const answer = await read(path, question);
  return readListPage(answer, (row) => readContribution(row, asset, new Date()), question.query);
}

async function getAssetById(tenantId: Identifier, branch: Branch, assetId: string, query?: Query) {
  const path = atPlace(MAIN.GET_ONE, SUB.GET_ONE)(tenantId, branch, assetId);
  const fallback = failedTo('fetch', branch, 'asset');
  const answer = readRecord(await read(path, { query, fallback }));
  const asset = oneIn(answer, { id: assetId, as: ['asset'], readRow: readAsset, fallback });
  const { history } = readRecord(answer.data ?? answer);
  return {
    asset: needed('Asset not found')(asset),
    history: readListPage(history, readAssetAdjustment, query),
  };
}

function getAssetHistoryById(tenantId: Identifier, branch: Branch, id: string) {
  const path = atPlace(MAIN.HISTORY_BY_ID, SUB.HISTORY_BY_ID)(tenantId, branch, id);
  return readOne(path, {
    ...{ id, as: ['history'], readRow: readAssetAdjustment },
    fallback: failedTo('fetch', branch, 'asset history item'),
  });
}

// These responses are returned unparsed.
const dataAt = async (path: string, fallback: string) => readRecord(await read(path, { fallback })).data;

const getAutoContributeAssets = (tenantId: Identifier, branch: Branch) =>
  dataAt(
    atPlace(MAIN.AUTO_CONTRIBUTE, SUB.AUTO_CONTRIBUTE)(tenantId, branch),
    failedTo('fetch auto-contribute', branch, 'assets'),
  );

const getAssetSummary = (tenantId: Identifier, branch: Branch) =>
  dataAt(`${allAssets(tenantId, branch)}/summary`, failedTo('fetch', branch, 'asset summary'));

const getAssetsSummary = (tenantId: Identifier, branch: Branch) =>
  dataAt(`${allAssets(tenantId, branch)}/summary/details`, failedTo('fetch', branch, 'assets summary'));

function getContributionHistory(
  tenantId: Identifier,
  branch: Branch,
  page = 1,
  limit = 10,
  filters?: AssetHistoryFilters,
) {
  const path = `${allAssets(tenantId, branch)}/contributions/history`;
  const fallback = 'Failed to fetch contribution history';
  return readPage(path, { query: { page, limit, ...filters }, fallback }, readRecord);
}

export const assetService = {
  getAssets,
  getMainAssets: atMain(getAssets),
  getSubAssets: getAssets,
  createAsset,
  createMainAsset: createAsset,
  createSubAsset: inBranch(createAsset, 'assets'),
  updateAsset,
  updateMainAsset: updateAsset,
  updateSubAsset: inBranch(updateAsset, 'assets'),
  deleteAsset,
  deleteMainAsset: atMain(deleteAsset),
  deleteSubAsset: deleteAsset,
  adjustAssetValue,
  adjustMainAssetValue: adjustAssetValue,
  adjustSubAssetValue: inBranch(adjustAssetValue, 'assets'),
  updateContributionDates,
  updateMainAssetContributionDates: atMain(updateContributionDates),
  updateSubAssetContributionDates: updateContributionDates,
  getAssetHistory,
  getMainAssetHistory: atMain(getAssetHistory),
  getSubAssetHistory: getAssetHistory,
  getContributions,
  getAssetById,
  getMainAssetById: atMain(getAssetById),
  getSubAssetById: getAssetById,
  getAssetWithHistory: (
    tenantId: Identifier,
    assetId: string,
    isSub = false,
    branch: Branch = null,
    filters?: AssetHistoryFilters,
    paging?: Query,
  ) => getAssetById(tenantId, isSub ? branch : null, assetId, { ...filters, ...paging }),
  getMainAssetHistoryById: atMain(getAssetHistoryById),
  getSubAssetHistoryById: getAssetHistoryById,
  getAutoContributeAssets,
  getMainAutoContributeAssets: atMain(getAutoContributeAssets),
  getSubAutoContributeAssets: getAutoContributeAssets,
  getAssetSummary,
  getMainAssetSummary: atMain(getAssetSummary),
  getSubAssetSummary: getAssetSummary,
  getAssetsSummary,
  getMainAssetsSummary: atMain(getAssetsSummary),
  getSubAssetsSummary: getAssetsSummary,
  getContributionHistory,
  getMainContributionHistory: atMain(getContributionHistory),
  getSubContributionHistory: getContributionHistory,
};
