import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { ACCOUNT_ICONS } from '@/components/shared/accounts/accountIcons';
import { Badge } from '@/components/ui/Badge';
import { Card } from '@/components/ui/cards/Card';
import { FittingFigure } from '@/components/ui/cards/FittingFigure';
import { IconBubble } from '@/components/ui/cards/IconBubble';
import { type RowAction, RowActions } from '@/components/ui/list/RowActions';
import { Text } from '@/components/ui/Text';
import type { AccountKind } from '@/domain/accounts/account';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useAccent } from '@/hooks/ui/useAccent';
import { DEBT_COLOR } from './AccountTotals';

interface BalanceRowProps {
  kind: AccountKind;
  title: string;
  subtitle: string;
  badge: string;
  balance: number;
  onPress?: () => void;
  actions?: readonly RowAction[];
}

/** One account with its balance. */
export function BalanceRow({
  kind,
  title,
  subtitle,
  badge,
  balance,
  onPress,
  actions = [],
}: BalanceRowProps) {
  const { formatCurrency } = useCurrency();
  // Tablets and phones in landscape have room for the balance beside the names.
  const isWide = useWindowDimensions().width >= 600;
  const isDebt = kind === 'debt';
  const { ink } = useAccent(isDebt ? DEBT_COLOR : 'primary');
  const amount = `${isDebt ? '- ' : ''}${formatCurrency(balance)}`;
  const Frame = onPress ? Pressable : View;
  return (
    <Card style={styles.card}>
      <Frame accessible role={onPress && 'button'} onPress={onPress} style={styles.account}>
        <IconBubble icon={ACCOUNT_ICONS[kind]} />
        <View style={isWide ? styles.wide : styles.narrow}>
          <View style={[styles.names, isWide && styles.grown]}>
            <View style={styles.head}>
              <Text preset="button" style={styles.title}>
                {title}
              </Text>
              <Badge label={badge} />
            </View>
            <Text preset="caption" color="medium">
              {subtitle}
            </Text>
          </View>
          <View style={isWide && styles.grown}>
            <FittingFigure value={amount} size={16} color={ink} align={isWide ? 'right' : 'left'} />
          </View>
        </View>
      </Frame>
      <RowActions name={title} actions={actions} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', paddingVertical: 12, paddingLeft: 12, paddingRight: 4 },
  account: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, paddingRight: 8 },
  wide: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
  narrow: { flex: 1, gap: 4 },
  grown: { flex: 1 },
  names: { gap: 4 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  title: { flexShrink: 1 },
});
