import type { Asset, AssetInput, ContributionDates } from '@/domain/assets/asset';
import type {
  AssetAdjustment,
  AssetAdjustmentRequest,
  AssetHistoryFilters,
} from '@/domain/assets/assetHistory';
import type { Identifier } from '@/domain/identifier';
import type { AssetListFilters } from '@/services/assets/asset.service';
import type { Branch, Place } from '@/services/core/place';
import type { ListPagination } from '@/stores/core/listState';
import type { List } from '@/stores/core/paging';

/** Without an asset, it is the history of all assets. */
export type HistorySource = Place & { assetId?: string };

export interface AssetState {
  assetList: List<Asset, AssetListFilters, Place>;
  assets: Asset[];
  pagination: ListPagination;
  currentAssetFilters: AssetListFilters;
  currentAssetPage: number;
  currentAssetLimit: number;
  selectedAsset: Asset | null;

  historyList: List<AssetAdjustment, AssetHistoryFilters, HistorySource>;
  assetHistory: AssetAdjustment[];
  assetHistoryPagination: ListPagination;
  currentHistoryFilters: AssetHistoryFilters;
  currentHistoryPage: number;
  currentHistoryLimit: number;
  historyLoading: boolean;

  autoContributeAssets: unknown;
  contributionHistory: unknown[];
  contributionHistoryPagination: ListPagination;
  assetSummary: unknown;
  assetsSummary: unknown;

  createAsset(asset: AssetInput): Promise<Asset>;
  updateAsset(asset: AssetInput & { id: string }): Promise<Asset>;
  deleteAsset(assetId: string): Promise<void>;
  adjustAssetValue(request: AssetAdjustmentRequest): Promise<void>;
  updateContributionDates(assetId: string, dates: ContributionDates): Promise<void>;

  // No screen uses these yet.
  fetchAssets(
    tenantId?: Identifier,
    page?: number,
    limit?: number,
    filters?: AssetListFilters,
    append?: boolean,
  ): Promise<void>;
  fetchAssetHistory(
    tenantId?: Identifier,
    page?: number,
    limit?: number,
    filters?: AssetHistoryFilters,
    assetId?: string,
    subLocationId?: Branch,
    append?: boolean,
  ): Promise<void>;
  fetchAutoContributeAssets(): Promise<void>;
  fetchContributionHistory(page?: number, limit?: number, filters?: AssetHistoryFilters): Promise<void>;
  fetchAssetSummary(): Promise<void>;
  fetchAssetsSummary(): Promise<void>;
  manualRefresh(): Promise<void>;
  setSelectedAsset(asset: Asset | null): void;
  clearSelectedAsset(): void;
  setCurrentAssetFilters(filters: AssetListFilters): void;
  setCurrentAssetPage(page: number): void;
  setCurrentAssetLimit(limit: number): void;
  setCurrentHistoryFilters(filters: AssetHistoryFilters): void;
  setCurrentHistoryPage(page: number): void;
  setCurrentHistoryLimit(limit: number): void;
}
