import type { RenderedService } from '@/domain/services/renderedService';
import type { Service } from '@/domain/services/service';
import { NEWEST_FIRST } from '@/domain/shared/recordFilters';
import type { Place } from '@/services/core/place';
import {
  type RenderedServiceFilters,
  type ServiceFilters,
  ServiceService,
} from '@/services/services/service.service';
import { createFeatureStore } from '@/stores/core/featureStore';
import { createPaging, splitQuery } from '@/stores/core/paging';
import { fetchList, resultOf } from '@/stores/core/results';
import { ALL_TIME } from '@/utils/values/periods';
import type { ServiceState } from './serviceState';

const PAGE_SIZE = 20;

function position(list: { page: number; totalPages: number; hasFetched: boolean; isLoadingMore: boolean }) {
  return {
    currentPage: list.page,
    totalPages: list.hasFetched ? list.totalPages : 1,
    isLoadingMore: list.isLoadingMore,
  };
}

export const useServiceStore = createFeatureStore<ServiceState>((set, _get, run) => {
  const catalogue = createPaging<Service, ServiceFilters, Place>({
    load: ({ source, page, limit, search: searchTerm, filters }) =>
      ServiceService.getServices(source.tenantId, source.subLocationId, {
        ...filters,
        page,
        limit,
        searchTerm,
      }),
    filters: { sortBy: 'createdAt', sortOrder: 'desc' },
    pageSize: PAGE_SIZE,
  });
  const rendered = createPaging<RenderedService, RenderedServiceFilters, Place>({
    load: ({ source, page, limit, search: searchTerm, filters }) =>
      ServiceService.getRenderedServices(source.tenantId, source.subLocationId, {
        ...filters,
        page,
        limit,
        searchTerm,
      }),
    filters: { ...NEWEST_FIRST, ...ALL_TIME },
    pageSize: PAGE_SIZE,
  });

  return {
    ...run.own(catalogue, (list) => ({
      serviceList: list,
      services: list.rows,
      serviceFilters: { ...list.query, searchTerm: list.search },
      servicesPagination: list.pagination,
      selectedRows: list.selectedIds,
      hasFetchedServices: list.hasFetched,
      ...position(list),
    })),
    ...run.own(rendered, (list) => ({
      renderedList: list,
      renderedServices: list.rows,
      renderedServiceFilters: { ...list.query, searchTerm: list.search },
      renderedServicesPagination: list.pagination,
      selectedRenderedRows: list.selectedIds,
      hasFetchedRenderedServices: list.hasFetched,
      ...position(list),
    })),
    selectedService: null,
    selectedRenderedService: null,

    fetchServices: fetchList(catalogue, set),
    fetchRenderedServices: fetchList(rendered, set),
    getServiceById: (...which) =>
      run.load({
        slot: 'service',
        request: () => ServiceService.getServiceById(...which),
        receive: (selectedService) => set({ selectedService }),
      }),
    getRenderedServiceById: (...which) =>
      run.load({
        slot: 'rendered service',
        request: () => ServiceService.getRenderedServiceById(...which),
        receive: (selectedRenderedService) => set({ selectedRenderedService }),
      }),

    createService: run.changeOf(ServiceService.createService),
    updateService: (request) =>
      run.change({
        request: () => ServiceService.updateService(request),
        // Immediately: a form opened before the list is reloaded would start with the old values.
        receive: () => catalogue.changeRow(request.serviceId, () => request.service),
      }),
    deleteService: run.changeOf(ServiceService.deleteService),
    createRenderedService: run.changeOf(ServiceService.createRenderedService),
    updateServiceStatus(request) {
      const sent = run.change({ request: () => ServiceService.updateServiceStatus(request) });
      return resultOf(sent, 'Service status updated successfully');
    },

    setServiceFilters: (filters) => catalogue.remember(splitQuery(filters)),
    setRenderedServiceFilters: (filters) => rendered.remember(splitQuery(filters)),
    setSelectedService: (selectedService) => set({ selectedService }),
    setSelectedRenderedService: (selectedRenderedService) => set({ selectedRenderedService }),
    toggleRowSelection: catalogue.toggleRow,
    toggleRenderedRowSelection: rendered.toggleRow,
    selectAllRows: catalogue.selectAll,
    selectAllRenderedRows: rendered.selectAll,
    clearSelection: catalogue.clearSelection,
    clearRenderedSelection: rendered.clearSelection,
    setLoadingMore: (isLoadingMore) => set({ isLoadingMore }),
    reset: run.reset,
  };
});
