/*
 * Connects the facility and transfer services to one store. Three paged lists, created once for
 * the module, do the loading of facilities, inventory and transfers, and `run.own` maps their
 * changes to state fields. Single records and statistics are loaded through `run` and set
 * directly. Successful changes can also adjust loaded rows: a created facility is added, a deleted
 * one removed, and a completed or cancelled transfer gets its new status. The operations are
 * defined once and spread into the state together with their aliases.
 */
import type { Facility } from '@/domain/facilities/facility';
import type { FacilityInventoryItem } from '@/domain/facilities/facilityInventory';
import type { StockTransfer, TransferFilters } from '@/domain/facilities/stockTransfer';
import { sameId } from '@/domain/identifier';
import type { Place } from '@/services/core/place';
import {
  type FacilityFilters,
  FacilityService,
  type InventoryFilters,
} from '@/services/facilities/facility.service';
import { StockTransferService } from '@/services/facilities/stockTransfer.service';
import { createFeatureStore } from '@/stores/core/featureStore';
import { createPaging } from '@/stores/core/paging';
import { toLoadFailure } from '@/utils/failures/loadFailure';
import { aliasesOf, type FacilityOperations, type FacilityState } from './facilityState';

const facilities = createPaging<Facility, FacilityFilters, Place>({
  async load({ source, filters }) {
    const data = await FacilityService.getFacilities(source.tenantId, source.subLocationId, filters);
    // The service returns the facilities as one array without paging figures, so its length is the
    // total: three facilities give a total of 3.
    return { data, total: data.length };
  },
  filters: {},
});

const inventory = createPaging<FacilityInventoryItem, InventoryFilters, Place>({
  // `page` and `limit` come after the spread, so the list's own values win over keys of the same
  // name in the filters.
  load: ({ source, filters, page, limit }) =>
    FacilityService.getInventory(source.tenantId, source.subLocationId, { ...filters, page, limit }),
  filters: {},
  pageSize: 20,
  isNumbered: true,
});

const transfers = createPaging<StockTransfer, TransferFilters, Place>({
  // Unlike the inventory request, this one takes the page and the limit as separate arguments,
  // next to the filters.
  load: ({ source, filters, page, limit }) =>
    StockTransferService.getTransfers(source.tenantId, source.subLocationId, filters, page, limit),
  filters: {},
  isNumbered: true,
});

