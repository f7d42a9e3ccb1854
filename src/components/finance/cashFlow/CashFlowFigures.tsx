import { useRouter } from 'expo-router';
import { StyleSheet } from 'react-native';
import { Card } from '@/components/ui/cards/Card';
import { FigureCard } from '@/components/ui/cards/FigureCard';
import { FittingFigure } from '@/components/ui/cards/FittingFigure';
import { Grid } from '@/components/ui/cards/Grid';
import { Icon } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import { type CashFlowData, groupingWord } from '@/domain/finance/cashFlow';
import { mayOpen } from '@/domain/session/routes';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useControlColors } from '@/hooks/ui/useControlColors';
import { useTheme } from '@/hooks/ui/useTheme';
import { readWrittenDay } from '@/utils/values/dates';
import { unbroken } from '@/utils/values/texts';
import { METRICS } from './metrics';

const ASSETS = '/(screens)/finance/assets-management';

export function CashFlowFigures({
  data: { summary, counts },
  periodText,
}: {
  data: CashFlowData;
  periodText: string;
}) {
  const router = useRouter();
  const { colors } = useTheme();
  const { primary } = useControlColors();
  const { formatCurrency } = useCurrency();
  const { dateRange } = summary;
  // So that the list has the records behind the figure. Services may leave the days out, or add a time.
  const [startDate, endDate] = [dateRange.startDate, dateRange.endDate].map(readWrittenDay);
  const days = startDate && endDate ? { startDate, endDate } : undefined;
  const opensAssets = mayOpen(useSignedIn(), ASSETS);
  const chevron = <Icon name="chevron-forward" size={18} color={colors.medium} />;

  return (
    <>
      <Card style={[styles.total, { backgroundColor: primary, borderColor: primary }]}>
        <Icon name="cash-outline" size={28} color={colors.primaryContrast} />
        <Text color="primaryContrast" style={styles.centered}>{`${periodText} Total Cash Inflow`}</Text>
        <FittingFigure
          value={formatCurrency(summary.totalCashInflow)}
          color={colors.primaryContrast}
          size={32}
          usualRoom={324}
          align="center"
        />
        <Text preset="bodySmall" color="primaryContrast" style={styles.centered}>
          {`${periodText} • ${groupingWord(summary.chartGrouping) ?? 'Daily'}`}
        </Text>
      </Card>
      <Grid columns={2} wideColumns={4}>
        <FigureCard
          title="Sales Revenue"
          value={formatCurrency(summary.totalSales)}
          note="Total sales this period"
          icon="cart-outline"
          color={METRICS.sales.color}
          corner={chevron}
          onPress={() => router.push({ pathname: '/(screens)/sales', params: days })}
        />
        <FigureCard
          title="Service Revenue"
          value={formatCurrency(summary.totalServices)}
          note="Total services this period"
          icon="construct-outline"
          color={METRICS.services.color}
          corner={chevron}
          onPress={() =>
            router.push({ pathname: '/(screens)/services', params: { activeTab: 'rendered', ...days } })
          }
        />
        <FigureCard
          title="Asset Value"
          value={formatCurrency(summary.totalAssetCurrentValue)}
          note={`Growth: ${unbroken(formatCurrency(summary.totalAssetGrowth))}`}
          icon="business-outline"
          color={METRICS.assets.color}
          corner={opensAssets && chevron}
          onPress={opensAssets ? () => router.push(ASSETS) : undefined}
        >
          {summary.totalAssetWithdrawals > 0 && (
            <Text preset="caption" color="danger">
              {`Withdrawn: ${unbroken(`-${formatCurrency(summary.totalAssetWithdrawals)}`)}`}
            </Text>
          )}
          <Text preset="caption" color="medium">
            Current total value
          </Text>
        </FigureCard>
        <FigureCard
          title="Total Transactions"
          value={String(
            counts.totalSalesTransactions + counts.totalServiceTransactions + counts.totalAssetAdjustments,
          )}
          note="Sales + Services + Asset Adjustments"
          icon="swap-horizontal-outline"
          color="primary"
        />
      </Grid>
    </>
  );
}

const styles = StyleSheet.create({
  total: { alignItems: 'center', gap: 4 },
  centered: { textAlign: 'center' },
});
