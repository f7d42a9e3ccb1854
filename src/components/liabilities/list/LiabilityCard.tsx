import { StyleSheet, View } from 'react-native';
import { RegisterCard } from '@/components/shared/registers/RegisterCard';
import { Badge } from '@/components/ui/Badge';
import { UsageBar } from '@/components/ui/cards/UsageBar';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { moneyColor } from '@/components/ui/list/moneyColumn';
import { formatLiabilityType, type Liability, paidShare, rateOf } from '@/domain/liabilities/liability';
import { useCurrency } from '@/hooks/session/useCurrency';
import type { Accent } from '@/theme/accents';
import type { IconName } from '@/theme/icons';
import { formatDate } from '@/utils/values/dates';
import { percentText } from '@/utils/values/numbers';
import { statusBadge } from '../statusBadge';
import { useLiabilityDocuments } from '../useLiabilityDocuments';

const KINDS = new Map<string, { icon: IconName; color: Accent }>([
  ['vat', { icon: 'document-text', color: '#3b82f6' }],
  ['tax', { icon: 'calculator', color: '#8b5cf6' }],
  ['bank_loan', { icon: 'business', color: '#10b981' }],
  ['supplier_debt', { icon: 'people', color: '#f59e0b' }],
]);
const OTHER_KIND = { icon: 'folder', color: '#6b7280' } as const;

export function LiabilityCard({ liability }: { liability: Liability }) {
  const { formatCurrency } = useCurrency();
  const { handlePrint, handleExport } = useLiabilityDocuments(liability);
  const { name, liability_type: type, due_date } = liability;
  const { percent } = paidShare(liability);
  const rate = rateOf(liability);

  return (
    <RegisterCard
      record={liability}
      kind={{ label: formatLiabilityType(type), ...(KINDS.get(type) ?? OTHER_KIND) }}
      documents={[
        { icon: 'print-outline', label: 'Print', onPress: handlePrint },
        { icon: 'download-outline', label: 'Export', onPress: () => handleExport(name.replace(/\s+/g, '_')) },
      ]}
    >
      <DetailsRows
        isCompact
        rows={[
          { label: 'Total', value: formatCurrency(liability.initial_amount) },
          {
            label: 'Remaining',
            value: formatCurrency(liability.remaining_amount),
            color: moneyColor(liability.remaining_amount, 'danger'),
          },
        ]}
      />
      <UsageBar
        label={`Paid of ${name}`}
        percent={percent}
        color={percent >= 100 ? 'success' : 'primary'}
        text={percentText(percent, 0)}
      />
      <View style={styles.badges}>
        <Badge {...statusBadge(liability.status)} />
        {due_date && <Badge icon="calendar-outline" color="medium" label={formatDate(due_date)} />}
        {rate > 0 && <Badge color="primary" label={`${percentText(rate)} p.a.`} />}
      </View>
    </RegisterCard>
  );
}

const styles = StyleSheet.create({ badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 } });
