import type { ListOptions } from '@/hooks/data/lists/useList';
import { usePlaceList } from '@/hooks/data/lists/usePlaceList';
import { useLoad } from '@/hooks/data/useLoad';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { needed } from '@/services/core/oneRecord';
import {
  type RenderedServiceFilters,
  type ServiceFilters,
  ServiceService,
} from '@/services/services/service.service';
import { useServiceStore } from '@/stores/services/useServiceStore';
import { atOwnPlace } from '@/stores/session/signedInPlace';

const store = useServiceStore.getState();

const operations = {
  fetchServices: atOwnPlace(store.fetchServices),
  fetchRenderedServices: atOwnPlace(store.fetchRenderedServices),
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

/** Reads a service anew. */
export function useServiceReader() {
  const { tenantId, subLocationId } = useSignedIn();
  return (serviceId: string) => ServiceService.getServiceById(tenantId, serviceId, subLocationId);
}

/** A service that is to be edited: as the catalogue lists it, else read by its id. */
export function useEditedService(serviceId: string | undefined) {
  const readService = useServiceReader();
  const listed = () => useServiceStore.getState().services.find(({ id }) => id === serviceId);
  return useLoad(
    serviceId ?? null,
    async () => listed() ?? readService(serviceId ?? '').then(needed('Service not found')),
    'Failed to load service details',
  );
}

/** Finds the services that can be rendered, and leaves the catalogue's list alone. */
export function useServiceSearch() {
  const { tenantId, subLocationId } = useSignedIn();
  return async (searchTerm: string) => {
    const { data } = await ServiceService.getServices(tenantId, subLocationId, {
      searchTerm,
      limit: 50,
      isActive: true,
    });
    return data.filter(({ isActive }) => isActive);
  };
}
