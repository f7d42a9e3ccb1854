import { useLoad } from '@/hooks/data/useLoad';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { imageAddress } from '@/hooks/session/useTenantImage';
import { config } from '@/services/core/addresses/config';
import { adminService } from '@/services/users/admin.service';
import { dataOf } from '@/services/users/result';
import { userService } from '@/services/users/user.service';

/** The newest record of the signed-in user's business or branch, and the number of its users. */
export function useLocationInfo() {
  const { tenantId, subLocationId, isBranch } = useSignedIn();
  const place = `${tenantId} ${subLocationId}`;
  const record = useLoad(place, () => adminService.getLocationInfo(tenantId, subLocationId));
  const count = useLoad(place, () => dataOf(userService.getUserCount(tenantId, subLocationId)));

  async function reload() {
    const [failure] = await Promise.all([record.reload(), count.reload()]);
    return failure;
  }

  const info = record.data;
  const logo = info?.hasLogo ? logoAddress(info.name, isBranch) : undefined;
  return { info, logo, userCount: count.data, failure: record.failure, isLoading: record.isLoading, reload };
}

/** A business's logo is stored under its exact name, a branch's under the trimmed one. */
function logoAddress(name: string, isBranch: boolean): string {
  return isBranch
    ? imageAddress(config.subTenantImageBaseUrl, name)
    : `${config.tenantImageBaseUrl}/${encodeURIComponent(name)}`;
}
