import type { Asset } from '@/domain/assets/asset';
import { type AssetAdjustment, type AssetHistoryFilters, directionOf } from '@/domain/assets/assetHistory';
import { type AssetListFilters, assetService } from '@/services/assets/asset.service';
import type { Place } from '@/services/core/place';
import { createFeatureStore } from '@/stores/core/featureStore';
import { createPaging } from '@/stores/core/paging';
import { atOwnBranch, atOwnPlace, ownPlace } from '@/stores/session/signedInPlace';
import { roundMoney } from '@/utils/values/money';
import type { AssetState, HistorySource } from './assetState';

export const useAssetStore = createFeatureStore<AssetState>((set, get, run) => {
  const assets = createPaging<Asset, AssetListFilters, Place>({
    load: ({ source, page, limit, filters }) =>
      assetService.getAssets(source.tenantId, source.subLocationId, page, limit, filters),
    filters: {},
    pageSize: 20,
  });
  const history = createPaging<AssetAdjustment, AssetHistoryFilters, HistorySource>({
    load: ({ source: { tenantId, subLocationId, assetId }, page, limit, filters }) =>
      assetService.getAssetHistory(tenantId, subLocationId, page, limit, {
        ...filters,
        ...(assetId && { assetId }),
      }),
    filters: {},
  });

  function show(id: string, changes: Partial<Asset>) {
    const changed = (asset: Asset) => (asset.id === id ? { ...asset, ...changes } : asset);
    const { selectedAsset } = get();
    assets.changeRows((rows) => rows.map(changed));
    set({ selectedAsset: selectedAsset && changed(selectedAsset) });
  }

  function clearSelectedAsset() {
    set({ selectedAsset: null });
    history.clear();
  }

  const loadInto = (
    field: 'autoContributeAssets' | 'assetSummary' | 'assetsSummary',
    request: () => Promise<unknown>,
  ) => run.load({ slot: field, request, receive: (answer) => set({ [field]: answer }) });

  async function manualRefresh() {
    await Promise.all([assets.refresh(), history.refresh()]);
  }

  return {
    ...run.own(assets, (list) => ({
      assetList: list,
      assets: list.rows,
      pagination: list.pagination,
      currentAssetFilters: list.filters,
      currentAssetPage: list.page,
      currentAssetLimit: list.pageSize,
    })),
    ...run.own(
      history,
      (list) => ({
        historyList: list,
        assetHistory: list.rows,
        assetHistoryPagination: list.pagination,
        currentHistoryFilters: list.filters,
        currentHistoryPage: list.page,
        currentHistoryLimit: list.pageSize,
      }),
      { flag: 'historyLoading' },
    ),
    historyLoading: false,
    selectedAsset: null,
    autoContributeAssets: [],
    contributionHistory: [],
    contributionHistoryPagination: { page: 1, limit: 10, total: 0, totalPages: 0 },
    assetSummary: [],
    assetsSummary: null,

    async fetchAssets(tenantId = ownPlace().tenantId, page?, limit?, filters?, append?) {
      await assets.open({ ...ownPlace(), tenantId }, { page, limit, filters, append });
    },
    async fetchAssetHistory(
      tenantId = ownPlace().tenantId,
      page = 1,
      limit = 10,
      filters = {},
      assetId?,
      subLocationId = ownPlace().subLocationId,
      append?,
    ) {
      await history.open({ tenantId, subLocationId, assetId }, { page, limit, filters, append });
    },

    createAsset: (asset) =>
      run.change({
        request: () => assetService.createAsset(atOwnBranch(asset)),
        receive: (created) => created.id && assets.changeRows((rows) => [created, ...rows]),
      }),
    updateAsset: (asset) =>
      run.change({
        request: () => assetService.updateAsset(atOwnBranch(asset)),
        // If the response lacks the asset, the sent one is shown.
        receive: (updated) => show(asset.id, updated.id ? updated : asset),
      }),
    deleteAsset: (assetId) =>
      run.change({
        request: () => atOwnPlace(assetService.deleteAsset)(assetId),
        receive() {
          assets.changeRows((rows) => rows.filter(({ id }) => id !== assetId));
          if (get().selectedAsset?.id === assetId) clearSelectedAsset();
        },
      }),
    adjustAssetValue: (request) =>
      run.change({
        request: () => assetService.adjustAssetValue(atOwnBranch(request)),
        receive() {
          const { assetId, adjustment_type, amount } = request;
          const change = directionOf(adjustment_type) === 'fall' ? -amount : amount;
          const asset = get().assets.find(({ id }) => id === assetId);
          // Immediately: a sheet opened before the list is reloaded would take it for another user's change.
          if (asset) show(assetId, { current_value: roundMoney(asset.current_value + change) });
          void manualRefresh();
        },
      }),
    updateContributionDates: (assetId, dates) =>
      run.change({
        request: () => atOwnPlace(assetService.updateContributionDates)(assetId, dates),
        receive: () => show(assetId, dates),
      }),

    fetchAutoContributeAssets: () =>
      loadInto('autoContributeAssets', atOwnPlace(assetService.getAutoContributeAssets)),
    fetchAssetSummary: () => loadInto('assetSummary', atOwnPlace(assetService.getAssetSummary)),
    fetchAssetsSummary: () => loadInto('assetsSummary', atOwnPlace(assetService.getAssetsSummary)),
    fetchContributionHistory: (...question) =>
      run.load({
        slot: 'contributions',
        request: () => atOwnPlace(assetService.getContributionHistory)(...question),
        receive: ({ data, ...pagination }) =>
          set({ contributionHistory: data, contributionHistoryPagination: pagination }),
      }),
    manualRefresh,

    setSelectedAsset: (selectedAsset) => set({ selectedAsset }),
    clearSelectedAsset,
    setCurrentAssetFilters: (filters) => assets.remember({ filters }),
    setCurrentAssetPage: (page) => assets.remember({ page }),
    setCurrentAssetLimit: (limit) => assets.remember({ limit }),
    setCurrentHistoryFilters: (filters) => history.remember({ filters }),
    setCurrentHistoryPage: (page) => history.remember({ page }),
    setCurrentHistoryLimit: (limit) => history.remember({ limit }),
  };
});
