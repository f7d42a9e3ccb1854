import type { Liability, LiabilityInput } from '@/domain/liabilities/liability';
import type {
  LiabilityAdjustment,
  LiabilityHistoryFilters,
  LiabilityTransaction,
} from '@/domain/liabilities/liabilityHistory';
import type { SupplierDebtSummary } from '@/domain/liabilities/supplierDebt';
import type { Query } from '@/services/core/path';
import type { Place } from '@/services/core/place';
import type { ListPagination } from '@/stores/core/listState';
import type { List } from '@/stores/core/paging';

/** Without a liability, it is the history of all liabilities. */
export type HistorySource = Place & { liabilityId?: string };

export interface LiabilityState {
  liabilityList: List<Liability, Query, Place>;
  liabilities: Liability[];
  pagination: ListPagination;
  currentLiabilityFilters: Query;
  currentLiabilityPage: number;
  currentLiabilityLimit: number;
  selectedLiability: Liability | null;

  historyList: List<LiabilityTransaction, LiabilityHistoryFilters, HistorySource>;
  liabilityHistory: LiabilityTransaction[];
  currentHistoryFilters: LiabilityHistoryFilters;
  currentHistoryPage: number;
  currentHistoryLimit: number;

  supplierDebtSummary: SupplierDebtSummary | null;
  supplierDebtError: string | null;

  /** Partial results are shown if there is nothing better. With `isVisit`, a recent result isn't reloaded. */
  fetchSupplierDebtSummary(reading?: { isWanted?: () => boolean; isVisit?: boolean }): Promise<void>;
  /** Takes a supply that was just paid out of the debts, which may fail to be reloaded. */
  settleSupplierDebt(supplyId: string): void;
  createLiability(liability: LiabilityInput): Promise<Liability>;
  updateLiability(liability: LiabilityInput & { id: string }): Promise<Liability>;
  deleteLiability(liabilityId: string): Promise<void>;
  adjustLiability(request: LiabilityAdjustment): Promise<void>;
  clearSelectedLiability(): void;

  // No screen uses these yet.
  fetchLiabilities(page?: number, limit?: number, filters?: Query, append?: boolean): Promise<void>;
  initializeLiabilities(): Promise<void>;
  fetchLiabilityHistory(
    page?: number,
    limit?: number,
    filters?: LiabilityHistoryFilters,
    liabilityId?: string,
  ): Promise<void>;
  manualRefresh(): Promise<void>;
  setSelectedLiability(liability: Liability | null): void;
  setCurrentLiabilityFilters(filters: Query): void;
  setCurrentLiabilityPage(page: number): void;
  setCurrentLiabilityLimit(limit: number): void;
  setCurrentHistoryFilters(filters: LiabilityHistoryFilters): void;
  setCurrentHistoryPage(page: number): void;
  setCurrentHistoryLimit(limit: number): void;
}
