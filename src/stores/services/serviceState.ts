import type { Identifier } from '@/domain/identifier';
import type { RenderedService } from '@/domain/services/renderedService';
import type { Service } from '@/domain/services/service';
import type { Branch, Place } from '@/services/core/place';
import type {
  RenderedServiceFilters,
  ServiceFilters,
  ServiceService,
  ServiceStatusChange,
} from '@/services/services/service.service';
import type { ListPagination } from '@/stores/core/listState';
import type { List } from '@/stores/core/paging';
import type { FetchList, Result } from '@/stores/core/results';

type Changes = Pick<
  typeof ServiceService,
  'createService' | 'updateService' | 'deleteService' | 'createRenderedService'
>;
type ById = (tenantId: Identifier, id: string, subLocationId?: Branch) => Promise<void>;

export interface ServiceState extends Changes {
  serviceList: List<Service, ServiceFilters, Place>;
  services: Service[];
  serviceFilters: ServiceFilters;
  servicesPagination: ListPagination;
  selectedRows: string[];
  hasFetchedServices: boolean;
  selectedService: Service | null;

  renderedList: List<RenderedService, RenderedServiceFilters, Place>;
  renderedServices: RenderedService[];
  renderedServiceFilters: RenderedServiceFilters;
  renderedServicesPagination: ListPagination;
  selectedRenderedRows: string[];
  hasFetchedRenderedServices: boolean;
  selectedRenderedService: RenderedService | null;

  /** For the list that changed last. */
  currentPage: number;
  totalPages: number;
  isLoadingMore: boolean;

  updateServiceStatus(change: ServiceStatusChange): Promise<Result>;

  // No screen uses these yet.
  fetchServices: FetchList<ServiceFilters>;
  fetchRenderedServices: FetchList<RenderedServiceFilters>;
  getServiceById: ById;
  getRenderedServiceById: ById;
  setServiceFilters(filters: ServiceFilters): void;
  setRenderedServiceFilters(filters: RenderedServiceFilters): void;
  setSelectedService(service: Service | null): void;
  setSelectedRenderedService(service: RenderedService | null): void;
  toggleRowSelection(id: string): void;
  toggleRenderedRowSelection(id: string): void;
  selectAllRows(ids: string[]): void;
  selectAllRenderedRows(ids: string[]): void;
  clearSelection(): void;
  clearRenderedSelection(): void;
  setLoadingMore(isLoadingMore: boolean): void;
  reset(): void;
}
