import { useLoad } from '@/hooks/data/useLoad';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { imageAddress } from '@/hooks/session/useTenantImage';
import { config } from '@/services/core/addresses/config';
import { adminService } from '@/services/users/admin.service';
import { dataOf } from '@/services/users/result';
import { userService } from '@/services/users/user.service';

/** The record of the signed-in business or branch as the service has it now, and how many work there. */
export function useLocationInfo() {
  const { tenantId, subLocationId, isBranch } = useSignedIn();
  const place = `${tenantId} ${subLocationId}`;
  const record = useLoad(
    place,
    () => adminService.getLocationInfo(tenantId, subLocationId),
    'Unable to load location information',
  );
  const count = useLoad(
    place,
    () => dataOf(userService.getUserCount(tenantId, subLocationId)),
    'Failed to fetch user count',
  );

  async function reload() {
    const [failure] = await Promise.all([record.reload(), count.reload()]);
    return failure;
  }

  const info = record.data;
  const logo = info?.hasLogo ? logoAddress(info.name, isBranch) : undefined;
  return { info, logo, userCount: count.data, failure: record.failure, isLoading: record.isLoading, reload };
}

/** A business's logo goes by its name as it is stored, a branch's by the trimmed one. */
function logoAddress(name: string, isBranch: boolean): string {
  return isBranch
    ? imageAddress(config.subTenantImageBaseUrl, name)
    : `${config.tenantImageBaseUrl}/${encodeURIComponent(name)}`;
}
