import type { ListOrder } from '@/domain/shared/recordFilters';
import type { Supplier, SupplierContact } from '@/domain/suppliers/supplier';
import type { Place } from '@/services/core/place';
import { type SupplierFilters, supplierService } from '@/services/suppliers/supplier.service';
import { createFeatureStore } from '@/stores/core/featureStore';
import type { ListPagination } from '@/stores/core/listState';
import { createPaging, type List } from '@/stores/core/paging';
import { atOwnPlace, ownPlace, signedInPlace } from '@/stores/session/signedInPlace';

interface SupplierState {
  supplierList: List<Supplier, ListOrder, Place>;
  suppliers: Supplier[];
  /** The last one loaded by `fetchSupplier`. */
  selectedSupplier: Supplier | null;
  pagination: ListPagination;
  filters: SupplierFilters;
  selectedRows: string[];

  // Errors of loads are only in the state; those of changes are also thrown.
  /** The result's id is empty if the response lacks the supplier. */
  createSupplier(supplier: SupplierContact): Promise<Supplier>;
  updateSupplier(supplier: Supplier): Promise<Supplier>;
  deleteSupplier(supplierId: string): Promise<void>;

  // No screen uses these yet.
  fetchSuppliers(page?: number, limit?: number, filters?: SupplierFilters): Promise<void>;
  fetchSupplier(supplierId: string): Promise<void>;
  setFilters(filters: SupplierFilters): void;
  setPage(page: number): void;
  setLimit(limit: number): void;
  toggleRowSelection(supplierId: string): void;
  selectAllRows(supplierIds: string[]): void;
  clearSelection(): void;
}

/** The suppliers of the signed-in user's place. */
export const useSupplierStore = createFeatureStore<SupplierState>((set, get, run) => {
  const suppliers = createPaging<Supplier, ListOrder, Place>({
    async load({ source: { tenantId, subLocationId }, page, limit, search, filters }) {
      const answer = await supplierService.getSuppliers(tenantId, subLocationId, page, limit, {
        ...filters,
        searchTerm: search,
      });
      return { data: answer.suppliers, total: answer.total };
    },
    filters: {},
    pageSize: 20,
  });

  function replaceSupplier(supplierId: string, changed: Supplier | null) {
    suppliers.changeRows((rows) => rows.flatMap((row) => (row.id === supplierId ? (changed ?? []) : row)));
    if (get().selectedSupplier?.id === supplierId) set({ selectedSupplier: changed });
  }

  return {
    ...run.own(suppliers, (list) => ({
      supplierList: list,
      suppliers: list.rows,
      pagination: { ...list.pagination, page: list.query.page },
      filters: { ...list.filters, searchTerm: list.search || undefined },
      selectedRows: list.selectedIds,
    })),
    selectedSupplier: null,

    async fetchSuppliers(page = 1, limit = 20, { searchTerm = '', ...order } = {}) {
      const place = signedInPlace();
      if (!place) return set({ error: 'Authentication required' });
      await suppliers.open(place, { page, limit, search: searchTerm, filters: order });
    },

    fetchSupplier: (supplierId) =>
      run.load({
        slot: 'supplier',
        request: () => atOwnPlace(supplierService.getSupplier)(supplierId),
        receive: (selectedSupplier) => set({ selectedSupplier }),
      }),

    async createSupplier(supplier) {
      const { tenantId, subLocationId } = ownPlace();
      const ids = { tenantId: String(tenantId), subLocationId: subLocationId?.toString() };
      return run.change({
        request: () => supplierService.createSupplier({ ...supplier, ...ids }),
        receive(created) {
          if (created.id)
            suppliers.changeRows((rows) => [created, ...rows.filter(({ id }) => id !== created.id)]);
        },
      });
    },

    updateSupplier: (supplier) =>
      run.change({
        request: () => supplierService.updateSupplier(supplier),
        receive: (changed) => replaceSupplier(supplier.id, changed),
      }),

    deleteSupplier: (supplierId) =>
      run.change({
        request: () => atOwnPlace(supplierService.deleteSupplier)(supplierId),
        receive: () => replaceSupplier(supplierId, null),
      }),

    setFilters: ({ searchTerm, ...order }) =>
      suppliers.remember({ search: searchTerm, changedFilters: order }),
    setPage: (page) => suppliers.remember({ page }),
    setLimit: (limit) => suppliers.remember({ limit, page: get().pagination.page }),
    toggleRowSelection: suppliers.toggleRow,
    selectAllRows: suppliers.selectAll,
    clearSelection: suppliers.clearSelection,
  };
});
