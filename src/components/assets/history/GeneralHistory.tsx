import { GeneralHistoryHead } from '@/components/shared/registers/GeneralHistoryHead';
import { useAssetNames } from '@/hooks/assets/useAssetNames';
import { useAssetHistory } from '@/hooks/assets/useAssets';
import { AssetHistoryTable } from './AssetHistoryTable';

export function GeneralHistory({ onBack }: { onBack: () => void }) {
  const list = useAssetHistory();
  const assetOf = useAssetNames();
  const head = <GeneralHistoryHead title="General Asset History" backText="Back to Assets" onBack={onBack} />;
  return <AssetHistoryTable list={list} head={head} assetOf={assetOf} isGeneralHistory />;
}
