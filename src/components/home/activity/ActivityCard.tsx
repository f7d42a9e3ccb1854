import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import { type Activity, localTimeText } from '@/domain/home/activity';
import { useTheme } from '@/hooks/ui/useTheme';
import type { Money } from '@/utils/values/money';
import { ActivityIcon } from './ActivityIcon';
import { StatusBadge } from './StatusBadge';

interface ActivityCardProps {
  activity: Activity;
  formatAmount: Money;
}

export function ActivityCard({ activity, formatAmount }: ActivityCardProps) {
  const { colors } = useTheme();
  const { kind, status, description, amount } = activity;
  return (
    <View style={styles.card}>
      <ActivityIcon kind={kind} />
      <View style={styles.texts}>
        <View style={styles.first}>
          <Text style={styles.strong}>{kind === 'sale' ? 'Sale' : 'Service'}</Text>
          <StatusBadge status={status || 'Completed'} />
          <Text style={[styles.strong, styles.amount]}>{formatAmount(amount)}</Text>
        </View>
        <Text preset="bodySmall">{description}</Text>
        <View style={styles.time}>
          <Icon name="time-outline" size={14} color={colors.medium} />
          <Text preset="caption" color="medium">
            {localTimeText(activity)}
          </Text>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 4 },
  first: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  strong: { fontWeight: '600' },
  amount: { flexGrow: 1, textAlign: 'right' },
  time: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
