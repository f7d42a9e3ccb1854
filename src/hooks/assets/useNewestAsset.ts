import type { Asset } from '@/domain/assets/asset';
import { useNewestRecord } from '@/hooks/data/useNewestRecord';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { assetService } from '@/services/assets/asset.service';
import { toCents } from '@/utils/values/money';

/** The asset that a form was opened with: its value may be drawn on or raised meanwhile, also by itself. */
export function useNewestAsset(opened: Asset, opensStale?: boolean) {
  const { tenantId, subLocationId } = useSignedIn();
  return useNewestRecord(opened, {
    read: async () => (await assetService.getAssetById(tenantId, subLocationId, opened.id)).asset,
    figures: ({ current_value, status, next_contribution_date }) => [
      toCents(current_value),
      status,
      next_contribution_date,
    ],
    fallback: 'Failed to fetch asset',
    opensStale,
  });
}
