import type { Asset } from '@/domain/assets/asset';
import { useNewestRecord } from '@/hooks/data/useNewestRecord';
import { toCents } from '@/utils/values/money';
import { loadAsset } from './useAssets';

/** The asset that a form was opened with. Its value may change in the meantime, even automatically. */
export function useNewestAsset(opened: Asset, opensStale?: boolean) {
  return useNewestRecord(opened, {
    read: () => loadAsset(opened.id),
    figures: (asset) => [
      toCents(asset.current_value),
      asset.status,
      asset.next_contribution_date,
      toCents(asset.contribution_amount ?? 0),
      asset.linked_account_id,
    ],
    opensStale,
  });
}
