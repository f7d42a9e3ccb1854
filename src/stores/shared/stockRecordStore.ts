import type { Identifier } from '@/domain/identifier';
import type { StockRecordFilters } from '@/domain/shared/stockRecordFilters';
import type { Branch, Place } from '@/services/core/place';
import { createFeatureStore } from '@/stores/core/featureStore';
import type { ListPagination, ListRow, PageAnswer } from '@/stores/core/listState';
import { createPaging, type List, splitQuery } from '@/stores/core/paging';
import { NO_TENANT } from '@/stores/core/results';
import type { RequestStatus, Runner } from '@/stores/core/runner';

type Filters = Omit<StockRecordFilters, 'page' | 'limit' | 'searchTerm'>;
type Reading<Row> = (tenantId: Identifier, id: Identifier, branch?: Branch) => Promise<Row | null>;

export type StockRecordList<Row extends ListRow> = List<Row, Filters, Place>;

/** The fields that all these stores share. */
export interface StockRecordState<Row extends ListRow> {
  list: StockRecordList<Row>;
  filters: StockRecordFilters;
  pagination: ListPagination;
  selectedRows: Row['id'][];
  hasFetched: boolean;

  // No screen uses these yet.
  setFilters(filters: StockRecordFilters): void;
  toggleRowSelection(id: Row['id']): void;
  selectAllRows(ids: Row['id'][]): void;
  clearSelection(): void;
  reset(): void;
}

/** The actions that a store builds its own from. */
interface Actions<Row> {
  /** Loads a page. Errors are only in the state. */
  fetch(tenantId: Identifier, branch?: Branch, filters?: StockRecordFilters): Promise<void>;
  /** Loads one record and selects it. Throws. */
  getById: Reading<Row>;
  select(record: Row | null): void;
  changeOf: Runner<RequestStatus>['changeOf'];
}

interface StockRecordOptions<Row, Rows, Selected, Own> {
  getPage: (tenantId: Identifier, branch: Branch, filters: StockRecordFilters) => Promise<PageAnswer<Row>>;
  getById: Reading<Row>;
  filters: Filters;
  /** These three define the store's own names. */
  rows: (rows: Row[]) => Rows;
  selected: (record: Row | null) => Selected;
  actions: (actions: Actions<Row>) => Own;
}

/** Creates the store for records that change the stock of one facility: adjustments, damages, promotions. */
export function createStockRecordStore<
  Row extends ListRow,
  Rows extends object,
  Selected extends object,
  Own extends object,
>(options: StockRecordOptions<Row, Rows, Selected, Own>) {
  const { getPage, filters } = options;
  const store = createFeatureStore<StockRecordState<Row>>((set, _get, run) => {
    const records = createPaging<Row, Filters, Place>({
      load: ({ source, page, limit, search, filters }) =>
        getPage(source.tenantId, source.subLocationId, { ...filters, page, limit, searchTerm: search }),
      filters,
      pageSize: 20,
    });
    const select = (record: Row | null) => set(options.selected(record));

    return {
      ...run.own(records, (list) => ({
        ...options.rows(list.rows),
        list,
        filters: list.query,
        pagination: list.pagination,
        selectedRows: list.selectedIds,
        hasFetched: list.hasFetched,
      })),
      ...options.selected(null),
      ...options.actions({
        async fetch(tenantId, branch, given = {}) {
          if (tenantId) await records.open({ tenantId, subLocationId: branch || null }, splitQuery(given));
          else set({ error: NO_TENANT });
        },
        getById(...question) {
          select(null);
          const request = () => options.getById(...question);
          return run.fetch({ slot: 'record', request, receive: select });
        },
        select,
        changeOf: run.changeOf,
      }),
      setFilters: (given) => records.remember(splitQuery(given)),
      toggleRowSelection: records.toggleRow,
      selectAllRows: records.selectAll,
      clearSelection: records.clearSelection,
      reset: run.reset,
    };
  });
  // The state also has the store's own names, which the shared type doesn't know.
  return store as unknown as ReturnType<
    typeof createFeatureStore<StockRecordState<Row> & Rows & Selected & Own>
  >;
}
