import { useEffect } from 'react';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useFacilityNameStore } from '@/stores/supplies/useFacilityNameStore';

/** Names the facilities of the user's place. Until they are loaded, they go by the start of their ids. */
export function useFacilityNames() {
  const { tenantId, subLocationId } = useSignedIn();
  const { fetchFacilities, getFacilityDisplay, getFacilityName } = useFacilityNameStore();
  useEffect(() => {
    fetchFacilities(tenantId, subLocationId);
  }, [fetchFacilities, tenantId, subLocationId]);
  return { getFacilityDisplay, getFacilityName };
}
