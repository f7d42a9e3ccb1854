import { StyleSheet, View } from 'react-native';
import { RegisterCard } from '@/components/shared/registers/RegisterCard';
import { Badge } from '@/components/ui/Badge';
import { CardLine, CardLines } from '@/components/ui/list/CardLine';
import { moneyColor } from '@/components/ui/list/moneyColumn';
import { type Asset, valueChange, valueChangeText } from '@/domain/assets/asset';
import { checkContributionStatus } from '@/domain/assets/contributions';
import { useAssetPrintExport } from '@/hooks/assets/useAssetPrintExport';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import type { Accent } from '@/theme/accents';
import type { IconName } from '@/theme/icons';
import { withToday } from '@/utils/documents/printExport';
import { formatDate } from '@/utils/values/dates';
import { capitalize } from '@/utils/values/texts';

const KINDS: Record<string, { label: string; icon: IconName; color: Accent }> = {
  warehouse: { label: 'Warehouse', icon: 'business-outline', color: 'medium' },
  vehicle: { label: 'Vehicle', icon: 'car-outline', color: 'warning' },
  investment: { label: 'Investment', icon: 'trending-up-outline', color: 'success' },
  equipment: { label: 'Equipment', icon: 'construct-outline', color: 'secondary' },
  furniture: { label: 'Furniture', icon: 'bed-outline', color: '#9333ea' },
};

function kindOf({ asset_type, name }: Asset) {
  const kind = KINDS[asset_type.toLowerCase()];
  if (!kind) return { label: 'Other', icon: 'archive-outline', color: 'medium' } as const;
  if (kind !== KINDS.vehicle) return kind;
  if (/bike|bicycle/i.test(name)) return { ...kind, icon: 'bicycle-outline' as const };
  return /truck/i.test(name) ? { ...kind, icon: 'car-sport-outline' as const } : kind;
}

export function AssetCard({ asset, today }: { asset: Asset; today: string }) {
  const { formatCurrency, ...letterhead } = useLetterhead();
  const { printAssetDetails, exportAssetToCSV } = useAssetPrintExport();
  const { change, isGain } = valueChange(asset);
  const contribution = checkContributionStatus(asset, today);
  const handlePrint = () =>
    sendDocument((options) => printAssetDetails(asset, formatCurrency, { ...letterhead, ...options }), {
      isAlert: true,
    });
  const handleExport = () => {
    const filename = withToday(`asset_${asset.name}`);
    return sendDocument((options) => exportAssetToCSV(asset, formatCurrency, { ...options, filename }), {
      isAlert: true,
    });
  };

  return (
    <RegisterCard
      record={{ ...asset, name: asset.name || 'Unnamed Asset' }}
      kind={kindOf(asset)}
      documents={[
        { icon: 'print-outline', label: 'Print Asset Details', onPress: handlePrint },
        { icon: 'download-outline', label: 'Export to CSV', onPress: handleExport },
      ]}
    >
      {contribution && (
        <View style={styles.contribution}>
          <Badge
            icon="repeat-outline"
            color={contribution.failed ? 'danger' : 'primary'}
            label={`Auto: ${capitalize(asset.contribution_frequency ?? '')} - ${formatCurrency(asset.contribution_amount)}`}
          />
          {(asset.interest_rate ?? 0) > 0 && <Badge color="success" label={`${asset.interest_rate}% p.a.`} />}
          {asset.next_contribution_date !== '' && (
            <Badge label={`Next: ${formatDate(asset.next_contribution_date)}`} />
          )}
          {contribution.contributedToday && (
            <Badge icon="checkmark-circle" color="success" label="Contributed Today" />
          )}
          {contribution.failed && <Badge icon="alert-circle" color="danger" label="Failed" />}
        </View>
      )}
      <CardLines>
        <CardLine label="Initial:">{formatCurrency(asset.initial_value)}</CardLine>
        <CardLine label="Current:" color="primary" isStrong>
          {formatCurrency(asset.current_value)}
        </CardLine>
        <CardLine label="Change:" color={moneyColor(change, isGain ? 'success' : 'danger')}>
          {valueChangeText(asset, formatCurrency, '')}
        </CardLine>
        {asset.maturity_date !== '' && (
          <CardLine label="Maturity:">{formatDate(asset.maturity_date)}</CardLine>
        )}
      </CardLines>
    </RegisterCard>
  );
}

const styles = StyleSheet.create({
  contribution: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
});
