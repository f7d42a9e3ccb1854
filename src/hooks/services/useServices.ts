import type { ListOptions } from '@/hooks/data/lists/useList';
import { usePlaceList } from '@/hooks/data/lists/usePlaceList';
import { useLoad } from '@/hooks/data/useLoad';
import type { Paging } from '@/services/core/listPage';
import { needed } from '@/services/core/oneRecord';
import {
  type RenderedServiceFilters,
  type ServiceFilters,
  ServiceService,
} from '@/services/services/service.service';
import { useServiceStore } from '@/stores/services/useServiceStore';
import { atOwnPlace } from '@/stores/session/signedInPlace';

const store = useServiceStore.getState();

/** Reads a service anew. */
export const readService = atOwnPlace((tenantId, branch, serviceId: string) =>
  ServiceService.getServiceById(tenantId, serviceId, branch),
);

const operations = {
  fetchServices: atOwnPlace(store.fetchServices),
  fetchRenderedServices: atOwnPlace(store.fetchRenderedServices),
  readService,
  readRenderedService: atOwnPlace((tenantId, branch, id: string) =>
    ServiceService.getRenderedServiceById(tenantId, id, branch),
  ),
};

/** The services of the signed-in user's main location or branch. It loads nothing by itself. */
export function useServices() {
  return { ...useServiceStore(), ...operations };
}

/** The catalogue, for the one screen that lists it. */
export function useServiceList(options?: ListOptions<ServiceFilters>) {
  return usePlaceList(
    useServiceStore((state) => state.serviceList),
    options,
  );
}

/** The rendered services, likewise. */
export function useRenderedList(options?: ListOptions<RenderedServiceFilters>) {
  return usePlaceList(
    useServiceStore((state) => state.renderedList),
    options,
  );
}

/** A service that is to be edited: as the catalogue lists it, else read by its id. */
export function useEditedService(serviceId: string | undefined) {
  const listed = () => useServiceStore.getState().services.find(({ id }) => id === serviceId);
  return useLoad(
    serviceId ?? null,
    async () => listed() ?? readService(serviceId ?? '').then(needed('Service not found')),
    'Failed to load service details',
  );
}

/** Finds a page of the services that can be rendered, and leaves the catalogue's list alone. */
export const searchServices = atOwnPlace((tenantId, branch, searchTerm: string, paging: Paging) =>
  ServiceService.getServices(tenantId, branch, { ...paging, searchTerm, isActive: true }),
);
