import { mayHere } from '@/domain/session/rights';
import { useLoad } from '@/hooks/data/useLoad';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { adminService } from '@/services/users/admin.service';

/** The business's branches, only for administrators. Undefined until loaded. */
export function useSubLocations() {
  const viewer = useSignedIn();
  const { tenantId } = viewer;
  return useLoad(mayHere(viewer, 'manageBusiness') ? String(tenantId) : null, () =>
    adminService.getSubLocations(tenantId),
  );
}