export const useFacilityStore = createFeatureStore<FacilityState>((set, _get, run) => {
  // Kept in a constant first, because the state needs it twice: as it is, and as the input of
  // `aliasesOf`.
  const operations: FacilityOperations = {
    async fetchFacilities(tenantId, subLocationId, filters = {}) {
      // Tenant and branch form the source of the list, while the filters are passed apart from it.
      await facilities.open({ tenantId, subLocationId }, { filters });
    },
    fetchFacilityById: (...question) =>
      run.load({
        slot: 'facility',
        // The arguments are passed on unchanged, so the action's parameters must stay in the order
        // of the service method.
        request: () => FacilityService.getFacilityById(...question),
        receive: (selectedFacility) => set({ selectedFacility }),
      }),
    fetchFacilityStats: (...question) =>
      run.load({
        slot: 'stats',
        request: () => FacilityService.getFacilityStats(...question),
        receive: (facilityStats) => set({ facilityStats }),
      }),
    createFacility: (...given) =>
      run.change({
        request: () => FacilityService.createFacility(...given),
        // The row is added from the service's answer, not from what was sent. An answer without an
        // id isn't added, since rows are told apart by id, as in `deleteFacility`.
        receive: (created) => created.id && facilities.changeRows((rows) => [...rows, created]),
      }),
    updateFacility: run.changeOf(FacilityService.updateFacility),
    deleteFacility: (tenantId, branch, facilityId) =>
      run.change({
        request: () => FacilityService.deleteFacility(tenantId, branch, facilityId),
        // Runs after the service has answered, so a refused deletion leaves the row in place. The
        // row is found by the id that was asked for, not by the answer.
        receive: () => facilities.changeRows((rows) => rows.filter(({ id }) => !sameId(id, facilityId))),
      }),

    // Left-out arguments mean these defaults and not the values stored by the setters: after
    // `setCurrentInventoryPage(3)`, a call with just a place still asks for page 1.
    async fetchInventory(tenantId, subLocationId, filters = {}, page = 1, limit = 20) {
      await inventory.open({ tenantId, subLocationId }, { filters, page, limit });
    },
    addInventory: run.changeOf(FacilityService.addInventory),

    async fetchTransfers(tenantId, subLocationId, filters = {}, page = 1, limit = 10) {
      await transfers.open({ tenantId, subLocationId }, { filters, page, limit });
    },
    fetchTransferById(...question) {
      const asked = run.fetch({
        slot: 'transfer',
        request: () => StockTransferService.getTransferById(...question),
        receive: (selectedTransfer) => set({ selectedTransfer }),
      });
      // Both outcomes become a value: null on success, the converted failure otherwise. Callers
      // must therefore check the result, as a failed request doesn't reject; the transfer itself
      // is in `selectedTransfer`.
      return asked.then(() => null, toLoadFailure);
    },
    fetchTransferStats: (...question) =>
      run.load({
        slot: 'transfer stats',
        request: () => StockTransferService.getTransferStats(...question),
        receive: (transferStats) => set({ transferStats }),
      }),
    createTransfer: run.changeOf(StockTransferService.createTransfer),
    completeTransfer: run.changeOf(StockTransferService.completeTransfer, (_tenantId, _branch, id) =>
      transfers.changeRow(id, () => ({ status: 'completed' })),
    ),
    cancelTransfer: run.changeOf(StockTransferService.cancelTransfer, (_tenantId, _branch, id) =>
      transfers.changeRow(id, () => ({ status: 'cancelled' })),
    ),
  };

  // The lists are the source of these fields, so code that wants to change rows or paging has to
  // go through the list. A value put straight into the state would be replaced when the list
  // changes next.
  return {
    ...run.own(facilities, (list) => ({ facilityList: list, facilities: list.rows })),
    ...run.own(inventory, (list) => ({
      inventory: list.rows,
      inventoryPagination: list.pagination,
      currentInventoryFilters: list.filters,
      currentInventoryPage: list.query.page,
      currentInventoryLimit: list.pageSize,
    })),
    ...run.own(transfers, (list) => ({
      transferList: list,
      transfers: list.rows,
      pagination: list.pagination,
      currentTransferFilters: list.filters,
      currentTransferPage: list.query.page,
      currentTransferLimit: list.pageSize,
    })),
    selectedFacility: null,
    selectedTransfer: null,
    facilityStats: null,
    transferStats: null,

    ...operations,
    ...aliasesOf(operations),
    ensureMainStoreExists: run.changeOf(FacilityService.ensureMainStoreExists),
    // Uses `run.fetch` without `receive`: the summary is returned, and errors are thrown to the
    // caller.
    getProductFacilitySummary: (...question) =>
      run.fetch({
        slot: 'product summary',
        request: () => FacilityService.getProductFacilitySummary(...question),
      }),

    setSelectedFacility: (selectedFacility) => set({ selectedFacility }),
    setSelectedTransfer: (selectedTransfer) => set({ selectedTransfer }),
    // Goes to the list instead of `set`, so that the list and the fields copied from it agree. The
    // same holds for the five setters below.
    setCurrentInventoryFilters: (filters) => inventory.remember({ filters }),
    setCurrentInventoryPage: (page) => inventory.remember({ page }),
    setCurrentInventoryLimit: (limit) => inventory.remember({ limit }),
    setCurrentTransferFilters: (filters) => transfers.remember({ filters }),
    setCurrentTransferPage: (page) => transfers.remember({ page }),
    setCurrentTransferLimit: (limit) => transfers.remember({ limit }),
    // Has the same effect as `setSelectedFacility(null)`; the rows of the list stay.
    clearSelectedFacility: () => set({ selectedFacility: null }),
    clearSelectedTransfer: () => set({ selectedTransfer: null }),
  };
});
