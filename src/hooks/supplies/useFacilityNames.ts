import { useEffect } from 'react';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useFacilityNameStore } from '@/stores/supplies/useFacilityNameStore';

/** The names of the facilities. Until they are loaded, the start of the id is shown. */
export function useFacilityNames() {
  const { tenantId, subLocationId } = useSignedIn();
  const { fetchFacilities, getFacilityDisplay, getFacilityName } = useFacilityNameStore();
  useEffect(() => {
    fetchFacilities(tenantId, subLocationId);
  }, [fetchFacilities, tenantId, subLocationId]);
  return { getFacilityDisplay, getFacilityName };
}
