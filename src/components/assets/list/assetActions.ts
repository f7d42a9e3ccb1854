import type { RowAction } from '@/components/ui/list/RowActions';
import type { Asset } from '@/domain/assets/asset';
import { checkContributionStatus } from '@/domain/assets/contributions';
import { showToast } from '@/stores/ui/overlays';
import type { SheetKind } from './AssetSheets';

export function assetActions(asset: Asset, today: string, open: (kind: SheetKind) => void): RowAction[] {
  const contribution = checkContributionStatus(asset, today);
  const openIf = (isFit: boolean, kind: SheetKind, warning: string) => () =>
    isFit ? open(kind) : showToast(warning, 'warning');
  const actions: (RowAction | null)[] = [
    { icon: 'create-outline', label: 'Edit', onPress: () => open('form') },
    contribution && {
      icon: 'repeat-outline',
      label: contribution.contributedToday ? 'Done' : 'Contribute',
      disabled: contribution.contributedToday,
      onPress: () => open('dates'),
    },
    { icon: 'swap-vertical-outline', label: 'Adjust', onPress: () => open('adjustment') },
    {
      icon: 'arrow-down-circle-outline',
      label: 'Withdraw',
      onPress: openIf(
        asset.asset_type === 'investment',
        'withdrawal',
        'Withdrawals are only supported for investment assets',
      ),
    },
    { icon: 'time-outline', label: 'History', onPress: () => open('history') },
    {
      icon: 'list-outline',
      label: 'Contrib.',
      onPress: openIf(
        asset.is_auto_contribute || asset.last_contribution_date !== '',
        'contributions',
        'This asset does not have contribution history',
      ),
    },
    { icon: 'trash-outline', label: 'Delete', color: 'danger', onPress: () => open('deletion') },
  ];
  return actions.filter((action) => action !== null);
}
