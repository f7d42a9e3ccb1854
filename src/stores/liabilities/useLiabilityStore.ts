import { type Liability, readLiability } from '@/domain/liabilities/liability';
import {
  adjusted,
  type LiabilityHistoryFilters,
  type LiabilityTransaction,
} from '@/domain/liabilities/liabilityHistory';
import { isPart, summarizeSupplierDebt } from '@/domain/liabilities/supplierDebt';
import type { Query } from '@/services/core/path';
import type { Place } from '@/services/core/place';
import { liabilityService } from '@/services/liabilities/liability.service';
import { createFeatureStore } from '@/stores/core/featureStore';
import { createPaging } from '@/stores/core/paging';
import { atOwnBranch, atOwnPlace, ownPlace } from '@/stores/session/signedInPlace';
import { createDebtReading } from './debtReading';
import type { HistorySource, LiabilityState } from './liabilityState';

const KINDS: unknown[] = ['payment', 'adjustment'];

export const useLiabilityStore = createFeatureStore<LiabilityState>((set, get, run) => {
  const liabilities = createPaging<Liability, Query, Place>({
    load: ({ source, page, limit, filters }) =>
      liabilityService.getLiabilities(source.tenantId, source.subLocationId, page, limit, filters),
    filters: {},
    pageSize: 10,
  });
  const history = createPaging<LiabilityTransaction, LiabilityHistoryFilters, HistorySource>({
    load: ({ source, page, limit, filters }) =>
      liabilityService.getLiabilityHistory(source.tenantId, source.subLocationId, page, limit, {
        ...filters,
        paymentType: KINDS.includes(filters.paymentType) ? filters.paymentType : undefined,
        liabilityId: source.liabilityId ?? filters.liabilityId?.trim(),
      }),
    filters: {},
    pageSize: 10,
    isNumbered: true,
  });

  const debt = createDebtReading((part) => {
    const held = get().supplierDebtSummary;
    if (!held || isPart(held)) set({ supplierDebtSummary: part });
  });

  const fetchSupplierDebtSummary: LiabilityState['fetchSupplierDebtSummary'] = async ({
    isWanted = () => true,
    isVisit,
  } = {}) => {
    if (isVisit && debt.isNew()) return;
    await run.load({
      slot: 'supplier debt',
      request: () =>
        debt.read(isWanted).catch((failure) => {
          if (isWanted()) throw failure;
          return get().supplierDebtSummary;
        }),
      receive: (supplierDebtSummary) => set({ supplierDebtSummary }),
      errorField: 'supplierDebtError',
    });
  };

  async function manualRefresh() {
    await Promise.all([liabilities.refresh(), history.refresh(), fetchSupplierDebtSummary()]);
  }

  function clearSelectedLiability() {
    set({ selectedLiability: null });
    history.clear();
  }

  return {
    ...run.own(liabilities, (list) => ({
      liabilityList: list,
      liabilities: list.rows,
      pagination: list.pagination,
      currentLiabilityFilters: list.filters,
      currentLiabilityPage: list.page,
      currentLiabilityLimit: list.pageSize,
    })),
    ...run.own(history, (list) => ({
      historyList: list,
      liabilityHistory: list.rows,
      currentHistoryFilters: list.filters,
      currentHistoryPage: list.page,
      currentHistoryLimit: list.pageSize,
    })),
    selectedLiability: null,
    supplierDebtSummary: null,
    supplierDebtError: null,

    async fetchLiabilities(page = 1, limit = 100, filters?, append?) {
      await liabilities.open(ownPlace(), { page, limit, filters, append });
    },
    initializeLiabilities: () =>
      get().fetchLiabilities(get().currentLiabilityPage, get().currentLiabilityLimit),
    async fetchLiabilityHistory(page = 1, limit = 10, filters = {}, liabilityId?) {
      await history.open({ ...ownPlace(), liabilityId }, { page, limit, filters });
    },
    fetchSupplierDebtSummary,
    settleSupplierDebt(supplyId) {
      const { supplierDebtSummary: held } = get();
      if (!held) return;
      const rows = held.rows.filter(({ id }) => id !== supplyId);
      set({ supplierDebtSummary: summarizeSupplierDebt(rows, held.total - 1) });
    },
    manualRefresh,

    createLiability: (liability) =>
      run.change({
        request: () => liabilityService.createLiability(atOwnBranch(liability)),
        receive: (created) => created.id && liabilities.changeRows((rows) => [created, ...rows]),
      }),
    updateLiability: (liability) =>
      run.change({
        request: () => liabilityService.updateLiability(atOwnBranch(liability)),
        receive(answer) {
          // If the response lacks the liability, the sent one is shown.
          const changed = (row: Liability) => {
            if (row.id !== liability.id) return row;
            return answer.id ? answer : readLiability({ ...row, ...liability });
          };
          const { selectedLiability } = get();
          liabilities.changeRows((rows) => rows.map(changed));
          set({ selectedLiability: selectedLiability && changed(selectedLiability) });
        },
      }),
    deleteLiability: (liabilityId) =>
      run.change({
        request: () => atOwnPlace(liabilityService.deleteLiability)(liabilityId),
        receive() {
          liabilities.changeRows((rows) => rows.filter(({ id }) => id !== liabilityId));
          if (get().selectedLiability?.id === liabilityId) clearSelectedLiability();
        },
      }),
    adjustLiability: (request) =>
      run.change({
        request: () => liabilityService.adjustLiability(atOwnBranch(request)),
        receive() {
          // Immediately: a sheet opened before the list is reloaded would take it for another user's change.
          liabilities.changeRow(request.liabilityId, (row) => adjusted(row, request));
          void manualRefresh();
        },
      }),

    setSelectedLiability: (selectedLiability) => set({ selectedLiability }),
    clearSelectedLiability,
    setCurrentLiabilityFilters: (filters) => liabilities.remember({ filters }),
    setCurrentLiabilityPage: (page) => liabilities.remember({ page }),
    setCurrentLiabilityLimit: (limit) => liabilities.remember({ limit }),
    setCurrentHistoryFilters: (filters) => history.remember({ filters }),
    setCurrentHistoryPage: (page) => history.remember({ page }),
    setCurrentHistoryLimit: (limit) => history.remember({ limit }),
  };
});
