import type { Facility } from '@/domain/facilities/facility';
import { type Identifier, sameId } from '@/domain/identifier';
import {
  type FacilityFilters,
  type FacilityInput,
  FacilityService,
} from '@/services/facilities/facility.service';
import { createFeatureStore } from '@/stores/core/featureStore';

interface FacilityState {
  /** Those of the main location or of a branch, whichever was asked for last. */
  facilities: Facility[];
  selectedFacility: Facility | null;
  /** As the service sends them. */
  facilityStats: unknown;

  // The loads never fail towards their caller: a failure shows in the state.
  fetchMainFacilities(tenantId: Identifier, filters?: FacilityFilters): Promise<void>;
  fetchSubFacilities(
    tenantId: Identifier,
    subLocationId: Identifier,
    filters?: FacilityFilters,
  ): Promise<void>;
  fetchMainFacilityById(tenantId: Identifier, facilityId: Identifier): Promise<void>;
  fetchSubFacilityById(
    tenantId: Identifier,
    subLocationId: Identifier,
    facilityId: Identifier,
  ): Promise<void>;
  fetchMainFacilityStats(tenantId: Identifier): Promise<void>;
  fetchSubFacilityStats(tenantId: Identifier, subLocationId: Identifier): Promise<void>;

  // After creating or changing a facility, the caller reloads the list that it shows.
  createMainFacility(tenantId: Identifier, facility: FacilityInput): Promise<Facility>;
  createSubFacility(
    tenantId: Identifier,
    subLocationId: Identifier,
    facility: FacilityInput,
  ): Promise<Facility>;
  updateMainFacility(tenantId: Identifier, facilityId: Identifier, facility: FacilityInput): Promise<void>;
  updateSubFacility(
    tenantId: Identifier,
    subLocationId: Identifier,
    facilityId: Identifier,
    facility: FacilityInput,
  ): Promise<void>;
  deleteMainFacility(tenantId: Identifier, facilityId: Identifier): Promise<void>;
  deleteSubFacility(tenantId: Identifier, subLocationId: Identifier, facilityId: Identifier): Promise<void>;

  setSelectedFacility(facility: Facility | null): void;
  clearSelectedFacility(): void;
  clearError(): void;
}

export const useFacilityStore = createFeatureStore<FacilityState>((set, get, run) => {
  const loadList = (request: () => Promise<Facility[]>) =>
    run.load({
      question: 'facilities',
      request,
      receive: (facilities) => set({ facilities }),
      fallback: 'Failed to fetch facilities',
    });
  const loadOne = (request: () => Promise<Facility>) =>
    run.load({
      question: 'facility',
      request,
      receive: (selectedFacility) => set({ selectedFacility }),
      fallback: 'Failed to fetch facility',
    });
  const loadStats = (request: () => Promise<unknown>) =>
    run.load({
      question: 'stats',
      request,
      receive: (facilityStats) => set({ facilityStats }),
      fallback: 'Failed to fetch stats',
    });
  const create = (request: () => Promise<Facility>) =>
    run.change({ request, fallback: 'Failed to create facility' });
  const update = (request: () => Promise<void>) =>
    run.change({ request, fallback: 'Failed to update facility' });
  const remove = (facilityId: Identifier, request: () => Promise<void>) =>
    run.change({
      request,
      receive: () => set({ facilities: get().facilities.filter(({ id }) => !sameId(id, facilityId)) }),
      fallback: 'Failed to delete facility',
    });

  return {
    facilities: [],
    selectedFacility: null,
    facilityStats: null,

    fetchMainFacilities: (tenantId, filters) =>
      loadList(() => FacilityService.getMainFacilities(tenantId, filters)),
    fetchSubFacilities: (tenantId, subLocationId, filters) =>
      loadList(() => FacilityService.getSubFacilities(tenantId, subLocationId, filters)),
    fetchMainFacilityById: (tenantId, facilityId) =>
      loadOne(() => FacilityService.getMainFacilityById(tenantId, facilityId)),
    fetchSubFacilityById: (tenantId, subLocationId, facilityId) =>
      loadOne(() => FacilityService.getSubFacilityById(tenantId, subLocationId, facilityId)),
    fetchMainFacilityStats: (tenantId) => loadStats(() => FacilityService.getMainFacilityStats(tenantId)),
    fetchSubFacilityStats: (tenantId, subLocationId) =>
      loadStats(() => FacilityService.getSubFacilityStats(tenantId, subLocationId)),

    createMainFacility: (tenantId, facility) =>
      create(() => FacilityService.createMainFacility(tenantId, facility)),
    createSubFacility: (tenantId, subLocationId, facility) =>
      create(() => FacilityService.createSubFacility(tenantId, subLocationId, facility)),
    updateMainFacility: (tenantId, facilityId, facility) =>
      update(() => FacilityService.updateMainFacility(tenantId, facilityId, facility)),
    updateSubFacility: (tenantId, subLocationId, facilityId, facility) =>
      update(() => FacilityService.updateSubFacility(tenantId, subLocationId, facilityId, facility)),
    deleteMainFacility: (tenantId, facilityId) =>
      remove(facilityId, () => FacilityService.deleteMainFacility(tenantId, facilityId)),
    deleteSubFacility: (tenantId, subLocationId, facilityId) =>
      remove(facilityId, () => FacilityService.deleteSubFacility(tenantId, subLocationId, facilityId)),

    setSelectedFacility: (selectedFacility) => set({ selectedFacility }),
    clearSelectedFacility: () => set({ selectedFacility: null }),
    clearError: () => set({ error: null }),
  };
});
