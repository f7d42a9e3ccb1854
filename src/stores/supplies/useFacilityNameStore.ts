import type { Facility } from '@/domain/facilities/facility';
import type { Identifier } from '@/domain/identifier';
import { facilityDisplay } from '@/domain/supplies/facilityInfo';
import type { Branch } from '@/services/core/place';
import { FacilityService } from '@/services/facilities/facility.service';
import { createFeatureStore } from '@/stores/core/featureStore';
import { timeSince } from '@/utils/values/dates';

/** How long a loaded list is used, in milliseconds. */
const LIFETIME = 300_000;

/** Creates new functions for each list, so that components that use them rerender when the names arrive. */
function holding(facilities: Facility[]) {
  const facilityMap = new Map(facilities.map((facility) => [facility.id, facility]));
  const getFacility = (id = '') => facilityMap.get(id);
  const getFacilityDisplay = (id?: string) => facilityDisplay(id, getFacility(id));
  const getFacilityName = (id?: string) => getFacilityDisplay(id).name;
  return { facilities, facilityMap, getFacility, getFacilityDisplay, getFacilityName };
}

interface FacilityNameState extends ReturnType<typeof holding> {
  isLoading: boolean;
  lastFetched: number | null;
  /** Loads the list, unless it is up to date or already loading. Never throws. */
  fetchFacilities(tenantId: Identifier, subLocationId?: Branch): Promise<void>;
  setFacilities(facilities: Facility[]): void;
  clearFacilities(): void;
}

/** Provides the names for the facility ids in supplies, returns and deliveries. */
export const useFacilityNameStore = createFeatureStore<FacilityNameState>((set, get, run) => ({
  ...holding([]),
  isLoading: false,
  lastFetched: null,

  async fetchFacilities(tenantId, subLocationId = null) {
    const { isLoading, lastFetched, setFacilities } = get();
    if (isLoading || (lastFetched !== null && timeSince(lastFetched) < LIFETIME)) return;
    await run.load({
      slot: 'facilities',
      flag: 'isLoading',
      request: () => FacilityService.getFacilities(tenantId, subLocationId),
      receive: setFacilities,
    });
  },
  setFacilities: (facilities) => set({ ...holding(facilities), lastFetched: Date.now() }),
  clearFacilities: run.reset,
}));
