import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/ui/cards/Card';
import { Grid } from '@/components/ui/cards/Grid';
import { InfoBox } from '@/components/ui/cards/InfoBox';
import { UsageBar } from '@/components/ui/cards/UsageBar';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { Text } from '@/components/ui/Text';
import type { CashFlowData } from '@/domain/finance/cashFlow';
import { useCurrency } from '@/hooks/session/useCurrency';
import { percentText } from '@/utils/values/numbers';
import { METRICS } from './metrics';

export function CashFlowBreakdown({ data: { summary, breakdown } }: { data: CashFlowData }) {
  const { formatCurrency } = useCurrency();
  const shares = [
    { ...breakdown.sales, label: 'Sales Revenue', color: METRICS.sales.color },
    { ...breakdown.services, label: 'Service Revenue', color: METRICS.services.color },
    // The share refers to the growth, the amount to the assets' value.
    {
      ...breakdown.assets,
      amount: summary.totalAssetCurrentValue,
      label: 'Asset Value',
      color: METRICS.assets.color,
    },
  ];
  return (
    <>
      <Card style={styles.card}>
        <Text preset="button" role="heading">
          Cash Flow Breakdown
        </Text>
        <Grid columns={1} wideColumns={3}>
          {shares.map(({ label, amount, percentage, color }) => (
            <View key={label} style={styles.share}>
              <DetailsRows isCompact rows={[{ label, value: formatCurrency(amount), color }]} />
              <UsageBar label={label} percent={percentage} color={color} text={percentText(percentage)} />
            </View>
          ))}
        </Grid>
        <DetailsRows
          isCompact
          rows={[
            { label: '• Growth this period:', value: formatCurrency(summary.totalAssetGrowth) },
            summary.totalAssetWithdrawals > 0 && {
              label: '• Withdrawn this period:',
              value: `-${formatCurrency(summary.totalAssetWithdrawals)}`,
              color: 'danger',
            },
          ]}
        />
      </Card>
      <InfoBox text="Cash flow shows total inflow from sales, services, and asset value growth during the selected period. Asset Value is the current total of all assets as of the period end. Withdrawals are shown separately and reduce the current balance without affecting the period's growth figure." />
    </>
  );
}

const styles = StyleSheet.create({ card: { gap: 12 }, share: { gap: 4 } });
