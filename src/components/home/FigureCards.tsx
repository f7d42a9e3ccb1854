import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { IconName } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import type { DashboardStats } from '@/domain/home/dashboard';
import { useTheme } from '@/hooks/ui/useTheme';
import { formatNumber } from '@/utils/values/numbers';
import { Grid, useColumns } from './Grid';
import { IconBubble } from './IconBubble';

interface FigureCardsProps {
  /** None while they are on their way: the cards then stand without figures. */
  stats: DashboardStats | undefined;
  formatAmount: (amount: number) => string;
}

export function FigureCards({ stats, formatAmount }: FigureCardsProps) {
  const columns = useColumns();
  const count = (value: number | undefined) => (value === undefined ? undefined : formatNumber(value));
  const revenue = (
    <FigureCard
      title="Total Revenue"
      icon="cash-outline"
      value={stats && formatAmount(stats.totalRevenue)}
      share={stats?.contributionPercentage}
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
        <Grid>{counts}</Grid>
      </View>
    );
  }
  return (
    <Grid>
      {revenue}
      {counts}
    </Grid>
  );
}

interface FigureCardProps {
  title: string;
  icon: IconName;
  value: string | undefined;
  /** The part of the organisation's total, in per cent. */
  share?: number;
}

function FigureCard({ title, icon, value, share }: FigureCardProps) {
  const { colors } = useTheme();
  const columns = useColumns();
  const { width } = useWindowDimensions();
  // An amount stands in half of a phone's width, in a row of its own, or in a quarter of a wide window.
  const room = columns === 2 ? width / 2 - 48 : columns === 3 ? 400 : 144;
  return (
    <View
      accessible
      accessibilityLabel={value === undefined ? `${title}: loading` : `${title}: ${value}`}
      style={[styles.card, { backgroundColor: colors.cardBg, borderColor: colors.border }]}
    >
      <View style={styles.top}>
        <IconBubble icon={icon} size={36} />
        {share !== undefined && (
          <View style={styles.share}>
            <Text preset="bodySmall" color="success" style={styles.strong}>
              {share === 0 ? '0%' : `${share.toFixed(1)}%`}
            </Text>
            <Text color="medium" style={styles.note}>
              of organization total
            </Text>
          </View>
        )}
      </View>
      <View>
        {value === undefined ? (
          <View style={[styles.nothing, { backgroundColor: colors.light }]} />
        ) : (
          <Text
            numberOfLines={1}
            adjustsFontSizeToFit
            style={[styles.value, styles.strong, { fontSize: fittingSize(value, room) }]}
          >
            {value}
          </Text>
        )}
        <Text preset="caption" color="medium">
          {title}
        </Text>
      </View>
    </View>
  );
}

/** The largest type in which an amount still fits into so many points. */
const fittingSize = (text: string, room: number) => Math.min(24, (1.7 * room) / text.length);

const styles = StyleSheet.create({
  rows: { gap: 12 },
  card: {
    flexGrow: 1,
    justifyContent: 'space-between',
    gap: 8,
    borderRadius: 16,
    borderWidth: 1,
    padding: 12,
  },
  top: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  share: { flexShrink: 1, alignItems: 'flex-end' },
  note: { fontSize: 11, textAlign: 'right' },
  value: { minHeight: 32, lineHeight: 32 },
  nothing: { width: '60%', height: 24, marginVertical: 4, borderRadius: 8 },
  strong: { fontWeight: '700' },
});
