import { StyleSheet, View } from 'react-native';
import { FigureCard } from '@/components/ui/cards/FigureCard';
import { Grid } from '@/components/ui/cards/Grid';
import { Text } from '@/components/ui/Text';
import type { DashboardStats } from '@/domain/home/dashboard';
import type { Money } from '@/utils/values/money';
import { formatNumber, percentText } from '@/utils/values/numbers';
import { useColumns } from './useColumns';

interface FigureCardsProps {
  /** None while they are on their way: the cards then stand without figures. */
  stats: DashboardStats | undefined;
  formatAmount: Money;
}

export function FigureCards({ stats, formatAmount }: FigureCardsProps) {
  const columns = useColumns();
  const count = (value: number | undefined) => (value === undefined ? undefined : formatNumber(value));
  const revenue = (
    <FigureCard
      title="Total Revenue"
      icon="cash-outline"
      value={stats && formatAmount(stats.totalRevenue)}
      corner={stats?.contributionPercentage !== undefined && <Share percent={stats.contributionPercentage} />}
    />
  );
  const counts = [
    <FigureCard key="items" title="Items Sold" icon="cube-outline" value={count(stats?.itemsSold)} />,
    <FigureCard
      key="services"
      title="Services"
      icon="construct-outline"
      value={count(stats?.totalServices)}
    />,
    <FigureCard key="sales" title="Sales" icon="cart-outline" value={count(stats?.totalSales)} />,
  ];
  // In three columns the revenue has a row of its own, so that no card is left over.
  if (columns === 3) {
    return (
      <View style={styles.rows}>
        {revenue}
        <Grid columns={columns}>{counts}</Grid>
      </View>
    );
  }
  return (
    <Grid columns={columns}>
      {revenue}
      {counts}
    </Grid>
  );
}

/** The part of the organisation's total, in per cent. */
function Share({ percent }: { percent: number }) {
  return (
    <View style={styles.share}>
      <Text preset="bodySmall" color="success" style={styles.strong}>
        {percent === 0 ? '0%' : percentText(percent)}
      </Text>
      <Text color="medium" style={styles.note}>
        of organization total
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { gap: 12 },
  share: { flexShrink: 1, alignItems: 'flex-end' },
  note: { fontSize: 11, textAlign: 'right' },
  strong: { fontWeight: '700' },
});
