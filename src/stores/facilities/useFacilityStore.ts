import type { Facility } from '@/domain/facilities/facility';
import { type Identifier, sameId } from '@/domain/identifier';
import { atMain, type Branch } from '@/services/core/place';
import { type FacilityFilters, FacilityService } from '@/services/facilities/facility.service';
import { createFeatureStore } from '@/stores/core/featureStore';

interface FacilityData {
  /** Those of the main location or of a branch, whichever was asked for last. */
  facilities: Facility[];
  selectedFacility: Facility | null;
  /** As the service sends them. */
  facilityStats: unknown;
}

/** The operations, each for a place. A load's failure shows in the state; a change's is passed on as well. */
interface Operations {
  fetchFacilities(tenantId: Identifier, branch: Branch, filters?: FacilityFilters): Promise<void>;
  fetchFacilityById(tenantId: Identifier, branch: Branch, facilityId: Identifier): Promise<void>;
  fetchFacilityStats(tenantId: Identifier, branch: Branch): Promise<void>;
  // After creating or changing a facility, the caller reloads the list that it shows.
  createFacility: typeof FacilityService.createFacility;
  updateFacility: typeof FacilityService.updateFacility;
  deleteFacility: typeof FacilityService.deleteFacility;
}

const aliasesOf = (operations: Operations) => ({
  fetchMainFacilities: atMain(operations.fetchFacilities),
  fetchSubFacilities: operations.fetchFacilities,
  fetchMainFacilityById: atMain(operations.fetchFacilityById),
  fetchSubFacilityById: operations.fetchFacilityById,
  fetchMainFacilityStats: atMain(operations.fetchFacilityStats),
  fetchSubFacilityStats: operations.fetchFacilityStats,
  createMainFacility: atMain(operations.createFacility),
  createSubFacility: operations.createFacility,
  updateMainFacility: atMain(operations.updateFacility),
  updateSubFacility: operations.updateFacility,
  deleteMainFacility: atMain(operations.deleteFacility),
  deleteSubFacility: operations.deleteFacility,
});

interface FacilityState extends FacilityData, Operations, ReturnType<typeof aliasesOf> {
  setSelectedFacility(facility: Facility | null): void;
  clearSelectedFacility(): void;
  clearError(): void;
}

export const useFacilityStore = createFeatureStore<FacilityState>((set, get, run) => {
  const operations: Operations = {
    fetchFacilities: (...question) =>
      run.load({
        question: 'facilities',
        request: () => FacilityService.getFacilities(...question),
        receive: (facilities) => set({ facilities }),
        fallback: 'Failed to fetch facilities',
      }),
    fetchFacilityById: (...question) =>
      run.load({
        question: 'facility',
        request: () => FacilityService.getFacilityById(...question),
        receive: (selectedFacility) => set({ selectedFacility }),
        fallback: 'Failed to fetch facility',
      }),
    fetchFacilityStats: (...question) =>
      run.load({
        question: 'stats',
        request: () => FacilityService.getFacilityStats(...question),
        receive: (facilityStats) => set({ facilityStats }),
        fallback: 'Failed to fetch stats',
      }),
    createFacility: (...given) =>
      run.change({
        request: () => FacilityService.createFacility(...given),
        fallback: 'Failed to create facility',
      }),
    updateFacility: (...given) =>
      run.change({
        request: () => FacilityService.updateFacility(...given),
        fallback: 'Failed to update facility',
      }),
    deleteFacility: (tenantId, branch, facilityId) =>
      run.change({
        request: () => FacilityService.deleteFacility(tenantId, branch, facilityId),
        receive: () => set({ facilities: get().facilities.filter(({ id }) => !sameId(id, facilityId)) }),
        fallback: 'Failed to delete facility',
      }),
  };

  return {
    facilities: [],
    selectedFacility: null,
    facilityStats: null,
    ...operations,
    ...aliasesOf(operations),
    setSelectedFacility: (selectedFacility) => set({ selectedFacility }),
    clearSelectedFacility: () => set({ selectedFacility: null }),
    clearError: () => set({ error: null }),
  };
});
