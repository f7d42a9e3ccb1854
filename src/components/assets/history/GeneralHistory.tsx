import { GeneralHistoryHead } from '@/components/shared/registers/GeneralHistoryHead';
import { useAssetHistory, useNamedAssets } from '@/hooks/assets/useAssets';
import { AssetHistoryTable } from './AssetHistoryTable';

export function GeneralHistory({ onBack }: { onBack: () => void }) {
  const list = useAssetHistory();
  const assets = useNamedAssets();
  const head = <GeneralHistoryHead title="General Asset History" backText="Back to Assets" onBack={onBack} />;
  return <AssetHistoryTable list={list} head={head} assets={assets} />;
}
