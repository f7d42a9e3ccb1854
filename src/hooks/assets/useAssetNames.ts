import type { Asset } from '@/domain/assets/asset';
import type { AssetAdjustment } from '@/domain/assets/assetHistory';
import { useLoad } from '@/hooks/data/useLoad';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useAssetStore } from '@/stores/assets/useAssetStore';
import { loadAssets } from './useAssets';

/** Names the asset whose value has changed. Gives the id of one that was deleted. */
export type AssetOf = (change: Pick<AssetAdjustment, 'assetId'>) => string;

function namesOf(assets: readonly Asset[]): AssetOf {
  const names = new Map(assets.map(({ id, name }) => [id, name]));
  return ({ assetId }) => names.get(assetId) || assetId || 'N/A';
}

/** For documents, which wait for the names. */
export const loadAssetNames = async () => namesOf(await loadAssets());

/** For the screen, where nothing depends on them: until they are loaded, and if that fails, it shows ids. */
export function useAssetNames(): AssetOf {
  const { tenantId, subLocationId } = useSignedIn();
  // In most businesses, this page has them all.
  const listed = useAssetStore((state) => state.assets);
  const { data } = useLoad(`${tenantId} ${subLocationId}`, () => loadAssets());
  return namesOf([...(data ?? []), ...listed]);
}
