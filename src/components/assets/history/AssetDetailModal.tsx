import { FiguresCard } from '@/components/shared/registers/FiguresCard';
import { Badge } from '@/components/ui/Badge';
import { moneyColor } from '@/components/ui/list/moneyColumn';
import { DetailsSheet } from '@/components/ui/sheets/DetailsSheet';
import { type Asset, valueChange, valueChangeText } from '@/domain/assets/asset';
import { useAssetPrintExport } from '@/hooks/assets/useAssetPrintExport';
import { useAssetHistory } from '@/hooks/assets/useAssets';
import { useNewestAsset } from '@/hooks/assets/useNewestAsset';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { withToday } from '@/utils/documents/printExport';
import { AssetHistoryTable } from './AssetHistoryTable';

/** An asset's value and the history of its changes. Only mount it while it is open. */
export function AssetDetailModal({ asset: opened, onClose }: { asset: Asset; onClose: () => void }) {
  // The list may be older than the last change, and its value would contradict the history.
  const { record: asset } = useNewestAsset(opened, true);
  const list = useAssetHistory(asset.id);
  const { formatCurrency, ...letterhead } = useLetterhead();
  const { printAssetDetails, printAssetHistory, exportAssetToCSV } = useAssetPrintExport();
  const { startDate, endDate } = list.filters;
  const page = { ...letterhead, startDate, endDate };

  const printDetails = () =>
    sendDocument((options) => printAssetDetails(asset, formatCurrency, { ...page, ...options }), {
      success: 'Asset details printed successfully',
    });
  const printHistory = () =>
    sendList(
      list,
      {
        form: 'paper',
        success: 'Transaction history printed successfully',
        failure: 'Failed to print transaction history',
      },
      (rows, options) =>
        printAssetHistory(asset.name || 'Asset', rows, formatCurrency, { ...page, ...options }),
    );
  const exportAsset = () => {
    const filename = withToday(`asset_${asset.name}`);
    return sendDocument((options) => exportAssetToCSV(asset, formatCurrency, { ...options, filename }), {
      success: 'Asset exported successfully',
    });
  };

  const { change, isGain } = valueChange(asset);
  const head = (
    <FiguresCard
      title="Asset Summary"
      badge={<Badge color="primary" label={asset.asset_type.toUpperCase() || 'ASSET'} />}
      rows={[
        { label: 'Current Value', value: formatCurrency(asset.current_value), isStrong: true },
        { label: 'Initial Value', value: formatCurrency(asset.initial_value) },
        {
          label: 'Total Change',
          value: valueChangeText(asset, formatCurrency),
          color: moneyColor(change, isGain ? 'success' : 'danger'),
        },
      ]}
    />
  );
  const title = list.isCurrent
    ? `Transaction History (${list.total}\u00a0transactions)`
    : 'Transaction History';

  return (
    <DetailsSheet
      title={`${asset.name} - History`}
      isFixed
      onClose={onClose}
      actions={[
        { icon: 'document-text-outline', label: 'Print Asset Details', onPress: printDetails },
        {
          icon: 'print-outline',
          label: 'Print Transaction History',
          onPress: printHistory,
          disabled: !list.isCurrent || list.rows.length === 0,
        },
        { icon: 'download-outline', label: 'Export to CSV', onPress: exportAsset },
      ]}
    >
      <AssetHistoryTable list={list} head={head} title={title} assetName={asset.name} />
    </DetailsSheet>
  );
}
